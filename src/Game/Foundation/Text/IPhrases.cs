namespace Parlour.Game.Foundation;

/// <summary>The texts in the player's language. The running game has one, set with <c>GameApp.SetSingle</c>.</summary>
public interface IPhrases
{
    string? Find(string key);
}
