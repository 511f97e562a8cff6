using Roriv.Game.Battle;
using Roriv.Game.Cosmetics;
using Roriv.Game.Events.Tournaments;
using Roriv.Game.Clans;
using Roriv.Game.Clans.TeamUp;
using Roriv.Game.Heroes;
using Roriv.Game.Inbox;
using Roriv.Game.Lobby;
using Roriv.Game.Progression;
using Roriv.Game.Rewards;
using Roriv.Game.StartUp;
using Roriv.Game.Tutorials;
using Roriv.Game.Social.Leaderboards;
using Roriv.Game.Shop;
using Roriv.Game.Social;

namespace Roriv.Game;

/// <summary>Starts the client in a <see cref="Runtime"/> whose host has provided the platform's services.</summary>
public static class GameStart
{
    public static void Run()
    {
        DefineContent();
        Stage.Load("Splash");
    }

    /// <summary>Starts only the scene in which the heroes' animations are looked at, which needs no server.</summary>
    public static void RunHeroPreview()
    {
        DefineContent();
        Stage.Load(Cosmetics.Preview.HeroSceneController.Scene);
    }

    /// <summary>Makes the scenes and templates known without starting anything. Each feature has one line here.</summary>
    public static void DefineContent()
    {
        PageTemplates.DefineBuiltIn(nameof(DefaultPopUp), () => new DefaultPopUp());
        PageTemplates.DefineBuiltIn(nameof(ExitGamePopUp), () => new ExitGamePopUp());
        StartUpContent.Define();
        LobbyContent.Define();
        BattleContent.Define();
        RewardsContent.Define();
        ProgressionContent.Define();
        InboxContent.Define();
        BoardsContent.Define();
        HeroesContent.Define();
        TutorialsContent.Define();
        CosmeticsContent.Define();
        Events.EventsContent.Define();
        SocialContent.Define();
        TeamUpContent.Define();
        ShopContent.Define();
        TournamentsContent.Define();
        ClanContent.Define();
    }
}
