using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Battles;

/// <summary>A new player's first minutes: the intro, the lessons of the first battle, and a word over the name step.</summary>
public sealed partial class BattleOneTutorial() : GuidedTutorial(tutorial_BattleOne)
{
    public const string tutorial_BattleOne = "BattleOne";

    private const int learnMoveState = 1, learnFireState = 2, learnAutoFireState = 4, learnRageState = 5, killState = 5;
    private const int finishBattleState = 6, learnSignUpState = 8;

    private ScriptedSearch? search;

    /// <summary>The battle ended after the kill lesson.</summary>
    public bool finishBattle { get; private set; }

    public override bool SurvivesRestart => finishBattle;

    protected override bool HidesFast => false;

    /// <param name="data">"SignUp" begins with the intro, "LogIn" with the search, and "Rename" comes after the battle.</param>
    public override async Task ShowTutorial(object? data)
    {
        if (data is not string comeFrom)
            return;
        if (comeFrom == "Rename")
        {
            currentStep = learnSignUpState - 1;
            await NextStep(null);
            return;
        }

        finishBattle = false;
        search?.Node.Destroy();
        search = Node.Add(new ScriptedSearch(() => MatchDone().Forget()));
        await ShowStep(0);
        if (comeFrom == "SignUp")
            await ShowIntro();
        if (comeFrom is "SignUp" or "LogIn")
            search.TutorialMatch();
    }

    /// <param name="data">The battle's driver, at the first step in the battle.</param>
    public override async Task NextStep(object? data)
    {
        if (data is not null && Battle is null)
        {
            if (data is not BattleManager battle)
                return;
            Attach(battle);
        }

        await ShowStep(currentStep + 1, reportsLast: currentStep != finishBattleState);
        await (currentStep switch
        {
            learnFireState => FireDialogue(),
            learnRageState => RageDialogue(),
            learnSignUpState => SayStep("Black&White_6"),
            _ => Task.CompletedTask,
        });
    }

    public override Task ResetSteps(bool fast)
    {
        if (Battle is not null)
            AudioManager.Instance.Stop(AudioType.SFX, "SFX_CollectGem");
        return base.ResetSteps(fast);
    }

    public override Task HideTutorial()
    {
        TabOnRageJS();
        CancelCall(ShowKillLesson);
        (BattleManager, lastStatusStep, tapOnMoveJS) = (null, null, false);
        return base.HideTutorial();
    }

    /// <summary>The step on screen stays for as long as its line.</summary>
    private async Task SayStep(string line)
    {
        await Say(line);
        await Within(Step.Hide(fast: false));
    }
}
