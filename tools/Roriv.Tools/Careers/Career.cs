using Roriv.Engine.Assets;
using Roriv.Server;
using Roriv.Server.Accounts;
using Catalogue = Roriv.Server.Catalogues.Content;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

/// <summary>Somebody's life in the game from his first start on, on a server and a clock of his own.</summary>
internal sealed partial class Career
{
    public static readonly Catalogue Numbers = Catalogue.In(Content.PathOf("server"));

    private const string Name = "Arash";
    private const int PeoplePerSeed = 10;

    /// <summary>A season of the pass and the trophy road begins.</summary>
    private static readonly DateTimeOffset Start = new(2026, 4, 18, 0, 0, 0, TimeSpan.Zero);

    /// <summary>What the two scripted battles and the name take.</summary>
    private static readonly TimeSpan Lessons = TimeSpan.FromMinutes(4);

    private readonly ManualTime time = new(Start);
    private readonly CostTable costs = new(Numbers);
    private readonly PracticeServer server;
    private readonly TestClient client;
    private readonly Lobby lobby;
    private readonly Duel duel;

    private Career(Habit habit, int seed, int person, bool fights)
    {
        (Habit, Seed) = (habit, seed);
        var chance = new Random(PeoplePerSeed * seed + person);
        var options = new ServerOptions
        {
            ContentFolder = Content.PathOf("server"),
            Happenings = Happenings.All & ~(Happenings.PartyInvitations | Happenings.Holiday),
            OnFault = fault => Console.Error.WriteLine(fault),
        };
        server = new PracticeServer(options, time, chance);
        client = new TestClient(server, SignUp());
        duel = new Duel(server, time, fights ? null : chance);
        Ledger = new Ledger(() => Stored);
        lobby = new Lobby(server, time, client, Ledger, costs);
    }

    public Habit Habit { get; }
    public int Seed { get; }
    public Ledger Ledger { get; }
    public List<Day> Days { get; } = [];
    public List<Fight> Fights { get; } = [];

    private Player Stored => server.Read(client.Id);

    public static Career Live(Habit habit, int seed, int person, int days, bool fights)
    {
        var career = new Career(habit, seed, person, fights);
        using (career.server)
        {
            for (var day = 0; day < days; day++)
                career.LiveDay(day);
        }

        return career;
    }

    private Credentials SignUp()
    {
        var answer = new TestClient(server, credentials: null).Ask("Signup", new { Name });
        return new Credentials((string)answer["Id"]!, (string)answer["PublicId"]!, (string)answer["AuthCode"]!);
    }

    private void LiveDay(int day)
    {
        Ledger.Day = day;
        var (fights, news) = (Fights.Count, Ledger.News.Count);
        foreach (var hour in Habit.Hours)
            Sit(Start.AddDays(day).AddHours(hour), isFirst: hour == Habit.Hours[0]);

        var player = Stored;
        var best = player.Heroes.Values.MaxBy(CostTable.Merit)!;
        Days.Add(new Day(day + 1, Fights.Count - fights, Fights.Skip(fights).Count(fight => fight.IsWon), player.Trophies,
            player.Heroes.Count, best.Level, best.Items["MainWeapon"].Level, player.Pass.Tier, player.Pass.Tokens, player.Gold,
            costs.IdleGold(player), Ledger.TakeEarnedGold(), player.Gems, player.RewardTokens, Ledger.News.Count - news));
    }

    private void Sit(DateTimeOffset at, bool isFirst)
    {
        time.Advance(at - time.GetUtcNow());
        server.TickLobby();
        client.Reconnect();
        client.Ask("Login");
        var end = time.GetUtcNow().AddMinutes(Habit.Minutes);
        if (Days.Count == 0 && isFirst)
            Learn();
        else
            lobby.Visit();

        FightUntil(end, entersCup: isFirst && (Habit.Minutes > 15 || Days.Count % DaysBetweenCups == 0));
        lobby.Visit();
    }

    /// <summary>The battles of the tutorial whose end the client reports itself.</summary>
    private void Learn()
    {
        time.Advance(Lessons);
        client.Ask("Rename", new { Name });
        client.Ask("DoneTutorialTask", new { TaskName = "BattleTwo" });
    }
}
