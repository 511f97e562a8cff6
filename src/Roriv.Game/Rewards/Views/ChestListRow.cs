namespace Roriv.Game.Rewards.Views;

/// <summary>One content of a chest or box as a small card, which pops up after a delay.</summary>
public sealed class ChestListRow(BaseRewardModel content, float delay) : Component
{
    protected override Node Build()
    {
        var look = RewardLook.Of(content)!;
        var amount = RewardAmount.Of(content) is { } count ? $"+{count}" : Strings.Get("UI", "New");
        var card = Column(gap: 8,
                Group(Kit.Rays(look.Tone.Light.WithAlpha(0.6f), 330), Kit.Glow(look.Color, 280), look.View(160).Sized(160))
                    .Sized(160),
                Kit.Title(amount, 46).Tinted(Palette.Saffron.Light),
                Kit.Text(look.Name, 26))
            .Padded(14).Sized(270, 310).Clipped(28)
            .With(new Box(new Gradient(Palette.Violet, Palette.Dusk), radius: 28) { Edge = look.Color, EdgeWidth = 5 });
        card.Scaled(0).ScaleTo(1, 0.3f).Eased(Ease.OutBack).Delayed(delay);
        return card;
    }
}
