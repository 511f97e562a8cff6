namespace Roriv.Tools.Soak;

/// <summary>One client with all that its random player needs. If several play together, everything here is done in his turn.</summary>
internal sealed class Member
{
    private readonly Random random;
    private readonly RandomPlayer player;
    private readonly Watch watch;
    private TimeSpan lastChance;

    public Member(Playtest game, Random random, Journal journal, bool hasCompany)
    {
        (Game, this.random) = (game, random);
        Tally = new Tally(game);
        watch = new Watch(game, random, journal, Tally);
        player = new RandomPlayer(game, random, journal);
        Outings = new Outings(game, random, player);
        Mishaps = new Mishaps(game, random, journal, Tally, hasCompany);
    }

    public Playtest Game { get; }
    public Tally Tally { get; }
    public Outings Outings { get; }
    public Mishaps Mishaps { get; }

    public WayHome WayHome => new(Game, random, player, watch);

    private bool IsInLobby => Game.TopPage == "UIManager";

    public void TakeTurn() => Game.Hall.As(Game);

    /// <param name="setsOut">He goes on an outing if he is in the lobby.</param>
    public void StepAlone(bool setsOut)
    {
        var start = Game.Played;
        if (IsInLobby && (setsOut || random.Chance(0.15)))
            Outings.Run();
        else
            player.Step();
        EndStep(start, 0, 0.05f, 0.2f, 0.4f, 0.7f, 1.5f);
    }

    public void StepWith(Member other)
    {
        if (IsInLobby && random.Chance(0.8))
            Outings.Meet(other.Game.Account, Game.Server.ReadClanOf(other.Game.PlayerId)?.Id);
        else if (!Outings.AnswerCall())
            player.Step();

        // Mishaps also befall him while he waits for his turn.
        EndStep(lastChance, 0, 0.05f, 0.2f, 0.7f);
        Audit.CheckResult(Game);
    }

    /// <summary>Counts what he has done since the last audit.</summary>
    public void EndAudit(Deeds deeds)
    {
        Tally.Audits++;
        deeds.Count(Game.Wires.Answers);
        Game.ForgetHistory();
    }

    public override string ToString() => $"{Game.Name}: {Tally}";

    private void EndStep(TimeSpan begun, params float[] pauses)
    {
        Mishaps.MayStrike(Game.Played - begun);
        lastChance = Game.Played;
        if (!player.IsFighting)
            Game.Wait(random.OneOf(pauses));
        watch.AfterStep();
    }
}
