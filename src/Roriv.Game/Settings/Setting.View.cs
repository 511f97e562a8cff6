/*
 * Builds the settings page and keeps the parts that change later: the language list and the two
 * check marks for linked accounts. Build makes the mail link and then the view, whose sections are
 * assembled from the small helpers Section, Pair and Action. The buttons lead to handlers in the
 * other half of the class, which also calls ShowAccountStates.
 */
using Roriv.Game.Account;

namespace Roriv.Game.Settings;

public sealed partial class Setting
{
    private MailLink mailLink = null!;
    private KitDropDown languages = null!;
    private Image googleAccountIcon = null!;
    private Image phoneNumberIcon = null!;

    protected override Node Build()
    {
        // Comes before the base builds the view, because Accounts binds a button to this object's
        // GoogleAccount method.
        mailLink = new MailLink(ShowAccountStates);
        return base.Build().With(mailLink);
    }

    protected override Node BuildView() => Kit.FullPage(Text("Title"), Back,
        Group(Row(gap: 36, Switches(), Column(gap: 28, General(), Accounts(), About())).Aligned(Align.Start)));

    private static Phrase Text(string key) => Strings.Entry("Setting", key);

    private static Node Section(string heading, params IEnumerable<IElement> rows) =>
        Kit.Panel([Kit.Heading(Text(heading)), .. rows]).Padded(36, 28, 36, 34).Wide(860)
            .Set(panel => panel.Get<Flow>()!.Gap = 20);

    private static Node Switches()
    {
        // The panels share this one list, each with its own entry in it. Switching one channel
        // saves the whole list, so separate copies would overwrite each other's changes.
        var mixerDatas = InitialSetting.Instance.InitMixerData();
        return Section("Switches",
        [
            .. mixerDatas.Select(mixer => new SoundPanel(mixer, mixerDatas)),
            new NotificationPanel(),
            new VibrationPanel(),
            new VisibleProfilePanel(),
        ]);
    }

    private Node General()
    {
        // The options stand in the order of languagesSupport, since ShowPage and ChooseLanguage
        // pass positions in that list. Sorting or filtering here alone would select the wrong
        // language.
        languages = new KitDropDown
        {
            Options = [.. Store.languagesSupport.Select(language => Text($"{language.languageType}"))],
        };
        languages.Opened += () => AudioManager.Sfx("SFX_Correct_Button");
        languages.Changed += ChooseLanguage;
        return Section("General",
            Pair(languages.Tall(84).Named("Language"), Action("Controls", "hand", JoyStickSetting, tone: Palette.Turquoise)));
    }

    private Node Accounts() => Section("Account",
        Kit.Paragraph(Text("AccountHint"), 26).Tinted(Palette.Lilac).AlignedTo(TextAlign.Start).FillWidth(),
        Pair(
            Action("Phone", "phone", ShowMobileNumberSignInPopUp, phoneNumberIcon = Kit.Icon("check", 44).Named("Linked")),
            Action("GamesAccount", "person", mailLink.GoogleAccount,
                googleAccountIcon = Kit.Icon("check", 44).Named("Linked"))));

    private Node About() => Section("About",
        Pair(Action("Support", "chat", SendMail.Instance.SendDefaultMail), Action("Social", "heart", Instagram)),
        Pair(Action("Rate", "star", Rate), Action("Credits", "friends", ShowCredits)));

    private static Node Pair(IElement first, IElement second) => Row(gap: 24, first.FillWidth(), second.FillWidth()).FillWidth();

    private static KitButton Action(string key, string icon, Action action, Image? mark = null, Tone? tone = null)
    {
        var label = Kit.Title(Text(key), 30).WideBetween(0, 270);
        return Kit.Button(tone ?? Palette.Iris, Act, height: 84, Kit.Icon(icon, 48), label)
            .Holding(mark?.Pin(Anchor.TopRight, -10, -14).Mirrored()).Named(key);

        // The sound comes before the action, which may open another page.
        void Act()
        {
            AudioManager.Sfx("SFX_Correct_Button");
            action();
        }
    }

    /// <summary>
    /// An empty address or number hides its mark. Runs on showing the page and again as a callback
    /// of the sign-in steps, so the marks follow the player's data.
    /// </summary>
    private void ShowAccountStates()
    {
        googleAccountIcon.SetActive(Player.gmail != "");
        phoneNumberIcon.SetActive(Player.phoneNumber != "");
    }
}
