namespace Parlour.Game.Board;

/// <summary>The way in which the part in play of a tall level moves.</summary>
public enum DeepLevelDirection { Down, Up }

/// <summary>A goal that a tall level follows.</summary>
public interface IDeepLevelGoal
{
    DeepLevelDirection GetDirection();

    /// <summary>How many rows the part in play should move up; less than 0 for down. Asked after each turn while the goal is open.</summary>
    int ChangeDeepIndex();
}
