using Roriv.Game.Clans;
using Roriv.Game.Clans.TeamUp.Chat;
using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Events.Calendar;
using Roriv.Game.Events.Holidays;
using Roriv.Game.Events.Modes;
using Roriv.Game.Events.Tournaments.Detail;
using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Heroes.Detail;
using Roriv.Game.Heroes.List;
using Roriv.Game.Lobby.News;
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Progression.Pass;
using Roriv.Game.Progression.Profile;
using Roriv.Game.Progression.Trophies;
using Roriv.Game.Rewards;
using Roriv.Game.Shop;
using Roriv.Game.Social.Actions;
using Roriv.Game.Social.Friends;
using Roriv.Game.Social.Friends.Chatting;

namespace Roriv.Game.Lobby;

/// <summary>The scene "MainMenu" and the lobby's pages.</summary>
public static class LobbyContent
{
    /// <summary>Where the hero's feet are, from the middle of the screen.</summary>
    internal static readonly Vector2 HeroSpot = new(0, -200);

    public static void Define()
    {
        Stage.Define("MainMenu", BuildScene);
        PageTemplates.Define<VersionsManager>();
        PageTemplates.Define<SpaceQuizPopup>();
    }

    /// <summary>The pages that others look up before they are opened, and that therefore live as long as the scene.</summary>
    private static IEnumerable<Page> StaticPages() =>
    [
        new CharacterSelectPageController(),
        new CharacterDetailPageController(),
        new SelectModePageController(),
        new CalenderEventsManager(),
        new BattlePassManager(),
        new TrophyRoadManager(),
        new ShopManager(),
        new TournamentsManager(),
        new TournamentDetailManager(),
        new AddFriendsManager(),
        new ChatManager(),
        new ClanPage(),
        new ProfileController(),
        new RewardManager(),
    ];

    /// <summary>The scene is built anew after every battle, and most of its pages are not opened before the next.</summary>
    private static Page OnDemand(Page page)
    {
        page.buildsOnDemand = true;
        return page;
    }

    private static IEnumerable<IElement> BuildScene()
    {
        // The bar comes first, because the lobby's view aims a flight at it.
        var currencies = new CurrenciesManager().Node;
        var lobby = new UIManager { isActivated = true };
        var flights = CurrenciesManager.Currencies.Append(CurrencyType.CalendarEventKey)
            .Select(type => new CurrencyCollector(type, ParticleCollector.Of(Amount.IconOf(type))));
        return
        [
            new Canvas(SortingLayer.Background).Holding(
                new LobbyThemeController(),
                lobby.purpleBackGround,
                Group(new MenuCharacterController()).At(HeroSpot.X, HeroSpot.Y)),
            new TeamUpChatManager(),
            new PageManager().Holding([lobby, .. StaticPages().Select(OnDemand), currencies, new PhysicalBack()]),
            new Canvas(SortingLayer.Overlay).Holding(new CurrencyRewardParticleManager([.. flights])),
            new HolidayWatch(),
            new BoxPopUpManager(),
            new ClanManager(),
            new LoaderManager(),
        ];
    }
}
