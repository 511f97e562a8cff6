namespace Roriv.Game.Battle;

/// <summary>The two teams' bars, and the banner of a goal, which only the scorer's side celebrates.</summary>
public sealed class FootballModeHUD : BaseTeammateModeHUD
{
    private readonly GoalAnimationController goalAnimation = new();

    /// <summary>The own goals that have been announced. A player who joins late begins with those of the first snapshot.</summary>
    private int? ownGoals;

    protected override Node Build() => base.Build().Holding(goalAnimation);

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(Battle, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
    }

    protected override void SetModeData()
    {
        base.SetModeData();
        ownGoals ??= Own.Point;
    }

    private void OnReceiveEventsComplete()
    {
        if (Battle.Store.gameEvents.Find(static happened => happened is FootballGoalScoreEvent) is not FootballGoalScoreEvent goal)
            return;
        var own = Battle.Store.myTeamid == 0 ? goal.teamScore_0 : goal.teamScore_1;
        var isOurs = own > (ownGoals ?? 0);
        ownGoals = own;
        if (OldNews.IsTold)
            return;
        AudioManager.Sfx("SFX_Score_Goal");
        if (isOurs)
            ThrowConfetti();
        goalAnimation.Play(isOurs);
    }

    private void ThrowConfetti()
    {
        for (var colour = 1; colour <= 3; colour++)
        {
            var confetti =
                new ParticleEffect($"battle/fx/confetti-{colour}") { Burst = 24, Speed = (300, 900), Size = 36, Lifetime = 1.4f };
            confetti.Finished += confetti.Node.Destroy;
            Node.Add(confetti);
        }
    }
}
