using Roriv.Game.Lobby.Ambience;
using Roriv.Game.Progression.Pass;

namespace Roriv.Game.Lobby.Progress;

/// <summary>
/// The button that starts a battle, with the number of battles that still earn pass tokens and the time to the next.
/// </summary>
public sealed class BattleButtonUI(Action onClick) : Component
{
    public readonly Label battleButtonName = Kit.Title(Strings.Entry("UI", "Battle"), 66);

    private readonly PacedCall askForPass = new(() => BattlePassManager.Existing?.GetBattlePassData());
    private readonly Label battleAvailable = Kit.Title("", 22).Named("BattlesAvailable");
    private readonly Label battleFill = Kit.Text("", 20);
    private readonly TimerManager battleTimer = new(Kit.Text("", 20));
    private Node filler = null!;
    private KitButton button = null!;
    private Animator battleBtnAnimator = null!;

    /// <summary>Saffron to go on, pomegranate to take it back.</summary>
    public Tone Tone { set => button.Slab.Tone = value; }

    public void SetBattleButtonData()
    {
        var reserve = Data.Instance.SBattlePass.BattlePass.PassTokenFiller;
        var isFilling = reserve.Available != reserve.Max;
        filler.SetActive(true);
        battleAvailable.Text = $"{reserve.Available}/{reserve.Max}";
        battleBtnAnimator.Play(reserve.Available >= reserve.Max ? "PassTokenIsFull" : "Idle");
        battleFill.SetActive(isFilling);
        battleTimer.SetActive(isFilling);
        if (!isFilling)
            return;

        battleFill.Phrase = Strings.Entry("UI", "PassTokenFillerValue").With("{count}", reserve.Fill);
        battleTimer.Show(reserve.TimeSpan, TimerType.Auto, () => askForPass.Request(this));
    }

    /// <summary>The look of every button that starts a battle: a word between two stars, over a note.</summary>
    internal static KitButton Large(Label word, Node note, Action onClick)
    {
        var face = Group(Star(Anchor.Left), Star(Anchor.Right), Column(gap: 5, word.Sized(290, 76), note).At(0, 3));
        return new KitButton(Palette.Saffron, onClick, face.Sized(476, 128)).Sized(476, 140);
    }

    protected override Node Build()
    {
        var token = Kit.Icon("pass-token", 38);
        battleBtnAnimator = new(
            new Clip("Idle"),
            new Clip("PassTokenIsFull").Scale(token, (0, 1), (0.3f, 1.25f), (0.6f, 1)).Lasting(2).Looped())
        { KeepsState = true };
        filler = Row(gap: 10, token, battleAvailable, battleFill, battleTimer).Padded(0, 0, 20, 0).Tall(32).Hidden()
            .With(new Box(Palette.Saffron.Dark.Darker(0.15f), Box.Round));
        button = Large(battleButtonName, filler, onClick);
        return button.Named("BattleButton")
            .With(battleBtnAnimator).Holding(new MaterialParameterChanger().Fill(8, 6, 8, 12).Floating());
    }

    private static Node Star(Vector2 side) =>
        Group(Kit.Image(Shapes.Star, 58).Tinted(Palette.Saffron.Dark.WithAlpha(0.55f)).With(new Spin(side.X == 0 ? 14 : -14))
                .Holding(Kit.Image(Shapes.Star, 28).Tinted(Palette.Saffron.Light)))
            .Sized(58).Pin(side, 30, 6);
}
