using Roriv.Game.Lobby.Buttons;

namespace Roriv.Game.Lobby.Progress;

public sealed partial class PiggyBankButtonUI
{
    public readonly Image piggyIcon = Target("piggy-bank", 80);

    private readonly Box disc = Plate(Palette.Edge, Box.Round);
    private readonly Image padlock = Padlock();
    private readonly Label piggyTitleObject = Kit.Text(Strings.Entry("PiggyBank", "LobbyTitle"), 22);
    private readonly TimerManager timer = new(Kit.Text("", 22));
    private readonly ProgressBar piggyBankSlider = new(Palette.Of(Rarity.Epic), height: 36);
    private readonly PointingHand handTutorialObject = new();
    private Animator piggyAnimator = null!;

    protected override Node Build()
    {
        var piggy = Group(piggyIcon);
        piggyAnimator = new(
            new Clip("UIIdle"),
            new Clip("PiggyBankIdleState"),
            new Clip("PiggyBankCanState").Y(piggy, (0, 5), (0.18f, 20), (0.5f, 5, Ease.OutBounce)).Lasting(1.8f).Looped(),
            new Clip("RefreshData").Scale(piggy, (0, 1), (0.2f, 0.2f), (0.45f, 1, Ease.OutBack)).At(0.45f, UpdateUnlockedState))
        {
            KeepsState = true,
        };
        piggyBankSlider.Label.Named("PiggyValue");
        return Medallion("PiggyBankButton", piggy, Row(gap: 0, piggyTitleObject, timer.Hidden()), Select, disc)
            .Holding(piggyBankSlider.Wide(132).Pin(Anchor.Bottom).Hidden(), padlock, handTutorialObject).With(piggyAnimator);
    }

    /// <summary>Under the piggy stands one of three: its name, its bar or a countdown.</summary>
    private void ShowLook(PiggyBankState state, bool isFull)
    {
        var isOpen = state == PiggyBankState.Unlocked;
        piggyIcon.Node.Grey = isOpen ? 0 : 0.9f;
        disc.Fill = isFull ? Palette.Saffron.Face : new Gradient(Palette.Indigo, Palette.Dusk);
        padlock.SetActive(!isOpen);
        piggyTitleObject.SetActive(state == PiggyBankState.LockedInTrophy);
        piggyBankSlider.SetActive(isOpen && !isFull);
        timer.SetActive(isFull || state == PiggyBankState.LockedByTimer);
    }
}
