namespace Roriv.Game.Session;

/// <summary>What the lobby asks about the player's heroes.</summary>
public static class OwnedHeroes
{
    public static List<PlayerHero> All => Data.Instance.SPlayerProfile.player.heroes;

    public static PlayerHero? Find(int heroId) => All.Find(hero => hero.heroid == heroId);

    /// <summary>The skins of a hero that are released and have a figure.</summary>
    public static IEnumerable<int> ShowableSkins(int heroId)
    {
        var figures = Data.Instance.HeroesSkinsData.heroesSkins.Find(entry => entry.heroId == heroId)?.skins ?? [];
        return (Data.Instance.SCaches.FindHero(heroId)?.skins ?? [])
            .Where(skin => skin.releaseDate <= Clock.Now && figures.Exists(figure => figure.id == skin.skinId))
            .Select(skin => skin.skinId);
    }

    /// <summary>That skin, or the usual look when it cannot be shown.</summary>
    public static int ShowableSkin(int heroId, int skinId) => ShowableSkins(heroId).Contains(skinId) ? skinId : 0;

    public static List<HeroLevel> LevelsOf(Rarity rarity) => Data.Instance.SCaches.heroLevelups.GetValueOrDefault(rarity) ?? [];

    /// <summary>There is a next level, and these cards pay for it. Gold is not looked at.</summary>
    public static bool CanLevelUp(Rarity rarity, int level, int cards) =>
        LevelsOf(rarity).Exists(row => row.level == level + 1 && cards >= row.cardRequired);
}
