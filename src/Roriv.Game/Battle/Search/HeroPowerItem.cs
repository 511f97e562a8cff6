namespace Roriv.Game.Battle;

/// <summary>The level of a hero or of one of its items, among the details of its power.</summary>
public sealed class HeroPowerItem(int heroId, int itemId, int level, bool hasLevelup) : Component
{
    /// <summary>The item id that stands for the hero itself.</summary>
    public const int Hero = -1;

    private const float Side = 80;

    private readonly Rarity rarity =
        Data.Instance.SCaches.FindHero(heroId)?.items.Values.FirstOrDefault(item => item.id == itemId)?.Rarity ?? Rarity.Common;

    private int HighestLevel =>
        Data.Instance.SCaches.heroLevelups.GetValueOrDefault(rarity)?.Max(entry => (int?)entry.level) ?? int.MaxValue;

    protected override Node Build()
    {
        var visuals = VisualDataMenu.Instance;
        var icon = itemId == Hero
            ? visuals.HeroesData.GetHeroIcon(heroId)
            : visuals.HeroItemsData.GetItemIcon(heroId, itemId, ItemPlace.InMenu);
        var frame = Kit.RarityFrame(rarity, new Image(icon), Side).Pin(Anchor.Top);
        var cell = Group(frame).Sized(Side, Side + 24);
        if (level < 1)
        {
            frame.Grey = 1;
            return cell.Holding(Kit.Icon("lock", 40).Pin(Anchor.Bottom).Named("Locked"));
        }
        if (level >= HighestLevel)
            return cell.Holding(Caption(Strings.Entry("UI", "PowerMax")).Tinted(Palette.Saffron.Light));
        return cell.Holding(
            Caption(Strings.Entry("UI-DisplayStats", "HeroLevel").With("{0}", level)),
            hasLevelup ? Kit.Image(Picture.Load("menu/match/level-up"), 34).Pin(Anchor.TopRight, -6, -6).Named("LevelUp") : null);
    }

    private static Label Caption(Phrase text) => Kit.Title(text, 20).Sized(Side + 6, 28).Pin(Anchor.Bottom, 0, -2);
}
