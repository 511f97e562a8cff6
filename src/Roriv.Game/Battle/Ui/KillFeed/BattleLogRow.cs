namespace Roriv.Game.Battle.Ui.KillFeed;

/// <summary>One kill or revival: who did it, and to whom.</summary>
public sealed class BattleLogRow(byte actor, byte other, bool isRevive) : Component
{
    public const float Width = 420;

    private const float Height = 60;
    private const float Gap = 6;
    private const float ShownSeconds = 3.5f;

    private static BattleManager Battle => BattleManager.Instance;

    public bool Tells(byte who, byte whom, bool revival) => (who, whom, revival) == (actor, other, isRevive);

    public void Show(bool fromLeft)
    {
        Node.X = fromLeft ? -500 : 500;
        Node.MoveXTo(0, 0.5f).Eased(Ease.OutBack);
        Node.FadeTo(0, 0.5f).Delayed(ShownSeconds).OnComplete(Node.Destroy);
    }

    public void MoveToPlace(int place) => Node.MoveYTo(-(Height + Gap) * place, 0.25f);

    protected override Node Build() =>
        new Box(Palette.Night.WithAlpha(0.85f), radius: 20).Sized(Width, Height).Pivoted(Anchor.Top).Holding(
            Half(actor, isLeft: true), HudKit.Piece(isRevive ? "revive-icon" : "kill-icon", 0.9f), Half(other, isLeft: false));

    private static Node Half(byte pid, bool isLeft)
    {
        var (name, icon, _) = Battle.GetPlayerNameAndHeroIcon(pid);
        var (tone, edge) = (Battle.SideOf(pid).Tone(), isLeft ? Anchor.Left : Anchor.Right);
        return new Box(tone.Dark, radius: 16).Sized(176, Height - 8).Pin(edge, 4).Holding(
            new Box(tone, radius: 14).Sized(Height - 8).Pin(edge).Holding(Kit.Image(icon, 54)),
            Kit.Title(name, 22).Verbatim().Sized(114, 44).Pin(edge, 57));
    }
}
