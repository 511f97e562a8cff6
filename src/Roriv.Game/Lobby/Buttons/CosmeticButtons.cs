using Roriv.Game.Cosmetics.Decks;
using Roriv.Game.Cosmetics.Themes;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>
/// Opens the emojis and sprays. It appears when they are unlocked, with a hand that stays until the first press.
/// </summary>
public sealed class EmojiSprayButtonUI : LobbyButton
{
    private const string HandKey = "OpenEmojiAndSprayTutorialShow";

    private readonly PointingHand handTutorialObject = new();
    private KitButton button = null!;

    public void Init()
    {
        button.SetActive(Unlocked.EmojiSpray);
        handTutorialObject.SetActive(SaveManager.Load<bool>(HandKey));
    }

    public void OnEmojiSprayButtonClick()
    {
        Open(EmojiAndSpraySelectPageController.PageName);
        ShowHand(false);
    }

    protected override Node Build() =>
        Row(gap: 0, button = Tile("EmojiButton", "emoji", "LobbyEmoji", OnEmojiSprayButtonClick).Holding(handTutorialObject)
            .Hidden());

    protected override void OnCreated() => this.Listen("UnlockEmojiAndSpray", () => ShowHand(true));

    private void ShowHand(bool isShown)
    {
        SaveManager.Save(HandKey, isShown);
        Init();
    }
}

/// <summary>Opens the choice of lobby themes. It is away while the theme of the party's leader is shown.</summary>
public sealed class ChangeLobbyThemeButtonUI : LobbyButton
{
    private Button button = null!;

    protected override Node Build() => Row(gap: 0, button = Medallion(
        "ThemeButton", Kit.Icon("theme", 76), Kit.Text(Caption("LobbyTheme"), 22),
        () => LobbyThemeController.Instance.OpenThemeSelectPopup()));

    protected override void OnCreated()
    {
        var themes = LobbyThemeController.Instance;
        this.Listen(themes, host => ref host.OnSetMyTheme, () => button.SetActive(true));
        this.Listen(themes, host => ref host.OnSetThemeByTeam, () => button.SetActive(false));
    }
}
