using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Stands in the slots where new chips enter. Mostly they are plain; a design may give other kinds a chance.</summary>
public sealed class SlotGenerator : ISlotModifier, INeedToBeSetup
{
    // World units from one new chip to the next above it.
    const float Gap = 1;

    const string Probability = "probability_";

    readonly List<(ContentTemplate Template, float Chance)> special = [];
    ContentTemplate plain = null!;
    IChip? last;

    /// <summary>The kinds that one of a design lets in by chance.</summary>
    public static IEnumerable<string> Brings(SlotContent generator)
        => generator.parameters.Where(p => p.Float > 0 && p.name.StartsWith(Probability, StringComparison.Ordinal)).Select(p => p.name[Probability.Length..]);

    public override void Initialize()
    {
        plain = Level.Content.GetTemplate<IDefaultSlotContent>()!;
        Level.Field.Add(this);
    }

    public void OnSetup(Slot slot) { }

    public void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        // Kinds with a condition come first.
        foreach (var t in Level.Content.GetTemplateList<IGenerated>().OrderBy(t => !t.Is<IGeneratedWithCondition>()))
        {
            var chance = t.Is<IGeneratedWithProbability>() ? Read(Probability)?.Float ?? 0 : 1;
            if (chance > 0 && (!t.Is<IGeneratedWithCondition>() || Read("condition_") is { Bool: true })) special.Add((t, chance));

            LevelParameter? Read(string kind) => info.HasParameter(kind + t.Name) ? info[kind + t.Name] : null;
        }
    }

    public override void Serialize(XElement into)
    {
        foreach (var t in Level.Content.GetTemplateList<IGeneratedWithProbability>()) Write(Probability, t, special.Find(s => s.Template == t).Chance.ToString("0.00", CultureInfo.InvariantCulture));
        foreach (var t in Level.Content.GetTemplateList<IGeneratedWithCondition>()) Write("condition_", t, special.Exists(s => s.Template == t) ? 1 : 0);

        void Write(string kind, ContentTemplate t, object value) => into.Add(new XElement(kind + t.Name, new XAttribute("value", value)));
    }

    /// <summary>Lets chips in, one behind the other, until the slot is taken.</summary>
    internal void Fill()
    {
        while (slot is { chip: null, block: null or IPassableBlock } at)
        {
            var way = (Vector2)at.fallSide.ToInt2();
            // One that follows another in a straight line keeps its distance and speed, whatever the length of a frame.
            var before = at.NextBelow?.chip is { falling: true } below ? below : last is { falling: true } ? last : null;
            if (before != null && Vector2.Dot(before.slot!.Center - at.Center, new(way.Y, way.X)) != 0) before = null;
            var along = before == null ? -Gap : MathF.Max(-Gap, Vector2.Dot(before.Position - at.Center, way) - Gap);
            last = (IChip)Level.Field.CreateNewContent(Choose(), at, at.Center + along * way, ItemColor.Unknown);
            (last.velocity, last.delay) = (before?.velocity ?? 0, before?.delay ?? 0);
            Level.Project.onEntered.Raise(last, at);
            while (IsPast() && last.slot!.GravityReaction()) { }
            if (IsPast()) last.Position = last.slot!.Center;

            bool IsPast() => Vector2.Dot(last.Position - last.slot!.Center, way) > 0;
        }
    }

    ContentTemplate Choose()
    {
        foreach (var (t, chance) in special)
            if (Level.Random.NextSingle() < chance && (t.Sample as IGeneratedWithCondition)?.GenerationCondition(Level) != false) return t;
        return plain;
    }
}
