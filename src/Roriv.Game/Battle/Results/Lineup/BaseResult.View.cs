namespace Roriv.Game.Battle;

public abstract partial class BaseResult
{
    public readonly KitButton nextButton = Kit.PrimaryButton(Strings.Entry("FinishPanel", "Next"), null, height: 108);

    /// <summary>Its middle is the screen's.</summary>
    protected readonly Node stage = Group();

    /// <summary>The light behind the player's own hero.</summary>
    protected readonly Node spotlight = Group();

    private const float HorizonY = -24;

    private readonly Label trophyValue = Kit.Title("", 60).Named("TrophyChange");
    private readonly Label mvpValue = Kit.Title("", 36).Tinted(Palette.Saffron.Light).Named("MvpBonus");
    private Node ribbon = null!;
    private Node gains = null!;
    private Node mvpParent = null!;

    private Tone Tone => Summary.Outcome switch
    {
        Outcome.Victory => Palette.Saffron,
        Outcome.Defeat => Palette.Pomegranate,
        _ => Palette.Turquoise,
    };

    protected override Node Build()
    {
        nextButton.Wide(340).Pin(Anchor.BottomRight, Kit.Margin, Kit.Margin).Faded(0).Named("Next").Node.Interactable = false;
        var (light, sky) = Summary.Outcome == Outcome.Defeat
            ? (Palette.Pomegranate.Light.WithAlpha(0.25f), Color.Hex(0x8E3560))
            : (Palette.Turquoise.Light.WithAlpha(0.5f), Color.Hex(0x7B45AE));
        var title = Kit.Title(Strings.Entry("FinishPanel", $"{Summary.Outcome}"), Strings.IsRightToLeft ? 68 : 80)
            .Named("Outcome");
        return Group(
            Sky(sky),
            Kit.Arcade(HorizonY),
            spotlight.Holding(Kit.Rays(light, 1500), Kit.Glow(light, 800)).At(0, 110),
            Kit.HallFloor(HorizonY),
            stage,
            ribbon = Kit.Ribbon(title, Tone, height: 124).WideBetween(620, 1000).Pin(Anchor.Top, 0, Kit.Margin).Scaled(0)
                .Holding(Summary.WasAway ? Explanation().Pin(Anchor.Bottom, 0, -52) : null),
            gains = Gains().Pin(Anchor.Bottom, 0, Kit.Margin).Faded(0),
            nextButton).Fill().Blocking();
    }

    private static Box Sky(Color low) =>
        new Box(new Gradient(Palette.Indigo, low)) { Pattern = Shapes.StarPattern, PatternAlpha = 0.04f }
            .Fill(0, 0, 0, HorizonY).Set(sky => sky.Node.AnchorMin = Anchor.Left);

    private static Node Explanation() => Kit.Pill(44, Kit.Text(Strings.Entry("FinishPanel", "WasAway"), 24));

    private Node Gains() => Row(gap: 20,
        Kit.Icon("trophy", 76),
        trophyValue,
        mvpParent = Row(gap: 20,
            new Box(Palette.Edge).Sized(2, 66),
            Column(gap: -4,
                Kit.Caption(Strings.Entry("FinishPanel", "MvpBonus"), 22),
                Row(gap: 6, Kit.Icon("trophy", 40), mvpValue)))
            .Faded(0).Hidden())
        .Padded(40, 0).Tall(108).With(Kit.PanelGround());

    private void Celebrate()
    {
        if (Summary.Outcome != Outcome.Victory)
            return;
        var confetti = new ParticleEffect("battle/fx/confetti-1", "battle/fx/confetti-2", "battle/fx/confetti-3")
        {
            Burst = 50,
            Rate = 10,
            Duration = 6,
            Area = new(1900, 40),
            Direction = (240, 300),
            Speed = (90, 380),
            Size = (18, 32),
            Lifetime = (2, 3.2f),
            Spin = (-240, 240),
            Sway = 18,
            Drag = 0.3f,
        };
        Node.Add(confetti.Pin(Anchor.Top, 0, -20)).Node.SiblingIndex = stage.SiblingIndex;
    }
}
