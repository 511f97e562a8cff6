using Roriv.Game.Heroes;
using Roriv.Game.Inbox;
using Roriv.Game.Lobby;
using Roriv.Game.Rewards;
using Roriv.Game.Tutorials;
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

    /// <summary>Makes the scenes and templates known without starting anything. Each feature has one line here.</summary>
    public static void DefineContent()
    {
        PageTemplates.DefineBuiltIn(nameof(DefaultPopUp), () => new DefaultPopUp());
        PageTemplates.DefineBuiltIn(nameof(ExitGamePopUp), () => new ExitGamePopUp());
        StartUpContent.Define();
        LobbyContent.Define();
        BattleContent.Define();
        RewardsContent.Define();
        InboxContent.Define();
        HeroesContent.Define();
        TutorialsContent.Define();
        SocialContent.Define();
        ShopContent.Define();
    }
}
