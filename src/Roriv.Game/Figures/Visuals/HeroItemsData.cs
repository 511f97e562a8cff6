namespace Roriv.Game.Figures.Visuals;

/// <summary>The icons of the heroes' items.</summary>
public sealed class HeroItemsData
{
    private const int ItemsPerHero = 5;

    public List<HeroItemsModel> heroItemsData = [.. Cast.Playable.Select(ItemsOf)];

    /// <summary>Items are numbered from 1: weapon, ultimate, then the three that a hero gains with its levels.</summary>
    public Picture? GetItemIcon(int heroId, int itemId, ItemPlace place) =>
        heroItemsData.Find(hero => hero.heroId == heroId)?.itemsData.Find(items => items.place == place)?.icons
            .ElementAtOrDefault(itemId - 1);

    private static HeroItemsModel ItemsOf(Character hero)
    {
        List<Picture> icons = [.. Enumerable.Range(1, ItemsPerHero).Select(item => Picture.Load($"items/{hero.Id}-{item}"))];
        return new(hero.Id, hero.Name, [new(ItemPlace.InMenu, icons), new(ItemPlace.InBattle, icons)]);
    }
}
