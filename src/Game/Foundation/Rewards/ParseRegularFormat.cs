namespace Parlour.Game.Foundation;

/// <summary>How a reward text is laid out.</summary>
public enum ParseRegularFormat
{
    /// <summary>"hammer"</summary>
    Normal,
    /// <summary>"3 hammer"</summary>
    NormalWithAmount,
    /// <summary>"hammer+3"</summary>
    NormalWithAmountPlus,
    Chest,
    ItemCollection,
    Quest,
}
