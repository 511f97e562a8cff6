namespace Roriv.Game.Heroes.Detail;

/// <summary>The card beside the hero: who he is, his numbers, and the next level or why he is locked.</summary>
public sealed class CharacterDetailProperties(Action upgrade) : Component
{
    private readonly Node card = Kit.Panel().Padded(30).Wide(520).Set(panel => panel.Get<Flow>()!.Gap = 14);

    public void Init(Hero heroData, int skinId, bool isUnlock, bool isReleaseSoon)
    {
        if (UiItemManager.Instance.CheckItemState(heroData.id) is not { } level)
            return;
        var skin = heroData.skins.Find(other => other.skinId == skinId && skinId != 0);
        card.DestroyChildren();
        card.Holding(
            Row(gap: 16,
                Kit.StarBadge(Kit.Title($"{level.level}", 44), level.LevelColor, 100),
                Column(gap: 0,
                    Kit.Title((skin?.name ?? heroData.name).Text, 52).Named("HeroName"),
                    Row(gap: 16,
                        Kit.Text(Strings.Entry("HeroRoles", $"{heroData.role}"), 26).Tinted(heroData.Tone.Light),
                        Kit.Caption(Strings.Entry("UI", "Fighter Level").With("{count}", level.level))))
                    .Aligned(Align.Start).FillWidth()).FillWidth(),
            Kit.Paragraph((skin?.description ?? heroData.description).Text, 26).AlignedTo(TextAlign.Start).FillWidth().Tall(116),
            Stat(StatRow.Health(), $"{Maths.RoundToInt(heroData.HealthAt(level.level))}"),
            Stat(StatRow.Speed(), $"{heroData.moveSpeed:0.#}"),
            Stat(new("battle/hud/stick-fire-knob", Strings.Entry("Upgrade", "CameraSize")), $"{2 * ViewSize(heroData)}"),
            Space(2));
        if (isUnlock)
            card.Holding(NextLevel(level));
        else if (isReleaseSoon)
            ShowRelease(heroData);
        else
            card.Add(Row(gap: 14, Kit.Icon("lock", 60), Kit.Paragraph(LockReason(heroData, skin), 30).Named("LockReason")));
    }

    protected override Node Build() => card;

    private static StatRow Stat(StatRow row, string value) => row.Set(_ => row.Value.Text = value);

    private static int ViewSize(Hero hero) =>
        VisualDataMenu.Instance.HeroesData.heroes.Find(entry => entry.id == hero.id)?.cameraOrthographicSize
        ?? (int)Data.Instance.SCaches.maxCameraOrthographicSize;

    private static Phrase LockReason(Hero hero, HeroSkinModel? skin) => skin switch
    {
        null => hero.LockReason,
        _ when HeroFacts.OwnsSkin(hero.id, skin.skinId) => Strings.Entry("UI", "BuyHeroToSelectSkin"),
        _ => Strings.Entry("UI", Clock.Now < skin.availableDate ? "Coming Soon Skin Message" : "FirstBuyHeroToBuySkin"),
    };

    private IEnumerable<IElement> NextLevel(UiItemManagerModel level)
    {
        if (level.state == ItemState.MaxLevel)
            return [Kit.Title(Strings.Entry("Upgrade", "MaxLevel"), 40).Tinted(Palette.Saffron.Light).Tall(96)];

        var (gold, hasCards) = (level.itemLevelUpData.goldRequired, level.state == ItemState.LevelUp);
        var price = Amount.Price(CurrencyType.Gold, gold);
        return
        [
            Row(gap: 8,
                hasCards ? ItemCard.UpgradeArrow(56) : Kit.Icon("hero-card", 56),
                new ProgressBar(Palette.Sky, height: 44).FillWidth().Set(bar => level.ShowOn(bar))).FillWidth(),
            Kit.Button(hasCards ? Palette.Pistachio : Palette.Iris, upgrade, height: 96,
                    Kit.Title(Strings.Entry("Upgrade", "Upgrade"), 36), price)
                .FillWidth().Named("Upgrade"),
        ];
    }

    private void ShowRelease(Hero hero)
    {
        var releaseTimer = new TimerManager(Kit.Title("", 40));
        card.Add(Row(gap: 14, Kit.Icon("clock", 60), releaseTimer));
        releaseTimer.Show(hero.releaseTime, TimerType.Auto, () => hero.comingSoon = false);
    }
}
