/*
 * Plays a seeded soak with several clients of one Hall. Run builds the company and repeats
 * PlayRound until the wished minutes have passed; an exception ends it with the journal's last
 * steps and exit code 1. In a round the wires are spoilt, randomly drawn members take steps, the
 * wires are mended, and all walk home to be audited against each other. One Random serves the run
 * and its members, so a draw that is added or moved changes what a seed plays.
 */
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Soak.Company;

/// <summary>
/// Lets several random players loose on one server, each over bad wires of his own. They take steps by turns, and after each
/// spell all meet in the lobby, where every screen must agree with the server.
/// </summary>
internal sealed class CompanyRun
{
    /// <summary>
    /// The length also bounds the company, since Take gives no more members than names, and it sets
    /// which heroes Equip adds, so a hero ID of i + 1 is among them.
    /// </summary>
    private static readonly string[] Names = ["Sara", "Deniz", "Kaveh", "Elif", "Omid", "Can"];

    private readonly Hall hall;
    private readonly Random random;
    private readonly Journal journal;
    private readonly List<Member> members;
    private readonly Deeds deeds = new();
    private readonly DateTimeOffset start;

    /// <summary>Whoever is minimised plays less.</summary>
    private TimeSpan Passed => Clock.UtcNow - start;

    private CompanyRun(Hall hall, int seed, int players, bool isVerbose)
    {
        (this.hall, random) = (hall, new Random(seed));
        journal = new Journal(() => hall.OnTurn, isVerbose);
        members = [.. Names.Take(players).Select((name, i) =>
            new Member(hall.Enter(name, player => Equip(player, heroId: i + 1)), random, journal, hasCompany: true))];
        // Taken only once all have entered, so that their entering does not use up the minutes of
        // the run.
        start = Clock.UtcNow;
        // Even seeds begin as strangers. Odd ones make the first two friends in one team, which
        // needs at least two players.
        if (seed % 2 == 0)
            return;
        hall.Befriend(members[0].Game, members[1].Game);
        hall.TeamUp(members[0].Game, members[1].Game);
    }

    public static int Run(int seed, double minutes, int players, bool isVerbose)
    {
        using var hall = new Hall(new Setup { Seed = seed });
        var run = new CompanyRun(hall, seed, players, isVerbose);
        try
        {
            // The limit is looked at between rounds only, so a round once begun is played out,
            // audit included.
            while (run.Passed.TotalMinutes < minutes)
                run.PlayRound();
            Console.WriteLine($"{run}\nseed {seed} passed; steps {run.journal.Fingerprint}");
            return 0;
        }
        catch (Exception failure)
        {
            Console.WriteLine($"The last steps:\n{run.journal.LastSteps}");
            Console.WriteLine(failure is PlaytestFailure ? failure.Message : failure);
            Console.WriteLine($"{run}\nseed {seed} FAILED after {run.Passed.TotalMinutes:0.0} minutes");
            return 1;
        }
    }

    public override string ToString() =>
        $"{string.Join('\n', members)}\n{deeds.About("battles", "friends", "clans", "parties")}";

    /// <summary>Each begins with another hero, or they could not get ready together.</summary>
    private static void Equip(Player player, int heroId)
    {
        player.UnlockEverything();
        player.Gold = 5000;
        foreach (var hero in Enumerable.Range(1, Names.Length))
            player.AddHero(hero);
        player.SelectedHero = heroId;
    }

    private void PlayRound()
    {
        InTurn(member => member.Mishaps.SpoilWires());
        // The upper bound is exclusive, so a spell lasts 30 to 239 seconds.
        var end = Passed + TimeSpan.FromSeconds(random.Next(30, 240));
        while (Passed < end)
        {
            var member = random.OneOf(members);
            member.TakeTurn();
            member.StepWith(random.OneOf(members.FindAll(other => other != member)));
        }

        InTurn(member => member.Mishaps.MendWires());
        journal.Note("all head for the lobby");
        // All must be home before the first audit, because each member is checked against the
        // others.
        WayHome.Walk(members.ConvertAll(member => member.WayHome));
        journal.Note("audit");
        InTurn(member =>
        {
            Audit.Check(member.Game);
            Audit.CheckCompany(member.Game, [.. members.Where(other => other != member).Select(other => other.Game.PlayerId)]);
            // Comes after the checks, as it forgets the history they may need to explain a
            // failure; a check that throws leaves this member's last answers uncounted.
            member.EndAudit(deeds);
        });
    }

    private void InTurn(Action<Member> work) => members.ForEach(member =>
    {
        member.TakeTurn();
        work(member);
    });
}
