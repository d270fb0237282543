using System.Numerics;
using System.Text.Json.Serialization;

namespace Parlour.Game.Dialogue;

/// <summary>Where a pointing arrow points.</summary>
public enum DialogueArrow { AUTO, LEFT, RIGHT, UP, DOWN }

/// <summary>What somebody says, and what the player is shown with it. In a conversation people face each other; in a tutorial one of them explains things.</summary>
public sealed class DialogueDataRow
{
    /// <summary>Stands in the text of a row that is written as a chat message.</summary>
    public const string ChatMark = "@<<";

    /// <summary>Marks a person as the one who holds the telephone, as in "clara_guest".</summary>
    const string GuestMark = "guest";

    [JsonPropertyName("_Mode")] public string Mode { get; set; } = "";

    /// <summary>Who speaks; nobody if it is empty.</summary>
    [JsonPropertyName("_Char_1")] public string Char { get; set; } = "";
    [JsonPropertyName("_Char_1_Exp")] public string Expression { get; set; } = "";
    [JsonPropertyName("_CharName")] public string CharName { get; set; } = "";

    [JsonPropertyName("_Text_Key")] public string TextKey { get; set; } = "";
    [JsonPropertyName("_Text")] public string Text { get; set; } = "";

    /// <summary>Told to the rest of the game when the row shows, and when it goes; see <see cref="DialogueManager.DialogueActionEvent"/>.</summary>
    [JsonPropertyName("_ShowAction")] public string ShowAction { get; set; } = "";
    [JsonPropertyName("_HideAction")] public string HideAction { get; set; } = "";

    /// <summary>What must happen before the row shows, and what ends it; see <see cref="DialogueEvent"/>.</summary>
    [JsonPropertyName("_AppearTrigger")] public string AppearTrigger { get; set; } = "";
    [JsonPropertyName("_HideTrigger")] public string HideTrigger { get; set; } = "";

    // Things by the names that Targets knows: with an arrow, lit up, and the only ones that can be pressed.
    [JsonPropertyName("_Arrow")] public IReadOnlyList<string> Arrow { get; set; } = [];
    [JsonPropertyName("_Highlight")] public IReadOnlyList<string> Highlight { get; set; } = [];
    [JsonPropertyName("_ForceClickObject")] public IReadOnlyList<string> ForceClickObject { get; set; } = [];

    [JsonPropertyName("_ArrowDirection")] public string ArrowDirection { get; set; } = "";
    [JsonPropertyName("_ArrowScale")] public string ArrowScale { get; set; } = "";

    /// <summary>Where the tutorial's speaker stands, as "x,y" from the middle of the screen.</summary>
    [JsonPropertyName("_Position")] public string Position { get; set; } = "";
    [JsonPropertyName("_AboveWindow")] public bool AboveWindow { get; set; }

    /// <summary>The tutorial's speaker stands at the right.</summary>
    [JsonPropertyName("_FlipDisplay")] public bool FlipDisplay { get; set; }

    /// <summary>The portrait looks the other way.</summary>
    [JsonPropertyName("_FlipCharacter")] public bool FlipCharacter { get; set; }

    /// <summary>The light around what is highlighted beats.</summary>
    [JsonPropertyName("_IsAsserted")] public bool IsAsserted { get; set; }

    [JsonIgnore] public bool IsConversation => Mode.Equals("Dialog", StringComparison.OrdinalIgnoreCase);
    [JsonIgnore] public bool IsChat => IsConversation && Text.Contains(ChatMark, StringComparison.Ordinal);

    [JsonIgnore] public bool IsGuest => Char.Contains(GuestMark, StringComparison.OrdinalIgnoreCase);

    /// <summary>Who speaks, whoever holds the telephone.</summary>
    [JsonIgnore] public string Person => Char.ToLowerInvariant().Replace(GuestMark, "").Trim('_');

    /// <summary>What is said, in the player's language and with the player's name.</summary>
    public string Says(string player)
        => Phrases.Of(TextKey, Text).Replace(ChatMark, "").Replace("(player_name)", player).Replace("[PLAYER]", player).Trim();

    /// <summary>The speaker's picture: of the whole figure, or a round one without an expression.</summary>
    [JsonIgnore] public string Portrait => Expression.Length > 0 && !IsChat ? $"{Person}_{Expression.ToLowerInvariant()}_pose" : Person;

    /// <summary>The arrow's size; its own unless the row says otherwise.</summary>
    [JsonIgnore] public Vector2 ArrowSize => Utilities.ToVector2(ArrowScale) is var size && size != default ? size : Vector2.One;
}
