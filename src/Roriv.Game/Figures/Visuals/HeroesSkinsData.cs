namespace Roriv.Game.Figures.Visuals;

/// <summary>
/// The references of every skin: a menu one loads a <see cref="MenuHeroAsset"/>, a battle one a <see cref="BattleHeroAsset"/>.
/// A skin without an entry is skin 0.
/// </summary>
public sealed class HeroesSkinsData
{
    public List<Skins> heroesSkins = [.. Cast.Heroes.Select(hero => SkinsOf(hero, inMenu: true))];
    public List<Skins> petsSkins = [.. Cast.Pets.Select(pet => SkinsOf(pet, inMenu: false))];

    public AssetReference? GetHeroReference(int heroId, int skinId, HeroSection heroSection) =>
        (Find(heroesSkins, heroId, skinId), heroSection) switch
        {
            (null, _) => null,
            (var skin, HeroSection.MenuHero) => skin.hasMenuHero ? skin.menuReference : null,
            (var skin, HeroSection.BattleHero) => skin.hasBattleHero ? skin.battleReference : null,
            (var skin, _) => skin.battleReference,
        };

    /// <summary>None for a hero who has no menu figure, or whose figure fails to load.</summary>
    public async Task<MenuHeroAsset?> LoadMenuHero(int heroId, int skinId) =>
        GetHeroReference(heroId, skinId, HeroSection.MenuHero) is { } reference
            ? await AddressableManager.Instance.Load<MenuHeroAsset>(reference)
            : null;

    public AssetReference? GetPetReference(int petId, int skinId) => Find(petsSkins, petId, skinId)?.battleReference;

    private static SkinData? Find(List<Skins> all, int id, int skinId) =>
        all.Find(entry => entry.heroId == id)?.skins is { } skins
            ? skins.Find(skin => skin.id == skinId) ?? skins.Find(skin => skin.id == 0)
            : null;

    private static Skins SkinsOf(Character character, bool inMenu) => new(character.Id,
    [
        .. Enumerable.Range(0, character.SkinCount).Select(id => new SkinData(
            id,
            inMenu,
            inMenu ? new($"Menu/{character.Name}{character.Id}/{id}", () => new MenuHeroAsset(character, id)) : null,
            hasBattleHero: true,
            new($"Battle/{character.Name}{character.Id}/{id}", () => new BattleHeroAsset(character, id)))),
    ]);
}

/// <summary>The skins of one hero or pet.</summary>
public sealed record Skins(int heroId, List<SkinData> skins);

/// <summary>The references of one skin.</summary>
public sealed record SkinData(int id, bool hasMenuHero, AssetReference? menuReference,
    bool hasBattleHero, AssetReference? battleReference);
