namespace Roriv.Game.Lobby.Stand;

public sealed partial class MenuCharacterController
{
    private const float HeroHeight = 600;
    private const float HeroScale = 0.85f;

    /// <summary>Makes sure that the pair is there; a new one is hidden.</summary>
    public async Task<bool> LoadHero(int heroId, int skinId)
    {
        if (Data.Instance.HeroesSkinsData.GetHeroReference(heroId, skinId, HeroSection.MenuHero) is not { } reference)
            return false;

        var asset = await AddressableManager.Instance.Load<MenuHeroAsset>(reference);
        if (asset is null || !Exists)
            return false;

        // Looked for only now, so that of two overlapping loads the later finds what the earlier made.
        if (Find(heroId, skinId) is not { } hero)
        {
            hero = Node.Add(asset.Instantiate(HeroHeight).Scaled(HeroScale).Hidden());
            hero.Init(heroId, skinId, isMe: true);
            heroes.Add(hero);
        }

        hero.VisibleHero();
        return true;
    }

    /// <summary>Yields the pair, or (-1, -1) when it cannot be loaded.</summary>
    public async Task<(int, int)> LoadHeroById(int heroId, int skinId) =>
        await LoadHero(heroId, skinId) ? (heroId, skinId) : (-1, -1);

    /// <summary>Lets go of every hero but the selected one. The assets of a teammate's hero are kept.</summary>
    public void ReleaseHeroes()
    {
        var (heroId, skinId) = Selected;
        var kept = Find(heroId, OwnedHeroes.ShowableSkin(heroId, skinId));
        foreach (var hero in heroes.FindAll(hero => hero != kept))
        {
            if (!Party.Team.TeamPlayers.Exists(member => (member.HeroId, member.SkinId) == (hero.heroId, hero.skinId)))
            {
                Release(hero, HeroSection.MenuHero);
                Release(hero, HeroSection.BattleHero);
            }

            heroes.Remove(hero);
            hero.Node.Destroy();
        }
    }

    private static void Release(HeroController hero, HeroSection section) =>
        AddressableManager.Instance.Release(Data.Instance.HeroesSkinsData.GetHeroReference(hero.heroId, hero.skinId, section));

    private HeroController? Find(int heroId, int skinId) => heroes.Find(hero => (hero.heroId, hero.skinId) == (heroId, skinId));
}
