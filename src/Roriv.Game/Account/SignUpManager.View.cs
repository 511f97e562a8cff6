/*
 * Builds the window in which a new player gives a name, hidden at first, with an animated figure
 * beside the form. Each change of the text goes to CheckInputSize, and both Enter and the button
 * go to Confirm. ShowRename opens the window and starts the figure's loop, which the Completed
 * handler keeps going.
 */
namespace Roriv.Game.Account;

public sealed partial class SignUpManager
{
    private const string idle1AnimationName = "menu_idle";
    private const string idle2AnimationName = "menu_idle2";

    private Node root = null!;
    private Node window = null!;
    private InputField inputName = null!;
    private Label warning = null!;
    private KitButton confirmButton = null!;
    private Rig hero = null!;

    /// <summary>
    /// The game's name is itself looked up in the SignUp table, with the store's projectName as the
    /// key.
    /// </summary>
    private static Phrase Welcome => Strings.Entry("SignUp", "Welcome to Game")
        .With("{name}", Strings.Entry("SignUp", MarketplaceManager.Instance.marketPlaceData.storeConfig.projectName));

    protected override Node Build() => Group(
        root = Group(
            Kit.Veil(),
            window = Row(gap: 20, Host(), Form()).Unmirrored()).Fill().Hidden()).Fill();

    private Node Host()
    {
        hero = new Rig(Cast.Playable[0].Figure());
        hero.Completed += entry =>
        {
            // The end of the first animation needs no answer, as the second is already queued
            // behind it.
            if (entry.Name == idle2AnimationName)
                PlayAnimationLoop();
        };
        return Group(Kit.Rays(Palette.Saffron.Light.WithAlpha(0.45f), 900), hero.Sized(620))
            .Sized(620).With(new Button(OnHeroSpineClick));
    }

    private Node Form()
    {
        inputName = Kit.InputField(Strings.Entry("SignUp", "NamePlaceholder"), characterLimit: 24, height: 92)
            .Wide(620).Named("Name");
        inputName.Changed += _ => CheckInputSize();
        inputName.Submitted += _ => Confirm();
        return Kit.PopUp(Welcome, onClose: null,
            Kit.Paragraph(Strings.Entry("SignUp", "AskName"), 38).Wide(660),
            inputName,
            warning = Kit.Text("", 28).Tinted(Palette.Pomegranate.Light).Sized(660, 36),
            confirmButton = Kit.Answer(Strings.Entry("SignUp", "Start"), Confirm).Named("Confirm"));
    }

    private void ShowRename()
    {
        // OnFrame and RenameComplete both test whether root is active, so this also marks the name
        // step as open.
        root.SetActive(true);
        window.Scaled(0.7f).ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        PlayAnimationLoop();
        inputName.Focus();
        Log.Info("Page SignUpManager");
    }

    private void PlayAnimationLoop()
    {
        hero.Play(idle1AnimationName);
        hero.Queue(idle2AnimationName);
    }

    private void OnHeroSpineClick()
    {
        // A click while the second animation runs would start it over, so it is ignored. Otherwise
        // it plays at once, and its end leads back into the loop.
        if (hero.Current()?.Name != idle2AnimationName)
            hero.Play(idle2AnimationName);
    }
}
