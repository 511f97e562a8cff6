/*
 * Shows one hero, the player's own or another player's, with his level, name and power.
 * SetHeroPower picks the source by player id: the favourite hero of the local account, or the hero
 * data in the given profile. Both ways end in LoadHero, which swaps the figure and the texts.
 * SelecProfileHero sends a new choice to the server, and the account and the picture change only
 * after an "ok".
 */
using Roriv.Game.Battle;
using Roriv.Game.Heroes;
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Profile;

/// <summary>The hero shown on a profile, under a plate with his level, name and power.</summary>
public sealed class HeroProfile : Component
{
    /// <summary>
    /// Also shifts the figure: Build adds 560 * 0.45 = 252 to the Y of the hero's spot.
    /// </summary>
    private const float Height = 560;

    private readonly Node heroView = Group().Sized(Height);
    private readonly Label heroName = Kit.Title("", 34), heroLevel = Kit.Title("", 36);
    private readonly HeroPowerController heroPower = new(height: 54);

    public int lastHeroId { get; private set; } = -1;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public void SetHeroPower(string playerId, ProfileModel profile)
    {
        if (playerId == Player.id)
            ShowOwn();
        else
            SetOtherPlayerHeroPower(profile.PlayerMetaData.GetProfileHeroData());
    }

    public void SelecProfileHero(int heroId, int skinId)
    {
        // The change belongs to the page that is open when the hero is chosen, and to this
        // component only if there is none.
        var chooser = PageManager.Instance.activePage ?? (Component)this;
        var change = new AccountChange(
            chooser, "SetProfileHero", () => SocketIOController.Instance.SetProfileHero(heroId, skinId))
        {
            WhenBusy = WhenBusy.Queue,
        };
        change.On(socket => ref socket.SetProfileHeroComplete, (hero, skin, status) =>
        {
            // With another status nothing is stored here, so the account keeps its old hero and
            // the chooser is not left.
            if (status == "ok")
                change.Take(store: () => Store(hero, skin), show: ReturnToProfile);
        }).Start();
    }

    protected override Node Build() => Group(
        heroView.At(0, LobbyContent.HeroSpot.Y + Height * 0.45f),
        Row(gap: 18, Kit.StarBadge(heroLevel, Palette.Turquoise, 84), heroName, heroPower).Padded(0, 0, 8, 0).Tall(68)
            .With(new Box(Palette.Night.WithAlpha(0.9f), Box.Round) { Edge = Palette.Saffron, EdgeWidth = 3 })
            .Pin(Anchor.Top, 0, 132)).Fill();

    private static void ReturnToProfile()
    {
        PageManager.Instance.ShowPageByName(ProfileController.PageName, flushStack: true);
        MenuCharacterController.Instance.OnCloseCharacterSelect();
    }

    private void Store(int heroId, int skinId)
    {
        (Player.faviroteHeroId, Player.faviroteSkinId) = (heroId, skinId);
        // The answer can come after this component has gone; the account is written even then, and
        // only the redraw is left out.
        if (Exists)
            ShowOwn();
    }

    private void ShowOwn()
    {
        // A hero that is not among the owned ones is shown at level 0.
        LoadHero(Player.faviroteHeroId, Player.faviroteSkinId, OwnedHeroes.Find(Player.faviroteHeroId)?.level ?? 0);
        heroPower.ShowOwned(Player.faviroteHeroId);
    }

    private void SetOtherPlayerHeroPower(ProfileHeroData hero)
    {
        LoadHero(hero.heroId, hero.skinId, hero.heroLevel);
        heroPower.Initial(new(hero.heroId, hero.heroLevel, hero.mainWeaponLevel, hero.ultimateWeaponLevel,
            hero.item4Level, hero.item7Level, hero.item11Level));
    }

    /// <summary>A star turns in the place of a hero that this version has no figure of.</summary>
    private void LoadHero(int heroId, int selectedSkinId, int level)
    {
        lastHeroId = heroId;
        // An id that the caches don't know leaves the name empty.
        heroName.Phrase = Data.Instance.SCaches.FindHero(heroId)?.name.AsPhrase() ?? "";
        heroLevel.Text = $"{level}";
        // Without this, each call would put another figure over the last one.
        heroView.DestroyChildren();
        heroView.Add(RoadParts.IdleHero(heroId, selectedSkinId, Height) ?? (IElement)Kit.Spinner());
    }
}
