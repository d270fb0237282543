namespace Parlour.Game.Foundation;

/// <summary>
/// Knows how the player gets, pays and owns one kind of reward. Each feature registers its own with <see cref="RewardKinds.Register"/>.
/// </summary>
public abstract class RewardKind(RegularType type)
{
    public RegularType Type => type;

    /// <summary>Gives the whole amount to the player.</summary>
    public abstract void Grant(RegularData reward);

    /// <summary>Takes the whole amount from the player.</summary>
    public virtual void Take(RegularData reward, string? actionType) { }

    /// <summary>How much the player has of it; -1 where that has no meaning.</summary>
    public virtual double Owned(RegularData reward) => -1;

    /// <summary>What floats up where the player got it; empty to say nothing.</summary>
    public virtual string GainText(RegularData reward) => "+" + Utilities.WithIcon(reward.texture, reward.amount);

    /// <summary>Recognises a lower-case name that this kind adds to the fixed ones, such as the rows of a table.</summary>
    public virtual RewardName? Find(string name) => null;
}

/// <summary>The word from which a reward's name and icon are made, and its row in the table it comes from.</summary>
public readonly record struct RewardName(string Word, int Index = 0);
