/*
 * Hides a change of scenes behind a loading picture seen through a round clip that grows and
 * shrinks. Core's ChangeScene calls playAnimIn, waits on IsAnimating, lets the new scene appear
 * and then calls playAnimOut. Both run through Move, which drives share from 0 to 1 or back; Open
 * turns share into the size of the clip.
 */
using System.Collections;
using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Covers the change from scene to scene: a picture that opens like an eye from the middle, and closes again over the new scene.</summary>
public sealed class LoadingController : Component
{
    const float Seconds = .35f;

    SceneObject eye = null!;
    FrameTask? motion;
    float share;

    /// <summary>The screen is opening or closing.</summary>
    public bool IsAnimating => motion is { IsDone: false };

    public LoadingPicture Picture { get; private set; } = null!;

    public static LoadingController Create(SceneObject over)
    {
        var screen = new SceneObject("Loading Screen") { Rect = UiRect.Fill(), Active = false };
        screen.Add<HitArea>();
        var controller = screen.Add<LoadingController>();
        controller.eye = screen.AddChild("Eye");
        controller.eye.Rect = new UiRect();
        controller.eye.Add<ClipArea>(c => c.Shape = Disc(GameApp.Current.Sprites));
        controller.Picture = LoadingPicture.Create(controller.eye);
        controller.Picture.Object.Rect = new UiRect();
        return over.AddChild(screen).Get<LoadingController>()!;
    }

    // Large enough to stay round when it covers the window.
    static Sprite Disc(SpriteLibrary sprites)
    {
        const int size = 512;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < size * size; i++)
        {
            // Column and row of the pixel, taken at its centre. Up to 255 from the middle a pixel
            // is full, at 255.5 it gets half, or 127, and from 256 on it is empty, which leaves a
            // soft edge.
            var fromMiddle = new Vector2(i % size + .5f, i / size + .5f) - new Vector2(size / 2);
            pixels.AsSpan(i * 4, 4).Fill((byte)(255 * Math.Clamp(size / 2 - fromMiddle.Length(), 0, 1)));
        }
        return sprites.Add("loading eye", new(size, size, pixels));
    }

    public void playAnimIn()
    {
        // Core.isCovered reads this flag, so the scene counts as covered from here until the
        // closing motion has ended.
        Object.Active = true;
        Picture.Begin();
        Picture.GiveTip();
        Picture.Text.Text = Phrases.Of("loading_txt", "Loading...");
        Move(opens: true);
    }

    public void playAnimOut() => Move(opens: false);

    void Move(bool opens)
    {
        // Two motions at once would both write share, so the earlier one is stopped first.
        motion?.Stop();
        motion = StartTask(Steps());

        IEnumerator Steps()
        {
            // Shuts the eye before the wait below; otherwise it would keep the size it last had
            // until the pages are ready.
            if (opens) Open(0);
            var pages = App.Sprites.PagesOf(LoadingPicture.SpriteGroups);
            // Asks again until the picture's pages are ready. IsAnimating stays true meanwhile, so
            // ChangeScene waits as well.
            yield return Wait.Until(() => App.Platform.Prepare(pages));
            yield return Object.Change(opens ? 0 : 1, opens ? 1 : 0, Seconds, Open).WithEase(opens ? Ease.InQuad : Ease.OutQuad).InRealTime().Surviving();
            Object.Active = opens;
        }
    }

    void Open(float to)
    {
        share = to;
        var screen = App.Screen.CanvasSize;
        Picture.Object.Rect!.SizeDelta = screen;
        // The diagonal is the smallest width at which a disc reaches the corners: 1920 by 1080
        // gives about 2203, and the extra hundredth, about 2225 in all, pushes the soft edge
        // outside. The picture keeps the full screen size throughout.
        eye.Rect!.SizeDelta = new Vector2(screen.Length() * 1.01f * share);
    }

    // The window may change its size meanwhile.
    protected override void Update() => Open(share);
}
