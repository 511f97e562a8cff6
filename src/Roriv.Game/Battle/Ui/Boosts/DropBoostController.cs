namespace Roriv.Game.Battle;

/// <summary>One item on the floor. It pops up after a moment, hovers, and flies into whoever takes it.</summary>
public sealed class DropBoostController(BoostType type) : Component
{
    public const float UnitsPerCell = 112;

    private const float SpawnDelay = 1.5f;
    private const float FlightSeconds = 0.3f;

    private readonly Image icon =
        Image.InWorld(Picture.Load($"battle/items/boost-{type.ToString().ToLowerInvariant()}"), UnitsPerCell);

    public void Grab(BoostItemGrabEvent grab)
    {
        var battle = BattleManager.Instance;
        if (grab.pid == battle.Store.myPid)
            AudioManager.Sfx("SFX_CollectGem");

        // One that has not popped up yet stays unseen.
        Tween.KillAll(Node);
        var (from, taker) = (Node.Position, battle.GetPlayerByPId(grab.pid));
        Tween.Value(0, 1, FlightSeconds,
            share => Node.Position = Vector2.Lerp(from, taker.IsAlive() ? taker.Node.Position : from, share))
            .Eased(Ease.InOutSine).OnComplete(Node.Destroy).For(this);
    }

    protected override Node Build() =>
        Group(Kit.Glow(Palette.Cream.WithAlpha(0.7f), 1.7f).At(0, 0.3f), icon).Scaled(0)
            .Sorted(SortingLayer.Default, 0, byDepth: true);

    protected override void OnCreated() => Node.ScaleTo(1, 0.5f).Eased(Ease.OutBack).Delayed(SpawnDelay);

    protected override void OnFrame() => icon.Node.Y = 0.35f + 0.08f * MathF.Sin(Clock.Time * 4);
}
