using Roriv.Game.Tutorials;
using Roriv.Server;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Soak;

/// <summary>
/// Lets a random player loose, in rounds: a spell of play and mishaps, then the way back to the lobby over sound wires, and
/// there an audit. Everything follows from the seed.
/// </summary>
internal sealed class SoakRun
{
    private const int Windfalls = 2;

    private readonly Playtest game;
    private readonly Random random;
    private readonly Journal journal;
    private readonly Member member;
    private readonly Tally tally;
    private int windfalls;

    private SoakRun(Playtest game, Random random, Journal journal)
    {
        (this.game, this.random, this.journal) = (game, random, journal);
        member = new Member(game, random, journal, hasCompany: false);
        tally = member.Tally;
    }

    /// <param name="days">The calendar moves on by at least so many, in jumps spread over the run.</param>
    /// <param name="isVerbose">Prints each step and each line of the game's log as it comes.</param>
    public static int Run(int seed, double minutes, double days, bool isVerbose)
    {
        using var game = Begin(seed);
        var run = new SoakRun(game, new Random(seed), new Journal(() => game, isVerbose));
        try
        {
            while (game.Played.TotalMinutes < minutes || run.tally.Passed.TotalDays < days)
            {
                run.PlayRound(TimeSpan.FromDays(days * Math.Min(1, game.Played.TotalMinutes / minutes)));
                if (run.windfalls < Windfalls && game.Played.TotalMinutes > minutes * (run.windfalls + 1) / (Windfalls + 1))
                    run.GrantWindfall();
            }

            Console.WriteLine($"What the server granted:\n{run.tally.Deeds}");
            Console.WriteLine($"seed {seed} passed: {run.tally}; steps {run.journal.Fingerprint}");
            return 0;
        }
        catch (Exception failure)
        {
            Console.WriteLine($"The last steps:\n{run.journal.LastSteps}");
            Console.WriteLine(failure is PlaytestFailure ? failure.Message : failure);
            Console.WriteLine($"seed {seed} FAILED: {run.tally}");
            return 1;
        }
    }

    /// <summary>The seeds take turns: a newcomer, a veteran, and a regular who has finished the pass but is poor.</summary>
    private static Playtest Begin(int seed)
    {
        Locale?[] languages = [null, null, Locale.English, Locale.All[^1]];
        var setup = new Setup { Seed = seed, Language = languages[seed % languages.Length], Happenings = Happenings.All };
        var game = (seed % 3) switch
        {
            0 => Playtest.Launch(setup),
            1 => Playtest.LoggingIn(MakeVeteran, setup with { StartAs = StartAs.Veteran }),
            _ => Playtest.LoggingIn(MakeRegular, setup),
        };
        game.Server.AddPlayer("Champion", player => player.Trophies = 99_000);
        game.Server.Settings.RotatingModes =
            [GameMode.KillPoint, GameMode.Fuse, GameMode.OutLast, GameMode.CaptureTheFlag, GameMode.Football];

        // That is how a name is refused.
        return game.Allow("The server gave no answer to Rename.");
    }

    private static void MakeRegular(Player player)
    {
        (player.Gold, player.Gems, player.Trophies) = (900, 150, 400);
        foreach (var (hero, level) in new[] { (1, 3), (2, 6), (4, 1), (7, 10) })
            player.AddHero(hero, level).Cards = 300;
        foreach (var item in player.Heroes.Values.SelectMany(hero => hero.Items.Values))
            item.Cards = 60;
        (player.Pass.Tier, player.Pass.LastTierRewards) = (30, 5);
        player.UnlockEverything();
        GiveChestsAndLastLessons(player);
    }

    /// <summary>He has what takes weeks to earn: a hero whom the season's end resets, and a full piggy bank.</summary>
    private static void MakeVeteran(Player player)
    {
        player.Heroes[1].Trophies += 250;
        player.Trophies += 250;
        player.Piggy.Gems = 100;
        GiveChestsAndLastLessons(player);
    }

    private static void GiveChestsAndLastLessons(Player player)
    {
        player.Tutorials.Begin();
        player.Tutorials.FinishAllBefore(Server.Tutorials.TutorialTask.InviteFriend);
        Array.ForEach([ChestType.SmallBox, ChestType.BigBox, ChestType.MegaBox], type => player.Chests.Add(type));
    }

    /// <summary>Nobody earns in half an hour what opens and pays for every feature.</summary>
    private void GrantWindfall()
    {
        windfalls++;
        journal.Note("a windfall, and a restart");
        game.Server.Edit(game.PlayerId, account =>
        {
            (account.Gold, account.Gems) = (account.Gold + 1500, account.Gems + 300);
            account.UnlockEverything();
        });
        game.Restart();
        tally.Restarts++;
        GoHome();
    }

    private void GoHome()
    {
        journal.Note("head for the lobby");
        WayHome.Walk(member.WayHome);
    }

    /// <summary>So that nothing is on its way to the client, such as an invitation, while the two sides are compared.</summary>
    private void StandStill()
    {
        game.Wires.Delay = 0;
        game.Wait(0.1f).WaitUntil(() => Audit.KnowsWhereFriendsAre(game)).IsClockStopped = true;
        game.Wait(0.5f);
    }

    /// <summary>Not after each round, or no client would ever run for long. A lesson's hints would get in the way.</summary>
    private void LookTwice()
    {
        if (random.Chance(0.6) || TutorialManager.Instance.IsNewcomer || Pupil.Hinted is not null)
            return;
        journal.Note("look, restart and look again");
        new SecondLook(game, random).Check();
        tally.Restarts++;
    }

    private void PlayRound(TimeSpan toHavePassed)
    {
        if (toHavePassed > tally.Passed)
            member.Mishaps.Skip(toHavePassed - tally.Passed);
        member.Mishaps.SpoilWires();
        var end = game.Played + TimeSpan.FromSeconds(random.Next(5, 60));
        for (var isFirst = true; game.Played < end; isFirst = false)
            member.StepAlone(setsOut: isFirst);

        member.Mishaps.MendWires();
        GoHome();
        if (member.Outings.CatchUp(tally.Deeds))
            GoHome();
        journal.Note("audit");
        StandStill();
        Audit.Check(game);
        Audit.CheckCups(game);
        LookTwice();
        game.IsClockStopped = false;
        member.EndAudit(tally.Deeds);
    }
}
