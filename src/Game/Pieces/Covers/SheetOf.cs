using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Pieces that lie side by side show as one sheet, cut from these drawings: name in slot_renderers.json, sorting layer and order.</summary>
public interface IJoined
{
    static abstract IReadOnlyList<(string Name, string Layer, int Order)> Sheets { get; }
}

/// <summary>The sheets that all pieces of a kind make together, however their cells lie. There is one in a level; see <see cref="Level.Shared"/>.</summary>
sealed class SheetOf<T> where T : ISlotContent, IJoined
{
    List<SlotRenderer>? sheets;

    /// <summary>Covers the cells where one stands. The first of a design does it for all, so the others needn't do it <paramref name="anew"/>.</summary>
    public void Show(Level level, bool anew = true)
    {
        if (level.Stage == null || sheets != null && !anew) return;
        sheets ??= [.. T.Sheets.Select(s => SlotRenderer.Create(level.Stage, s.Name, s.Layer, s.Order))];
        var cells = level.Contents.GetAll<T>(p => !p.destroying && p.slot != null).ConvertAll(p => p.slot!.position);
        foreach (var sheet in sheets) sheet.Rebuild(cells);
    }
}
