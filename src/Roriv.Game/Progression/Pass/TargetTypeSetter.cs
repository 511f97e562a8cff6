using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Pass;

/// <summary>What an indicator points at.</summary>
public sealed record TargetModel(TargetTag tag, Node target);

/// <summary>The indicator at one edge of the pass's road: a gift that waits out there, or the player's tier.</summary>
public sealed class TargetTypeSetter(TargetSide side, Action onClick) : Component
{
    private readonly Node gift = Kit.Icon("gift", 54);
    private readonly Label value = Kit.Title("", 26);
    private Node tier = null!;

    public TargetModel? Target { get; private set; }

    public void SetType(TargetModel? target, int nextTier)
    {
        Target = target;
        Node.SetActive(target is not null);
        gift.SetActive(target?.tag == TargetTag.Gift);
        tier.SetActive(target?.tag == TargetTag.Tier);
        value.Text = $"{nextTier}";
    }

    protected override Node Build() =>
        RoadParts.EdgeButton(side, onClick, Row(gap: 0, gift, tier = Kit.StarBadge(value, Palette.Saffron, 58))).Hidden();
}
