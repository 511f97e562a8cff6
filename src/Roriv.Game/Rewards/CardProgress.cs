using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Rewards;

/// <summary>The power points of a hero or an item, on their way to its next level.</summary>
/// <param name="Table">The rarity whose level table counts. Heroes level by the common one.</param>
public sealed record CardProgress(int Cards, int Level, Rarity Table)
{
    /// <summary>0 at the top level.</summary>
    public int Required => Row(Level + 1)?.cardRequired ?? 0;

    /// <summary>It has not yet all the points that it will ever need.</summary>
    public bool CanTakeMore => Row(Level) is { } row && Cards + row.cardUsed < row.cardNeededToFull;

    /// <summary>A hero that is still to come out of the same chest starts from nothing.</summary>
    public static CardProgress OfHero(int heroId) =>
        OwnedHeroes.Find(heroId) is { } hero ? new(hero.cards, hero.level, Rarity.Common) : new(0, 1, Rarity.Common);

    public static CardProgress OfItem(int heroId, string itemKey)
    {
        var owned = OwnedHeroes.Find(heroId)?.Items.GetValueOrDefault(itemKey) ?? new();
        var rarity = Data.Instance.SCaches.FindHero(heroId)?.items.GetValueOrDefault(itemKey)?.Rarity ?? Rarity.Common;
        return new(owned.Cards, owned.Level, rarity);
    }

    /// <summary>Blue while it fills, green when there is enough.</summary>
    public void ShowOn(ProgressBar bar)
    {
        bar.Show(Cards, Required);
        bar.Tone = Cards >= Required ? Palette.Pistachio : Palette.Sky;
    }

    private HeroLevel? Row(int level) => OwnedHeroes.LevelsOf(Table).Find(row => row.level == level);
}
