namespace Roriv.Game.Battle;

/// <summary>The two teams' bars, and the celebration of a goal.</summary>
public sealed class FootballModeHUD : BaseTeammateModeHUD
{
    private readonly GoalAnimationController goalAnimation = new();

    protected override Node Build() => base.Build().Holding(goalAnimation);

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(Battle, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
    }

    private void OnReceiveEventsComplete()
    {
        if (!Battle.Store.gameEvents.Exists(static happened => happened is FootballGoalScoreEvent))
            return;
        AudioManager.Sfx("SFX_Score_Goal");
        for (var colour = 1; colour <= 3; colour++)
        {
            var confetti =
                new ParticleEffect($"battle/fx/confetti-{colour}") { Burst = 24, Speed = (300, 900), Size = 36, Lifetime = 1.4f };
            confetti.Finished += confetti.Node.Destroy;
            Node.Add(confetti);
        }
        goalAnimation.Play();
        foreach (var player in Battle.playersList)
            player.playerView.PlayFastDeathEffect();
    }
}
