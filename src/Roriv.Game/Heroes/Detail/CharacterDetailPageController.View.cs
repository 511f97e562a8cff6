using Roriv.Game.Battle;
using Roriv.Game.Heroes.Upgrades;
using Roriv.Game.Inbox;
using Roriv.Game.Lobby;
using Roriv.Game.Rewards;
using Roriv.Game.Shop;

namespace Roriv.Game.Heroes.Detail;

public sealed partial class CharacterDetailPageController
{
    /// <summary>Where the wall meets the floor, from the middle of the page.</summary>
    private const float HorizonY = -185;

    private readonly HeroStation heroStation = new();
    private readonly CharacterDetailItemsPanel itemsPanel = new();
    private readonly HeroPowerController heroPowerController = new(height: 60);
    private readonly Amount heroTrophyCounter = new(Kit.IconPicture("trophy"), "", height: 48);
    private readonly UpgradeItemAnimationManager upgradeAnimation = new();
    private readonly StagedShow levelUpShow = new();
    private readonly StatRow upgradeHealth = StatRow.Health(height: 96);
    private readonly Label upgradeLevel = Kit.Title("", 60).Named("UpgradeLevel");
    private readonly Node buttons = Row(gap: 24);
    private readonly Node skinType = Group();

    /// <summary>The arch behind the hero, in the colour of his rarity.</summary>
    private readonly Node niche = Group().Sized(600, 520);

    private readonly List<ParticleCollector> heroPowerParticleManagers =
        [.. Enumerable.Range(0, 6).Select(_ => ParticleCollector.Of(Kit.IconPicture("power")))];

    private CharacterDetailProperties properties = null!;
    private SkinDetailController skinDetailController = null!;
    private Node surroundings = null!;
    private Node levelUpView = null!;
    private Node skipBtnObject = null!;
    private Node heroQuest = null!;

    protected override Node BuildView()
    {
        var page = Kit.FullPage(Text("DetailTitle"), Back, Group(
            heroStation.At(0, -142),
            new Button(() => HeroStage.PlayHeroIdle2Animation()).Sized(400, 480).At(0, 70).Named("HeroFigure"),
            surroundings = Group(
                (properties = new CharacterDetailProperties(Upgrade)).Pin(Anchor.Left),
                itemsPanel.Pin(Anchor.Right),
                Standing().At(0, 404),
                skinType.At(0, 344),
                (skinDetailController = new SkinDetailController(this)).At(0, 40),
                buttons.At(0, -384)).Fill(),
            Group(heroPowerParticleManagers)));
        page.Add(Group(Kit.Arcade(HorizonY), Kit.HallFloor(HorizonY), niche.Pivoted(Anchor.Bottom).At(0, HorizonY)).Fill())
            .SiblingIndex = 1;
        return page.With(levelUpShow).With(new InboxWatch()).Holding(
            levelUpView = LevelUpView().Hidden(),
            skipBtnObject = StagedShow.SkipButton(OnSkipAnimationBtnClick).Hidden(),
            upgradeAnimation);
    }

    private Node Standing() => Row(gap: 18,
        Kit.Pill(60, heroTrophyCounter),
        Kit.Pill(60, heroPowerController),
        heroQuest = Kit.IconButton("quests", () => heroData.ShowQuests(), size: 68));

    private Node LevelUpView() => Group(
        Kit.Ribbon(upgradeLevel, Palette.Saffron, height: 124).At(0, 320),
        Group(upgradeHealth).Sized(640, 96).At(0, -420)).Fill().Blocking();

    private void ShowOwnedData()
    {
        niche.Refill([heroData.Tone], tone => ShopLook.SquareNiche(tone, Group()).Fill());
        heroQuest.SetActive(heroData.HasQuest);
        heroTrophyCounter.Label.Text = $"{heroData.Trophies}";
        properties.Init(heroData, selectedSkinId, isUnlocked, isReleaseSoon);
        itemsPanel.InitItems(heroData);
        ShowSkipButton();
    }

    private void ShowSkinRarity()
    {
        skinType.DestroyChildren();
        if (heroData.skins.Find(skin => skin.skinId == selectedSkinId && selectedSkinId != 0) is { } shown)
        {
            var name = Kit.Title(Strings.Entry("Heroes", $"{shown.rarity}Skin"), 26);
            var tag = new Box(RewardLook.ColorOf(shown.rarity), Box.Round) { Edge = Palette.Night, EdgeWidth = 4 };
            skinType.Add(Row(gap: 0, name).Padded(26, 6).With(tag));
        }
    }

    private void ShowSkipButton() => skipBtnObject.SetActive(levelUpShow.IsRunning || itemsPanel.IsOpeningItem);

    /// <summary>False when that level is shown already.</summary>
    private bool ShowLevel(int level)
    {
        var before = upgradeLevel.Text;
        upgradeLevel.Phrase = Strings.Entry("UI", "Levels").With("{count}", level);
        return upgradeLevel.Text != before;
    }

    private void OpenLevelUpView(int level, int health, int gain)
    {
        ShowLevel(level);
        upgradeHealth.Gain.KillTweens();
        (upgradeHealth.Value.Text, upgradeHealth.Gain.Text, upgradeHealth.Gain.Alpha) = ($"{health}", $"+{gain}", 1);
        FadeSurroundings(0, 0.25f);
        levelUpView.SetActive(true);
        levelUpView.Faded(0).FadeTo(1, 0.4f);
        skipBtnObject.SetActive(true);
    }

    private void CloseLevelUpView()
    {
        levelUpView.SetActive(false);
        FadeSurroundings(1, 0.3f);
    }

    private void FadeSurroundings(float alpha, float seconds)
    {
        foreach (var part in (ReadOnlySpan<Node>)[niche, surroundings])
        {
            part.KillTweens();
            part.FadeTo(alpha, seconds);
        }
    }
}
