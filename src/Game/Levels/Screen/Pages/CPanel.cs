namespace Parlour.Game.Levels;

/// <summary>A part of the level's interface that comes and goes with the pages. It moves in real time, so a page may pause the game.</summary>
public sealed class CPanel : Component
{
    const string Show = "show", Hide = "hide";

    ClipPlayer player = null!;
    bool isShown;

    /// <summary>How it comes and goes; at once without a clip.</summary>
    public Clip? show { get; set; }
    public Clip? hide { get; set; }

    /// <summary>Changes of pages leave it as it is until it shows the next time.</summary>
    public bool frozen { get; set; }

    /// <summary>It moves in or out. One that is switched off meanwhile has stopped.</summary>
    public bool isPlaying => player is { IsOn: true } && player.IsPlaying();

    /// <summary>Makes one that waits unseen for its page.</summary>
    public static CPanel Create(SceneObject panel, Clip? show = null, Clip? hide = null)
    {
        panel.Active = false;
        var made = panel.Add<CPanel>(p => (p.show, p.hide) = (show, hide));
        made.player = panel.Add<ClipPlayer>(p => p.RealTime = true);
        if (show != null) made.player.Add(show, Show);
        if (hide != null) made.player.Add(hide, Hide);
        return made;
    }

    public void SetVisible(bool visible, bool immediate = false)
    {
        if (isShown == visible) return;
        isShown = visible;
        if (visible) Object.Active = true;
        var name = visible ? Show : Hide;
        if (immediate) player.Sample(name, player[name].Length);
        else player.Play(name);
        if (!visible && !isPlaying) Object.Active = false;
    }

    protected override void Enabled() => frozen = false;

    protected override void Update()
    {
        if (!isShown && !isPlaying) Object.Active = false;
    }
}
