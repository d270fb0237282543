using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The refill brings it while the goal wants more. Nothing destroys it but a holder that it has reached.</summary>
public sealed class IngredientChip : IChip, IDestroyable, IGeneratedWithCondition, IHasIcon
{
    const float Chance = .6f;

    // Pictures, all of the same worth.
    static readonly string[] Kinds = ["egg", "milk", "butter", "flour"];

    public string Icon { get; private set; } = "ingredient_" + Kinds[0];
    public int destroyReward => 1;
    public bool canDestroy => IsHeld;

    public override void Initialize()
    {
        base.Initialize();
        Icon = "ingredient_" + Kinds[Level.App.Random.Next(Kinds.Length)];
        View?.GetBelow<SpriteHelper>()?.SetForm(Icon);
    }

    public override int Hit(HitReason reason) => IsHeld ? base.Hit(reason) : 0;

    internal bool IsHeld => slot?.CheckModifier(m => m is IngredientHolder) == true;

    protected override void OnStartDestroying() => Level.Shared<LastOne>().Date = Level.Rule.matchDate;

    public IEnumerator Destroying()
    {
        sound.Play("Destroying");
        yield break;
    }

    // No new one comes in the same step in which one went.
    public bool GenerationCondition(Level level)
        => level.Session.GetGoal<IngredientsGoal>() is { } goal && !goal.IsComplete()
            && level.Contents.Count<IngredientChip>() < Math.Min(goal.activeCount, goal.GetCurrentTargetLeft())
            && level.Shared<LastOne>().Date < level.Rule.matchDate && level.Random.NextSingle() < Chance;

    sealed class LastOne
    {
        public int Date = -1;
    }
}

/// <summary>Collects the ingredients that reach its slot.</summary>
public sealed class IngredientHolder : ISlotModifier;

/// <summary>Takes all ingredients that stand on holders, and again after each fall, before anything else happens in a turn.</summary>
sealed class IngredientReaction : Reaction
{
    // They are seen to go before the rest falls.
    const float BeforeFall = .25f;

    public override int GetPriority() => -100;
    public override ReactionType GetReactionType() => ReactionType.Match;
    public override bool IsSuitable() => Level.Contents.Contains<IngredientHolder>();

    public override IEnumerator React()
    {
        var held = Level.Contents.GetAll<IngredientChip>(c => c.IsHeld && c.isActiveContent);
        if (held.Count == 0) yield break;
        foreach (var chip in held) chip.Hit(HitReason.Reaction);
        yield return Wait.Seconds(BeforeFall);
        yield return ReactionResult.GravityAndRepeat;
    }
}
