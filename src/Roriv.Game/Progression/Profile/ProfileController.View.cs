using Roriv.Game.Clans.Emblems;
using Roriv.Game.Progression.Profile.Medals;
using Roriv.Game.Progression.Profile.Naming;
using Roriv.Game.Progression.Profile.Pictures;
using Roriv.Game.Social;

namespace Roriv.Game.Progression.Profile;

// The hero on his stage at the left, and the card, the figures and the medals in a list at the right.
public sealed partial class ProfileController
{
    private const float StageWidth = 740, ListTop = 128, CardHeight = 198;
    private const float toleranceHeaderLight = 0.01f;

    private HeroProfile heroProfile = null!;
    private ProfileThemeSetter themeSetter = null!;
    private AvatarController avatarController = null!;
    private BannerController bannerController = null!;
    private PlayerClanDataSet clanLine = null!;
    private MedalDeckController medalDeck = null!;
    private AchievementsController achievementsController = null!;
    private ContactBlock? contacts;
    private ScrollView scroll = null!;
    private DialogBox trophyHint = null!;
    private Label nameText = null!;
    private Node mainTab = null!, renameTab = null!;

    private static Phrase Text(string key) => Strings.Entry("PlayerProfile", key);

    private static Action Confirming(Action action) => () =>
    {
        AudioManager.Sfx("SFX_Correct_Button");
        action();
    };

    private static KitButton Pencil(string name, Action onClick) =>
        Kit.IconButton("pencil", Confirming(onClick), 56, Palette.Turquoise).Named(name);

    private static KitButton StageButton(string icon, string key, Action onClick) =>
        Kit.Button(Palette.Iris, Confirming(onClick), 72, Kit.Icon(icon, 44), Kit.Title(Text(key), 30)).Wide(240).Named(key);

    private Node View() => Group(
        Kit.Backdrop(),
        mainTab = Group(HeroStage(), List()).Fill(),
        renameTab = Group(isMainPlayer ? [Kit.Skyline(300), new SetProfileName(this)] : []).Fill().Hidden(),
        Kit.BackButton(Back).Pin(Anchor.TopLeft, Kit.Margin, Kit.Margin)).Fill();

    private Node HeroStage()
    {
        (themeSetter, heroProfile, contacts) = (new(), new(), isMainPlayer ? new() : null);
        var stage = Group(Group(themeSetter).Wide(1920).FillHeight(), heroProfile);
        if (isMainPlayer)
        {
            stage.Holding(
                Group().Sized(420, 520).At(0, 60).With(new Button(Confirming(OnClickFighter))).Named("ProfileHero"),
                Column(gap: 22,
                    Row(gap: 140,
                        StageButton("swap", "ChangeHero", OnClickFighter),
                        StageButton("theme", "ChangeTheme", themeSetter.OpenThemesPopup)),
                    contacts!.Wide(StageWidth - 2 * Kit.Margin)).Pin(Anchor.Bottom, 0, Kit.Margin));
        }

        return stage.Holding(new Box(Palette.Edge).Wide(4).FillHeight().Pin(Anchor.Right))
            .Clipped().Wide(StageWidth).FillHeight().Pin(Anchor.Left);
    }

    private Node List()
    {
        var headerLight = new Box(Palette.Saffron.Light.WithAlpha(0.7f), 2).Tall(4).FillWidth().Pin(Anchor.Top).Hidden();
        scroll = Kit.Scroll(Column(gap: 16,
                Row(gap: 18, NameCard(), (medalDeck = new()).Sized(400, CardHeight)).FillWidth(),
                TrophyProgress(),
                Statistics(),
                achievementsController = new())
            .Padded(20, 12, 20, Kit.Margin));
        scroll.Changed += _ => headerLight.SetActive(scroll.Progress > toleranceHeaderLight);
        return Group(scroll, headerLight).Fill(StageWidth + 20, ListTop, 20, 0);
    }

    private Node NameCard()
    {
        (avatarController, bannerController, clanLine) = (new(), new(), new());
        nameText = Kit.Title("", 48).Verbatim().WideBetween(0, 310).Named("ProfileName");
        var portrait = Group(avatarController.Fill(5).Clipped(22), isMainPlayer ? AvatarPencil() : null)
            .With(new Box(Palette.Cream, 26) { Edge = Palette.Night, EdgeWidth = 2 }).Sized(152);
        var words = Column(gap: 2,
            Row(gap: 14, nameText, isMainPlayer ? Pencil("Rename", CheckTimer) : null).Tall(66),
            clanLine.Padded(10, 3).With(new Box(Palette.Night.WithAlpha(0.7f), Box.Round)),
            isMainPlayer ? Space(4) : null,
            isMainPlayer ? PublicId() : null).Aligned(Align.Start);
        return Group(
            bannerController.Fill().Clipped(26),
            new Box(Color.Clear, 26) { Edge = Palette.Saffron, EdgeWidth = 3 }.Fill(),
            Row(gap: 32, portrait, words).Padded(22, 0).Justified(Align.Start).Fill(),
            isMainPlayer ? Pencil("ChangeBanner", bannerController.OpenPopup).Pin(Anchor.TopRight, 12, 12).Mirrored() : null)
            .Tall(CardHeight).FillWidth();

        KitButton AvatarPencil() =>
            Pencil("ChangeAvatar", avatarController.OpenPopup).Pin(Anchor.BottomRight, -20, -10).Mirrored();
    }

    private static Button PublicId() => Kit.Pressable(
        Kit.Pill(42, Kit.Text($"ID : {Player.PublicId}", 24).Verbatim(), Kit.Image(Picture.Load("menu/icons/copy"), 28))
            .Named("CopyId"),
        Copy.CopyIdToClipboard);

    private void ShowName()
    {
        nameText.ShowName(profile.PlayerMetaData);
        if (isMainPlayer)
            nameText.Text = Player.name;
    }
}
