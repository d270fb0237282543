namespace Parlour.Engine;

/// <summary>A component that shows text: a label, a text field.</summary>
public interface IShowsText
{
    /// <summary>What a reader sees: without markup, empty where nothing shows.</summary>
    string ShownText { get; }
}
