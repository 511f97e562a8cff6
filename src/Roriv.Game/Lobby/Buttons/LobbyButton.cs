namespace Roriv.Game.Lobby.Buttons;

/// <summary>
/// A way from the lobby into a feature: the checks that come before its page, and the looks that such buttons share.
/// </summary>
public abstract class LobbyButton : Component
{
    protected readonly NotificationManager badge = new();

    protected static Data Stores => Data.Instance;

    protected static UnlockedEvents Unlocked => Stores.SPlayerData.PlayerData.UnlockedEvents;

    protected static UIManager LobbyPage =>
        Utility.Instance.GetUIManager() ?? throw new InvalidOperationException("There is no lobby.");

    /// <summary>The player is not locked in a ready party, and these answers have come. Otherwise a toast says why not.</summary>
    protected static bool MayOpen(params AnswerStore[] needed) =>
        !LobbyPage.IsTeamUpReady() && Has(needed.All(store => store.HasData));

    /// <summary>Passes on whether the data has come, with a toast when it has not.</summary>
    protected static bool Has(bool data)
    {
        if (!data)
            Utility.Instance.SetWarningDescription();

        return data;
    }

    /// <summary>Passes on whether the feature is unlocked, with a toast that names its trophies when it is not.</summary>
    protected static bool IsUnlocked(bool flag, EventType feature)
    {
        if (!flag)
            FeatureLock.Explain(feature);

        return flag;
    }

    protected static void Confirm() => AudioManager.Sfx("SFX_Correct_Button");

    protected static void Open(string page, object? data = null, bool hidesLobby = true, bool saveLast = true) =>
        PageManager.Instance.ShowPageByName(page, saveLast, data, changeBeforePageState: hidesLobby);

    protected static void ConfirmAndOpen(string page, object? data = null)
    {
        Confirm();
        Open(page, data);
    }

    protected static Phrase Caption(string key) => Strings.Entry("UI", key);

    /// <summary>The dark plate of the wide widgets.</summary>
    protected static Box Plate(Color edge, float radius = 26) =>
        new(new Gradient(Palette.Indigo, Palette.Dusk), radius) { Edge = edge, EdgeWidth = 3 };

    /// <summary>A small padlock for the corner of a locked button; hidden at first.</summary>
    protected static Image Padlock() => Kit.Icon("lock", 44).Pin(Anchor.Top, 56, -12).Hidden();

    /// <summary>The clips "Idle" and, under that name, a wiggle now and then.</summary>
    protected static Animator Wiggler(Node icon, string clip) => new(
        new Clip("Idle"),
        new Clip(clip).Rotation(icon, (0, 0), (0.1f, 9), (0.25f, -9), (0.4f, 6), (0.55f, 0)).Lasting(2.4f).Looped())
    {
        Default = "Idle",
        KeepsState = true,
    };

    /// <summary>A picture on a disc, over a capsule with a few words.</summary>
    protected static Button Medallion(string name, IElement picture, IElement caption, Action onClick, Box? disc = null) =>
        Kit.Pressable(Group(
            (disc ?? Plate(Palette.Edge, Box.Round)).Sized(114).Pin(Anchor.Top).Holding(picture.At(0, 5)),
            Kit.Pill(36, caption).WideBetween(124, 160).Pin(Anchor.Bottom)).Sized(160, 132).Named(name), onClick);

    protected static Image IconOf(Button button) => button.Node.GetInChildren<Image>()!;

    /// <summary>A button of the lobby's sides, with the badge on the corner that faces the middle.</summary>
    protected KitButton Tile(string name, string icon, string caption, Action onClick, bool onRight = false) =>
        Kit.TileButton(icon, Caption(caption), onClick).Named(name).With(new ButtonLocker())
            .Holding(badge.Pin(onRight ? Anchor.TopLeft : Anchor.TopRight, -12, -12));

    /// <summary>A line of the drawer.</summary>
    protected KitButton DrawerRow(string name, string icon, string caption, Action onClick) =>
        new KitButton(Palette.Iris, onClick,
                Row(gap: 16, Kit.Icon(icon, 62), Kit.Title(Caption(caption), 30).AlignedTo(TextAlign.Start).FillWidth())
                    .Padded(20, 0).FillWidth())
            .Sized(340, 92).Named(name).Holding(badge.Pin(Anchor.TopLeft, -12, -10));
}
