namespace Roriv.Tools.Soak;

/// <summary>What befalls the game from outside: bad wires, a changing window, the passing of time, and sudden ends.</summary>
/// <param name="hasCompany">Others play on the same clock, which then makes no leaps.</param>
internal sealed class Mishaps(Playtest game, Random random, Journal journal, Tally tally, bool hasCompany)
{
    private static readonly string[] Stakes = ["Claim", "Upgrade", "Open", "ChangeHero", "Signup", "Rename", "FindTry"];

    /// <summary>What one player asks and another must hear of.</summary>
    private static readonly string[] SharedStakes =
    [
        "SendFriend", "AcceptFriend", "DeleteFriend", "GetFriendChat", "SendTeamup", "AcceptReject", "SetTeamup", "LeaveTeam",
        "CancelFind", "CreateClan", "JoinClan", "LeaveClan", "SendClan",
    ];

    private static readonly TimeSpan LongestSleepOnline = TimeSpan.FromMinutes(5);

    private Wires Wires => game.Wires;

    /// <summary>Delay and jitter come to 2 s at most.</summary>
    public void SpoilWires()
    {
        var longest = random.OneOf(0, 0.05f, 0.05f, 0.2f, 0.6f, 2);
        Wires.Delay = longest * random.NextSingle();
        Wires.Jitter = longest - Wires.Delay;
        (Wires.DatagramLoss, Wires.DatagramRepeats) = (random.OneOf(0, 0.05f, 0.3f), random.OneOf(0, 0.05f, 0.3f));
        journal.Note($"wires: delay {Wires.Delay:0.00} + {Wires.Jitter:0.00} s, "
            + $"loss {Wires.DatagramLoss}, repeats {Wires.DatagramRepeats}");
    }

    public void MendWires()
    {
        journal.Note("wires: sound");
        (Wires.Delay, Wires.Jitter, Wires.DatagramLoss, Wires.DatagramRepeats) = (0.02f, 0, 0, 0);
    }

    /// <summary>
    /// The worst moment is when something has been paid for and the answer is on its way, so that is preferred.
    /// </summary>
    public void MayStrike(TimeSpan sinceLastChance)
    {
        var (stakes, share) = hasCompany ? (SharedStakes, 0.15) : (Stakes, 0.4);
        var isAtStake = Wires.Requests.Exists(request => stakes.Any(request.Name.StartsWith));
        Wires.Requests.Clear();
        if (isAtStake && random.Chance(share))
        {
            game.Wait(random.Between(0, 2 * Wires.Delay + Wires.Jitter));
            random.Do((1, HangUp), (1, Strike));
        }
        else if (random.Chance(0.01 + sinceLastChance.TotalSeconds / 100))
        {
            Strike();
        }
    }

    /// <summary>As when the computer sleeps with the window open.</summary>
    public void Skip(TimeSpan span)
    {
        journal.Note($"skip {span}");

        // No wire keeps a frame for that long, to hand it over with times in it that are long past. Nor does the client's end,
        // so it has a frame in which to read what has come and to drop the connection.
        if (span > LongestSleepOnline)
        {
            Wires.HangUp();
            game.Frames();
        }

        game.Skip(span);
    }

    private void Strike() => random.Do(
        (4, Break), (2, HangUp), (1, RestartServer), (3, Minimise), (hasCompany ? 0 : 3, SkipTime), (2, Restart), (1, Resize),
        (1, LoseFocus));

    /// <summary>A connection that has lost a frame never carries a later one, so the break ends with its closing.</summary>
    private void Break()
    {
        var (seconds, isNoticed) = (random.OneOf(0.5f, 2, 5, 12), random.Chance(0.5));
        journal.Note($"{(isNoticed ? "offline" : "wires cut")} for {seconds} s");
        Wires.IsOffline = isNoticed;
        Wires.IsCut = true;
        game.Wait(seconds);
        Wires.IsOffline = false;
        HangUp();
    }

    private void HangUp()
    {
        journal.Note("hang up");
        Wires.HangUp();
        tally.Breaks++;
    }

    private void RestartServer()
    {
        journal.Note("restart the server");
        game.Server.Stop();
        game.Wait(random.OneOf(0.5f, 4, 12)).Server.Start();
        tally.Breaks++;
    }

    private void Minimise()
    {
        var span = TimeSpan.FromSeconds(random.OneOf(1, 5, 20, 50, 70, hasCompany ? 130 : 1000));
        journal.Note($"minimise for {span}");
        game.Feed.LoseFocus();
        game.Minimise(span);
    }

    private void SkipTime() => Skip(TimeSpan.FromMinutes(random.OneOf(1, 4, 16, 130, 25 * 60, 30 * 24 * 60)));

    private void Restart()
    {
        var crashes = random.Chance(0.5);
        journal.Note(crashes ? "crash" : "restart");
        game.Restart(crashes);
        tally.Restarts++;
    }

    private void Resize()
    {
        var size = random.OneOf<Vector2>(new(1280, 720), new(960, 720), new(1260, 540));
        journal.Note($"resize to {size}");
        game.Resize(size);
    }

    private void LoseFocus()
    {
        journal.Note("lose the focus");
        game.Feed.LoseFocus();
    }
}
