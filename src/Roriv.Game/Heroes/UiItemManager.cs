namespace Roriv.Game.Heroes;

/// <summary>Where a hero or one of his items stands on the way to its next level.</summary>
public sealed class UiItemManager : Singleton<UiItemManager>
{
    /// <summary>In place of an item's key: the hero's own level.</summary>
    public const string HeroLevelKey = "HeroLevel";

    /// <summary>The row of a level; all zeros where the table has none.</summary>
    public static HeroLevel Row(Rarity table, int level) => OwnedHeroes.LevelsOf(table).Find(row => row.level == level);

    /// <summary>There is a next level, and its cards are there. Gold is not looked at.</summary>
    public static bool HasLevelUp(int heroId, string itemKey = HeroLevelKey) =>
        Instance.CheckItemState(heroId, itemKey)?.state == ItemState.LevelUp;

    /// <summary>None for a hero or an item that the catalogue does not have.</summary>
    public UiItemManagerModel? CheckItemState(int heroId, string itemKey = HeroLevelKey)
    {
        var hero = Data.Instance.SCaches.FindHero(heroId);
        var rarity = itemKey == HeroLevelKey ? Rarity.Common : hero?.items.GetValueOrDefault(itemKey)?.Rarity;
        if (hero is null || rarity is not { } table)
            return null;

        var standIn = OwnedHeroes.LevelsOf(table).ElementAtOrDefault(1);
        var state = new UiItemManagerModel(ItemState.HeroLocked, cards: 0, level: 1, standIn, standIn);
        if (OwnedHeroes.Find(heroId) is not { } owned)
            return state;
        if ((itemKey == HeroLevelKey ? new(owned.level, owned.cards) : owned.Items.GetValueOrDefault(itemKey)) is not { } held)
            return state with { state = ItemState.ItemLocked };

        var next = Row(table, held.Level + 1);
        return next.level == 0
            ? state with { state = ItemState.MaxLevel, cards = held.Cards, level = held.Level }
            : new(held.Cards >= next.cardRequired ? ItemState.LevelUp : ItemState.None,
                held.Cards, held.Level, next, Row(table, held.Level));
    }
}

public static class ItemStates
{
    extension(UiItemManagerModel item)
    {
        public bool IsUnlocked => item.state is not (ItemState.HeroLocked or ItemState.ItemLocked);

        /// <summary>0 at the top level.</summary>
        public int CardsRequired => item.state == ItemState.MaxLevel ? 0 : item.itemLevelUpData.cardRequired;

        /// <summary>It has not yet all the cards that it will ever need.</summary>
        public bool CanTakeMoreCards => item.state is ItemState.None or ItemState.LevelUp
            && item.itemCurrentLevelData.cardUsed + item.cards < item.itemLevelUpData.cardNeededToFull;

        /// <summary>The colour of its level's star.</summary>
        public Color LevelColor => item.state switch
        {
            ItemState.LevelUp => Palette.Pistachio,
            ItemState.MaxLevel => Palette.Saffron,
            ItemState.None => Palette.Turquoise,
            _ => Palette.Groove,
        };

        /// <summary>Blue while it fills, green when there are cards enough.</summary>
        public void ShowOn(ProgressBar bar)
        {
            bar.Show(item.cards, item.CardsRequired);
            bar.Tone = item.cards >= item.CardsRequired ? Palette.Pistachio : Palette.Sky;
        }
    }
}
