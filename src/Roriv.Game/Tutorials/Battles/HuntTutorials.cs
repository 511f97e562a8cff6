using Roriv.Game.Lobby;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Battles;

/// <summary>
/// Points at the battle button until a hunt has been won. The result page reports that; where it could not, the trophies tell.
/// </summary>
public abstract class HuntTutorial(string name, int trophiesOfAWinner) : GuidedTutorial(name)
{
    private const float StoringDelay = 0.05f;

    private bool isReporting;

    protected override void OnCreated() => this.Listen(SocketIOController.Instance, socket => ref socket.GetTrophyRoadComplete,
        (TrophyRoadAnswer)((_, _, _) => CallLater(GetTrophyRoadDataComplete, StoringDelay)));

    protected override void BuildSteps() =>
        AddStep("Battle", Hint.On<UIManager>($"{Name}Hint", "BattleButton"));

    private void GetTrophyRoadDataComplete()
    {
        if (isReporting || Manager.IsTutorialDone(Name) || Stores.STrophyRoad.TrophyRoadData.Trophy < trophiesOfAWinner)
            return;
        isReporting = true;
        TaskReport.Send(this, Name, _ => DoneBattleTutorialTaskComplete());
    }

    private void DoneBattleTutorialTaskComplete()
    {
        if (!Exists)
            return;
        if (Manager.GetCurrentTutorial()?.tutorial == this)
            Manager.HideTutorial();
        MarkDone();

        // Anywhere else the next lesson would come up over a battle, or wipe the steps of one that is under way.
        if (Hint.Top<UIManager>() is not null)
            Manager.ShowTutorial();
        EventManager.Instance.SendGlobalEvent("ShowMenuButtons");
    }
}

public sealed class BattleThreeTutorial() : HuntTutorial("BattleThree", trophiesOfAWinner: 6);

public sealed class BattleFourTutorial() : HuntTutorial("BattleFour", trophiesOfAWinner: 12);
