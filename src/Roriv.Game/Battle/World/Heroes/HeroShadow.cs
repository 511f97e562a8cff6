namespace Roriv.Game.Battle;

/// <summary>The shadow under a participant, the ring in his side's colour, and the rays of a charged ultimate.</summary>
/// <param name="size">Beside a hero's.</param>
public sealed class HeroShadow(PlayerType side, float size) : Component
{
    private const float RingUnits = 100;

    private readonly Image rage =
        Sprites.Of("hud/ring-rage", RingUnits * (side == PlayerType.Self ? 0.82f : 1)).Tinted(side.Tone().Light).Hidden();

    public void SetState(bool visible, bool isCharged)
    {
        Node.SetActive(visible);
        rage.Node.SetActive(isCharged);
    }

    /// <summary>The player's own ring has an arrow.</summary>
    public void Face(int facing) => Node.Scale = new Vector2(facing, 1) * Node.Scale.Y;

    protected override Node Build()
    {
        var ring = side switch
        {
            PlayerType.Self => "self",
            PlayerType.Teammate => "own",
            _ => "enemy",
        };
        return Group(Sprites.Of("hud/hero-shadow", RingUnits * 1.2f), rage, Sprites.Of($"hud/ring-{ring}", RingUnits))
            .At(0, PlayerView.FeetY + 0.04f).Scaled(float.Lerp(size, 1, 0.3f))
            .Sorted(SortingLayer.Floor, side == PlayerType.Self ? 11 : 10).InColor();
    }

    protected override void OnFrame() => rage.Node.Scale = new(1 + 0.06f * MathF.Sin(Clock.Time * 7));
}
