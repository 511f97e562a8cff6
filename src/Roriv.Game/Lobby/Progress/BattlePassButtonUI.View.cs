namespace Roriv.Game.Lobby.Progress;

public sealed partial class BattlePassButtonUI
{
    public readonly Image tokenIcon = Target("pass-token", 52);

    private readonly Box plate = Plate(Palette.Edge, radius: 28);
    private readonly Image goldBGEffect = Kit.Rays(Palette.Saffron.Light.WithAlpha(0.7f), 170).Hidden();
    private readonly Label battlePassTier = Kit.Title("", 30).Named("PassTier");
    private readonly ProgressBar battlePassSlider = new(Palette.Sky, height: 40);
    private Animator battlePassAnimator = null!;

    protected override Node Build()
    {
        var star = Kit.StarBadge(battlePassTier, Palette.Saffron, 72);
        battlePassAnimator = new(
            new Clip("Idle"),
            new Clip("Full").Scale(star, (0, 1), (0.12f, 1.45f), (StepSeconds, 1))
                .Rotation(star, (0, 0), (0.1f, 14), (StepSeconds, 0)))
        {
            Default = "Idle",
        };
        battlePassSlider.Label.Named("PassTokens");
        var progress = Column(gap: 0,
            Kit.Title(Caption("LobbyBattlePass"), 32).AlignedTo(TextAlign.Start).Tall(48).FillWidth(),
            Group(battlePassSlider.FillWidth(36), tokenIcon.Pin(Anchor.Left).Mirrored(), star.Pin(Anchor.Right).Mirrored())
                .Tall(64).FillWidth());
        return Kit.Pressable(
            Row(gap: 16,
                    Group(goldBGEffect, Kit.Icon("battle-pass", 124)).Sized(124),
                    progress.FillWidth(),
                    badge.Pin(Anchor.TopRight, -12, -14))
                .Padded(20, 0).Sized(482, 144).With(plate).With(battlePassAnimator).Named("BattlePassButton"),
            OnBattlePassButtonClick);
    }
}
