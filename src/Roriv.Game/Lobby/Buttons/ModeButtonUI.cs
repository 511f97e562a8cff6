/*
 * Settles the mode of the next battle, saves it and shows its icon, name and time left.
 * SetModeButtonData runs whenever the button is enabled: it takes the stable mode from the offer,
 * lets ChooseMode decide and saves the result. If the mode has changed, the FadeIn clip calls
 * OnFadeOutLastGameMode halfway to swap the face; otherwise that method is called at once. The end
 * of the countdown asks for the player's data again.
 */
using Roriv.Game.Events.Modes;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Shows the mode of the next battle, and keeps that mode among those that the player may play.</summary>
public sealed class ModeButtonUI : LobbyButton
{
    private readonly PacedCall askForModes = new(() =>
    {
        if (LobbyPage.receivePlayerData)
            SocketIOController.Instance.GetPlayerData();
    });

    private readonly Image icon = Kit.Image(null, 68);
    private readonly Label modeName = Kit.Title("", 32).Named("ModeName");
    private readonly Label topTextEndIn = Kit.Text("", 22).Tinted(Palette.Turquoise.Light);
    private readonly TimerManager timer = new(Kit.Text("", 22).Tinted(Palette.Turquoise.Light));
    private readonly Image lockObject = Padlock();
    private readonly PointingHand tutorialHandObject = new();
    private Animator modeButtonAnimator = null!;

    public GameMode type { get; private set; }

    private static Models.Modes Offer => Stores.SPlayerData.PlayerData.Modes;

    private static GameMode StableMode => VisualDataMenu.Instance.GameModesData.stableMode;

    public void SetModeButtonData()
    {
        tutorialHandObject.SetActive(SaveManager.Load<bool>("selectModeTutorialShow"));
        if (!Stores.SPlayerData.receiveData)
            return;

        // The first mode on offer becomes the stable one, so the order of the list matters; an
        // empty list keeps the former. This must come before ChooseMode, which compares against
        // it.
        if (Offer.AvailableModes is [var first, ..])
            VisualDataMenu.Instance.GameModesData.stableMode = first;

        // Read before the saves below overwrite it, or no change of mode would ever be noticed.
        var last = SaveManager.Load<GameMode>("LastGameMode");
        type = ChooseMode();
        // The result replaces the saved choice, even when a party or an ended turn decided it, so
        // it is what ChooseMode loads next time unless another is saved.
        SaveManager.Save("ActiveMode", type);
        SaveManager.Save("LastGameMode", type);
        if (type == last)
        {
            OnFadeOutLastGameMode();
            return;
        }

        // The old mode is put on the face first, so that the clip has it to fade out. None means
        // that there is no earlier mode to show.
        if (last != GameMode.None)
            Show(last);

        modeButtonAnimator.Play("FadeIn");
    }

    public void ShowModesButtonClick()
    {
        Confirm();
        if (!Has(Stores.SPlayerData.receiveData))
            return;

        if (LobbyPage.IsInTeamUp())
            Utility.Instance.SetWarningDescription("UI", "switch mode locked in teamUp state");
        else
            Open(SelectModePageController.PageName);
    }

    protected override Node Build()
    {
        var words = Column(gap: -4, modeName, Row(gap: 8, topTextEndIn, timer)).Aligned(Align.Start).FillWidth();
        var face = Row(gap: 16, icon, words).FillWidth();
        var arrow = Kit.Image(Shapes.Chevron, 44)
            .InEachLocale(image => image.Node.Rotation = Strings.IsRightToLeft ? -90 : 90);
        // The face is fully transparent at 0.2 seconds, so the new mode is put in unseen and then
        // fades in until 0.45.
        modeButtonAnimator = new(
            new Clip("Idle"),
            new Clip("FadeIn").Alpha(face, (0, 1), (0.2f, 0), (0.45f, 1)).At(0.2f, OnFadeOutLastGameMode))
        { Default = "Idle" };
        return Kit.Pressable(
            Row(gap: 8, face, arrow, lockObject, tutorialHandObject).Padded(20, 0).Sized(476, 86)
                .With(Plate(Palette.Turquoise, radius: 22)).With(modeButtonAnimator).Named("ModeButton"),
            ShowModesButtonClick);
    }

    protected override void OnEnabled() => SetModeButtonData();

    /// <summary>A party plays the rotating mode, and so does whoever chose a mode whose turn is over.</summary>
    private static GameMode ChooseMode()
    {
        if (!Unlocked.ModeSwitching)
            return StableMode;

        // The first mode that isn't the stable one: from stable, X and Y it takes X. If only the
        // stable mode is on offer, or nothing, it falls back to the stable mode.
        var rotating = Offer.AvailableModes.FirstOrDefault(mode => mode != StableMode, StableMode);
        var chosen = Party.Exists ? rotating : SaveManager.Load<GameMode>("ActiveMode");
        if (chosen == GameMode.None)
            return StableMode;

        return Offer.AvailableModes.Contains(chosen) ? chosen : rotating;
    }

    private void OnFadeOutLastGameMode()
    {
        Show(type);
        timer.Show(Offer.ExpireTimeSpan, TimerType.Auto, () => askForModes.Request(this));
        // With switching unlocked, ChooseMode gives a party the stable mode only when no other is
        // on offer.
        lockObject.SetActive(Unlocked.ModeSwitching && type == StableMode && Party.Exists);
    }

    private void Show(GameMode mode)
    {
        var isStable = mode == StableMode;
        icon.Picture = VisualDataMenu.Instance.GameModesData.GetGameModeIcon(mode);
        modeName.Phrase = ModeTexts.NameOf(mode);
        topTextEndIn.Phrase = Caption(isStable ? "StableMode" : "End In");

        // The countdown runs for the stable mode too, unseen, since its end fetches the next rotation.
        timer.Node.Alpha = isStable ? 0 : 1;
    }
}
