using Roriv.Game.Battle;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Heroes.List;

/// <summary>The card of a hero whom the player has.</summary>
public sealed class CharacterSelectUnlockedCharacterController(Hero heroData)
    : CharacterSelectBaseController(heroData, height: 400)
{
    private const string SeenKey = "UnlockedHeros";

    private Node selectedBG = null!;

    private UiItemManagerModel Level => UiItemManager.Instance.CheckItemState(heroData.id)!;

    private static List<int> Seen => SaveManager.Load<List<int>>(SeenKey) ?? [];

    protected override void OnCreated() => this.Listen("HeroItemSelected", id =>
    {
        if (id is int selected)
            selectedBG.SetActive(selected == heroData.id);
    });

    protected override void OnClick()
    {
        OpenDetail(OwnedHeroes.ShowableSkin(heroData.id, OwnedHeroes.Find(heroData.id)?.selectedSkin ?? 0));
        TutorialManager.Instance.ShowNextStep(HeroFacts.tutorial_HeroLevelup);
        TutorialManager.Instance.ShowNextStep(HeroFacts.tutorial_ChangeHero, data: heroData);
    }

    protected override IEnumerable<IElement?> Facts()
    {
        var level = Level;
        var power = new HeroPowerController(height: 38);
        var trophies = new Amount(Kit.IconPicture("trophy"), $"{heroData.Trophies}", height: 36);
        yield return Row(gap: 6, Kit.Title(heroData.name.Text, 30), Spacer(), trophies)
            .FillWidth();
        yield return level.state == ItemState.MaxLevel
            ? Kit.Title(Strings.Entry("Upgrade", "MaxLevel"), 24).Tinted(Palette.Saffron.Light).Tall(34)
            : new ProgressBar(Palette.Sky, height: 34).FillWidth().Set(bar => level.ShowOn(bar))
                .Holding(BarMark(level).Pin(Anchor.Left, -12).Mirrored());
        yield return Row(gap: 0, [power, Spacer(), .. heroData.items.Keys.Select(ItemStar)]).FillWidth();
        power.ShowOwned(heroData.id);
    }

    protected override IEnumerable<IElement?> Marks()
    {
        selectedBG = Group(new Box(Palette.Cream, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 }.Sized(54)
                .Holding(Kit.Icon("check", 40)).Pin(Anchor.TopRight, 22, 22).Mirrored())
            .With(new Box(Color.Clear, radius: 34) { Edge = Palette.Cream, EdgeWidth = 7 }).Fill(-7).Named("Selected");
        selectedBG.SetActive(Data.Instance.SPlayerProfile.player.selectedHero == heroData.id);
        yield return selectedBG;
        yield return PortraitCard.Level(Level);
        if (heroData.HasQuest)
            yield return Kit.Pressable(Kit.Icon("quests", 52).Named("Quest").Pin(Anchor.TopRight, 16, 82).Mirrored(), heroData.ShowQuests);
        if (!Seen.Contains(heroData.id))
        {
            yield return Kit.Badge(Kit.Text(Strings.Entry("UI", "New"), 22)).Pin(Anchor.Top, 0, -12)
                .With(new VisibilityChecker { hasBeenSeen = false, onSeenAction = OnVisibilityCheckerSeenMe });
        }
    }

    private static IElement BarMark(UiItemManagerModel level) =>
        level.state == ItemState.LevelUp ? ItemCard.UpgradeArrow(46) : Kit.Icon("hero-card", 46);

    private IElement ItemStar(string key)
    {
        var item = UiItemManager.Instance.CheckItemState(heroData.id, key)!;
        var number = Kit.Text(item.IsUnlocked ? $"{item.level}" : "", 20).Tinted(Palette.Night);
        return Kit.Image(Shapes.StarPlate(item.LevelColor), 27).Holding(number);
    }

    private void OnVisibilityCheckerSeenMe() => SaveManager.Save(SeenKey, Seen.Union([heroData.id]).ToList());
}
