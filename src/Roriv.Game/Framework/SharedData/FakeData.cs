namespace Roriv.Game.Framework.SharedData;

/// <summary>One hero's reload time in seconds, and the shots and damage per shot of both weapons.</summary>
public sealed record HeroFakeData(
    string heroName,
    int heroId,
    float reloadSpeed,
    int defaultWeaponCount,
    int defaultWeaponDamages,
    int ultimateWeaponCount,
    int ultimateWeaponDamages);

/// <summary>Weapon figures to fall back on where the hero catalogue leaves them out.</summary>
public sealed class FakeData : Singleton<FakeData>
{
    private static readonly HeroFakeData AnyOtherHero = new("", 0, 0.75f, 10, 260, 1, 2250);

    public readonly List<HeroFakeData> heroFakeData =
    [
        new("Barez", 1, 0.75f, 10, 260, 1, 2250),
        new("Tondar", 2, 1, 6, 400, 1, 1200),
        new("Sayeh", 3, 0.75f, 10, 338, 20, 400),
        new("Zhina", 4, 0.5f, 3, 800, 1, 1500),
        new("Sangi", 5, 0.5f, 1, 2450, 1, 1500),
        new("Mahak", 6, 0.75f, 1, 2000, 1, 1000),
        new("Nahang", 7, 1, 3, 850, 1, 1500),
        new("Tufan", 8, 1.2f, 1, 1000, 1, 1000),
        new("Pich", 9, 1.5f, 3, 700, 1, 500),
        new("Kolak", 10, 2, 1, 1400, 1, 3000),
        new("Shabrang", 16, 1, 2, 1500, 1, 1500),
        new("Yasa", 17, 1, 1, 2000, 1, 4000),
        new("Dud", 18, 1, 1, 2000, 1, 4000),
    ];

    /// <summary>The damage of each shot of the weapon "DefaultWeapon", or under any other name of the ultimate.</summary>
    public int[] GetHeroWeaponDamages(int heroId, string name)
    {
        var hero = Find(heroId);
        return name == "DefaultWeapon"
            ? [.. Enumerable.Repeat(hero.defaultWeaponDamages, hero.defaultWeaponCount)]
            : [.. Enumerable.Repeat(hero.ultimateWeaponDamages, hero.ultimateWeaponCount)];
    }

    public float GetHeroReloadSpeed(int heroId) => Find(heroId).reloadSpeed;

    private HeroFakeData Find(int heroId) => heroFakeData.Find(hero => hero.heroId == heroId) ?? AnyOtherHero;
}
