namespace Roriv.Game.Heroes.Visuals;

/// <summary>The icons of the heroes' items.</summary>
public sealed class HeroItemsData
{
    public List<HeroItemsModel> heroItemsData = [];

    /// <summary>Items are numbered from 1: weapon, ultimate, then the three that a hero gains with its levels.</summary>
    public Picture? GetItemIcon(int heroId, int itemId, ItemPlace place) =>
        heroItemsData.Find(hero => hero.heroId == heroId)?.itemsData.Find(items => items.place == place)?.icons
            .ElementAtOrDefault(itemId - 1);
}
