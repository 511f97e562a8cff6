/*
 * Defines the tutorials' reward pop-up and lists the tutorials as models, each pairing a name with
 * the tutorial that runs under it. The list is filled at once, so every call to Registry creates
 * new tutorial objects.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Tutorials.Battles;
using Roriv.Game.Tutorials.Lessons;
using Roriv.Game.Tutorials.Prompts;

namespace Roriv.Game.Tutorials;

/// <summary>The game's tutorials, and their one page.</summary>
public static class TutorialsContent
{
    public static void Define() => PageTemplates.Define<TutorialRewardPopUp>();

    /// <summary>For a new manager. None of them builds a view before it is shown.</summary>
    internal static IEnumerable<TutorialModel> Registry()
    {
        GuidedTutorial[] beforeTheLobby = [new BattleOneTutorial(), new BattleTwoTutorial()];
        // Unlike the two above, these are registered with the name of UIManager as a third
        // argument, so moving a tutorial between the arrays changes how its model is made.
        GuidedTutorial[] inTheLobby =
        [
            new BattleThreeTutorial(), new BattleRewardTutorial(), new HeroLevelupTutorial(), new ChangeHeroTutorial(),
            new BattleFourTutorial(), new TrophyRoadRewardTutorial(), new BattlePassRewardTutorial(),
            new ShopFreeRewardTutorial(), new TutorialReward(),
            new InviteFriendTutorial(), new RateTutorial(), new InstagramTutorial(),
        ];
        // One object serves all competitive modes; only the name from NameOf tells their models
        // apart.
        var introduction = new ModeTutorial();
        return
        [
            .. beforeTheLobby.Select(tutorial => new TutorialModel(tutorial.Name, tutorial)),
            .. inTheLobby.Select(tutorial => new TutorialModel(tutorial.Name, tutorial, nameof(UIManager))),
            .. ModeRules.Competitive.Select(mode => new TutorialModel(ModeTutorial.NameOf(mode), introduction)),
        ];
    }
}
