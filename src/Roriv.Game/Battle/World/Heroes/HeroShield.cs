namespace Roriv.Game.Battle;

/// <summary>The bubble around a shielded participant. Its rim shows how much of the shield is left.</summary>
public sealed class HeroShield : Component
{
    private readonly Image bubble = Sprites.Of("fx/shield", 100);
    private readonly Image rim = Sprites.Of("fx/ring-thin", 54).Tinted(Palette.Turquoise.Light);

    public void SetShield(bool state, float value)
    {
        Node.SetActive(state);
        rim.FillAmount = value;
    }

    protected override Node Build()
    {
        rim.FillFrom = FillFrom.Clockwise;
        return Group(bubble, rim).At(0, 0.6f);
    }

    protected override void OnEnabled() => this.Scaled(0.4f).ScaleTo(1, 0.25f).Eased(Ease.OutBack);

    protected override void OnFrame() => bubble.Alpha = 0.8f + 0.2f * MathF.Sin(Clock.Time * 5);
}
