/*
 * Joins one client to its random player, outings, mishaps, watch and tally, which share the one
 * game. The caller gives him the turn with TakeTurn, then has him Step with another member.
 * SpoilWires and MendWires stand around a spell of steps, and CheckScreens closes it.
 */
namespace Roriv.Tools.Soak.Company;

/// <summary>One of several who play together, with all that a random player needs. Everything here is done in his turn.</summary>
internal sealed class Member
{
    private readonly Random random;
    private readonly RandomPlayer player;
    private readonly Outings outings;
    private readonly Watch watch;
    private readonly Tally tally;
    private readonly Mishaps mishaps;
    private TimeSpan lastChance;

    public Member(Playtest game, Random random, Journal journal)
    {
        (Game, this.random) = (game, random);
        tally = new Tally(game);
        watch = new Watch(game, random, journal, tally);
        player = new RandomPlayer(game, random, journal);
        outings = new Outings(game, random, player);
        mishaps = new Mishaps(game, random, journal, tally, hasCompany: true);
    }

    public Playtest Game { get; }

    public WayHome WayHome => new(Game, random, player, watch);

    private bool IsInLobby => Game.TopPage == "UIManager";

    public void TakeTurn() => Game.Hall.As(Game);

    public void SpoilWires() => mishaps.SpoilWires();

    public void MendWires() => mishaps.MendWires();

    public void Step(Member other)
    {
        // In the lobby he seeks out the other four times in five. Otherwise a waiting call goes
        // first, and he plays an ordinary step only if there was none to answer.
        if (IsInLobby && random.Chance(0.8))
            outings.Meet(other.Game.Account, Game.Server.ReadClanOf(other.Game.PlayerId)?.Id);
        else if (!outings.AnswerCall())
            player.Step();

        // The longer since his last chance, the likelier a mishap: 20 seconds add 0.2 to the base
        // of 0.01.
        mishaps.MayStrike(Game.Played - lastChance);
        // Read after the mishap, so that the time it took does not raise the next chance, while
        // the pause below does.
        lastChance = Game.Played;
        if (!player.IsFighting)
            Game.Wait(random.OneOf(0, 0.05f, 0.2f, 0.7f));
        watch.AfterStep();
        Audit.CheckResult(Game);
    }

    /// <summary>All are in the lobby by now.</summary>
    public void CheckScreens(IEnumerable<Member> others, Deeds deeds)
    {
        Audit.Check(Game);
        Audit.CheckCompany(Game, [.. others.Select(other => other.Game.PlayerId)]);
        tally.Audits++;
        deeds.Count(Game.Wires.Answers);
        Game.ForgetHistory();
    }

    public override string ToString() => $"{Game.Name}: {tally}";
}
