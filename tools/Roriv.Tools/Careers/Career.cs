using System.Text.Json.Nodes;
using Roriv.Engine.Assets;
using Roriv.Server;
using Roriv.Server.Accounts;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

/// <summary>Somebody's life in the game from his first start on, on a server and a clock of his own.</summary>
internal sealed partial class Career : IDisposable
{
    /// <summary>A season of the pass and the trophy road begins.</summary>
    private static readonly DateTimeOffset Start = new(2026, 4, 18, 0, 0, 0, TimeSpan.Zero);

    /// <summary>What the two scripted battles and the name take, and what lies between two battles.</summary>
    private static readonly TimeSpan Lessons = TimeSpan.FromMinutes(4), Break = TimeSpan.FromSeconds(25);

    private const int EventBattles = 3, DaysBetweenCups = 3, RoundMinutes = 20, CupMinutes = 14;

    private readonly Habit habit;
    private readonly ManualTime time = new(Start);
    private readonly PracticeServer server;
    private readonly TestClient client;
    private readonly Ledger ledger;
    private readonly Lobby lobby;
    private int battles, wins;

    public Career(Habit habit, int seed)
    {
        this.habit = habit;
        var options = new ServerOptions
        {
            ContentFolder = Content.PathOf("server"),
            Happenings = Happenings.All & ~(Happenings.PartyInvitations | Happenings.Holiday),
            OnFault = fault => Console.Error.WriteLine(fault),
        };
        server = new PracticeServer(options, time, new Random(seed));
        client = new TestClient(server, SignUp());
        ledger = new Ledger(() => Stored);
        lobby = new Lobby(server, time, client, ledger);
    }

    public Ledger Ledger => ledger;

    private Player Stored => server.Read(client.Id);

    public void Live(int days)
    {
        for (var day = 0; day < days; day++)
        {
            (ledger.Day, battles, wins) = (day, 0, 0);
            var before = ledger.News.Count;
            foreach (var (index, hour) in habit.Hours.Index())
                Sit(Start.AddDays(day).AddHours(hour), isFirst: index == 0);
            NoteDay(before);
        }
    }

    public void Dispose() => server.Dispose();

    private Credentials SignUp()
    {
        var stranger = new TestClient(server, credentials: null);
        var answer = stranger.Ask("Signup", new { Name = "Arash" });
        return new Credentials((string)answer["Id"]!, (string)answer["PublicId"]!, (string)answer["AuthCode"]!);
    }

    private void Sit(DateTimeOffset at, bool isFirst)
    {
        time.Advance(at - time.GetUtcNow());
        server.TickLobby();
        client.Reconnect();
        client.Ask("Login");
        var end = time.GetUtcNow().AddMinutes(habit.Minutes);
        if (ledger is { Day: 0, Minutes: 0 })
            Learn();
        else
            lobby.Visit();

        var cup = isFirst && (habit.Minutes > 15 || ledger.Day % DaysBetweenCups == 0);
        for (var (last, events) = (time.GetUtcNow(), 0); time.GetUtcNow() < end;)
        {
            var player = Stored;
            var kind = cup && MayFightInCup(player) ? "cup" : events < EventBattles && HasEventSlot() ? "event" : "ladder";
            events += kind == "event" ? 1 : 0;
            Fight(kind);
            time.Advance(Break);
            lobby.Glance();
            ledger.Minutes += (time.GetUtcNow() - last).TotalMinutes;
            last = time.GetUtcNow();
        }

        lobby.Visit();
    }

    /// <summary>The battles of the tutorial whose end the client reports itself.</summary>
    private void Learn()
    {
        time.Advance(Lessons);
        ledger.Minutes += Lessons.TotalMinutes;
        client.Ask("Rename", new { Name = "Arash" });
        client.Ask("DoneTutorialTask", new { TaskName = "BattleTwo" });
    }

    private bool HasEventSlot() => client.Ask("GetCalendarEvent")["FreeSlots"] is { } slots && (int)slots > 0;

    /// <summary>He joins a round that has most of its time before it, and fights in it while he has hearts.</summary>
    private bool MayFightInCup(Player player)
    {
        var round = server.RoundOf("quick");
        if (player.Unlocked.Contains(EventType.Tournament) && server.ReadRound(round, client.Id) == null
            && time.GetUtcNow().Minute % RoundMinutes < RoundMinutes - CupMinutes)
            client.Ask("JoinTournament", new { TournamentId = round, MarketPlace = 0, UseGem = false });
        return server.ReadRound(round, client.Id) is { Hearts: > 0 };
    }

    private void Fight(string kind)
    {
        var before = Stored;
        var heroId = ChooseHero(before, kind);
        client.Ask("ChangeHero", new { HeroId = heroId, SkinId = 0 });

        var rotating = kind == "ladder" && battles % 2 == 1;
        var tournament = kind == "cup" ? server.RoundOf("quick") : "";
        JsonNode Search(bool isFirst) => client.Ask("FindMatch", new
        {
            FirstRequest = isFirst, Default = !rotating, TournamentId = tournament, IsCalendarEventMatch = kind == "event",
        });
        var answer = Search(isFirst: true);
        while (answer["Game"] is null)
        {
            time.Advance(TimeSpan.FromSeconds(1));
            answer = Search(isFirst: false);
            if (answer["Error"] is not null)
                return;
        }

        var outcome = new Duel(server, time).Play(client.Id, answer, habit.Skill);
        server.TickLobby();
        if (Stored.Tutorials is { GiftId: null } lessons && !lessons.IsPending(Server.Tutorials.TutorialTask.BattleFour))
        {
            client.Ask("DoneTutorialTask", new { TaskName = "TutorialReward" });
            lobby.Visit();
        }

        Note(kind, before, outcome);
    }

    /// <summary>A quest's hero for a quest that is still open, or else his best.</summary>
    private int ChooseHero(Player player, string kind)
    {
        var best = player.Heroes.MaxBy(hero => CostTable.Merit(hero.Value)).Key;
        var wanted = player.Quests.Find(quest => quest.HeroId != 0 && quest.Value < quest.Goal)?.HeroId;
        return kind == "ladder" && battles % 3 == 2 ? wanted ?? best : best;
    }
}
