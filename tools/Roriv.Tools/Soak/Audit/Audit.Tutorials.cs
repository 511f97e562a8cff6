using Roriv.Game.Tutorials;
using static Roriv.Server.Tutorials.TutorialTask;

namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    /// <summary>The tasks that open the lobby's buttons or pay. On the others the two sides may differ.</summary>
    private static readonly Server.Tutorials.TutorialTask[] Milestones =
        [BattleOne, BattleTwo, BattleThree, BattleFour, TutorialReward];

    private static IEnumerable<string> TutorialsOnClient() =>
        Milestones.Where(task => !TutorialManager.Instance.IsTutorialDone($"{task}")).Select(task => $"{task} pending");

    private static IEnumerable<string> TutorialsOnServer(Server.Accounts.Player player) =>
        Milestones.Where(player.Tutorials.IsPending).Select(task => $"{task} pending");
}
