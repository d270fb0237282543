using System.Text.Json;
using Parlour.Engine;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Dialogue;

/// <summary>Short stories for tests, told in the room after those that ship with the game, which Ada has all heard.</summary>
static class Story
{
    public static DialogueManager Manager => DialogueManager.Instance;

    /// <summary>The number of the first one.</summary>
    public const int First = (int)DialogueID.Game_Teacup + 1;

    /// <summary>Starts in the room, with a thing named "lamp" that counts its presses, and the rows told one sequence after the other.</summary>
    public static TestGame Tell(params DialogueDataRow[][] sequences)
    {
        var game = TestGame.Start(new TestOptions { Save = Players.Ada(ada => ada.privateData.dialogueShowed = [.. Enumerable.Repeat(true, First)]) });
        var next = DialogueData.Instance.Rows.Count + 1;
        DialogueData.Instance.ReadExtension(JsonSerializer.Serialize(sequences.SelectMany(s => s)));
        DialogueEventData.Instance.ReadExtension(JsonSerializer.Serialize(sequences.Select((s, i) => new DialogueEventDataRow
        {
            Id = First + i, DialogueStart = next, DialogueEnd = (next += s.Length) - 1, Requirement = i == 0 ? ["currentscene:DecorScene"] : ["CHECK_FROM_CODE"],
        })));
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => Manager.IsShowing);
        return game;
    }

    public static DialogueDataRow Talk(string text, string who = "clara", string appear = "", string hide = "")
        => new() { Mode = "Dialog", Char = who, Expression = "smile", CharName = who, Text = text, AppearTrigger = appear, HideAction = hide, AboveWindow = true };

    public static DialogueDataRow Hint(string text, string appear = "", string hide = "", string press = "", string light = "") => new()
    {
        Mode = "Tutorial", Char = "boy", CharName = "Max", Text = text, AppearTrigger = appear, HideTrigger = hide, AboveWindow = true,
        ForceClickObject = press.Length > 0 ? [press] : [], Highlight = light.Length > 0 ? [light] : [],
    };

    /// <summary>Goes on after hearing out whoever speaks.</summary>
    public static void Tap(this TestGame game)
    {
        game.Seconds(.6);
        game.Until(() => !game.IsSpeaking());
        game.ClickAt(960, 400);
        game.Seconds(.2);
    }

    /// <summary>Whether a picture shows anywhere.</summary>
    public static bool CanSee(this TestGame game, string sprite) => game.App.DrawOrder.Collect().Any(i => i.Drawable is Image { Sprite.Name: var name } && name == sprite);

    /// <summary>Some of the words are still to come.</summary>
    public static bool IsSpeaking(this TestGame game) => game.App.Root.FindDeep("Words")?.GetAllBelow<Label>(inactive: false).Exists(l => l.Shown < l.Length) == true;

    /// <summary>What the player reads at present.</summary>
    public static string Read(this TestGame game) => game.App.Root.FindDeep("Words") is { } words ? string.Join(' ', words.GetAllBelow<Label>(inactive: false).Select(l => l.PlainText)) : "";
}
