using System.Text.Json.Nodes;
using Roriv.Server;
using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Tutorials;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

// Which battles he fights, and with whom.
internal sealed partial class Career
{
    private const string Ladder = "ladder", Cup = "cup", Event = "event", CupSeries = "quick";
    private const int EventBattles = 3, DaysBetweenCups = 3, RoundMinutes = 20, CupMinutes = 14;

    private static readonly TimeSpan Break = TimeSpan.FromSeconds(25), SearchPause = TimeSpan.FromSeconds(3);

    private void FightUntil(DateTimeOffset end, bool entersCup)
    {
        for (var events = 0; time.GetUtcNow() < end;)
        {
            var kind = entersCup && MayFightInCup(Stored) ? Cup : events < EventBattles && HasEventSlot() ? Event : Ladder;
            events += kind == Event ? 1 : 0;
            Fight(kind);
            time.Advance(Break);
            lobby.Glance();
        }
    }

    private bool HasEventSlot() => client.Ask("GetCalendarEvent")["FreeSlots"] is { } slots && (int)slots > 0;

    /// <summary>He joins a round that has most of its time before it, and fights in it while he has hearts.</summary>
    private bool MayFightInCup(Player player)
    {
        var round = server.RoundOf(CupSeries);
        if (player.Unlocked.Contains(EventType.Tournament) && server.ReadRound(round, client.Id) == null
            && time.GetUtcNow().Minute % RoundMinutes < RoundMinutes - CupMinutes)
            client.Ask("JoinTournament", new { TournamentId = round, MarketPlace = 0, UseGem = false });
        return server.ReadRound(round, client.Id) is { Hearts: > 0 };
    }

    private void Fight(string kind)
    {
        var before = Stored;
        client.Ask("ChangeHero", new { HeroId = ChooseHero(before, kind), SkinId = 0 });
        if (FindMatch(kind) is not { } invitation)
            return;

        var outcome = duel.Play(client.Id, invitation, Habit.Skill);
        server.TickLobby();
        if (Stored.Tutorials is { GiftId: null } lessons && !lessons.IsPending(TutorialTask.BattleFour))
        {
            client.Ask("DoneTutorialTask", new { TaskName = "TutorialReward" });
            lobby.Visit();
        }

        // Only the first wins a cup's Hunt, but this asks how hard his battles are, so its upper half counts as on the ladder.
        var place = outcome.PlaceOf(outcome.Seats.Single(seat => !seat.Seat.IsBot));
        var isWon = ModeRules.Of(outcome.Setup.Mode).IsVictory(place);
        Fights.Add(new Fight(kind, $"{ModeRules.PlayedAs(outcome.Setup.Mode)}", before.Trophies, isWon));
    }

    /// <summary>Searches until the server seats him. On the ladder he takes the first mode and the changing one in turn.</summary>
    private JsonNode? FindMatch(string kind)
    {
        for (var isFirst = true; ; isFirst = false)
        {
            var answer = client.Ask("FindMatch", new
            {
                FirstRequest = isFirst,
                Default = kind != Ladder || Fights.Count % 2 == 0,
                TournamentId = kind == Cup ? server.RoundOf(CupSeries) : "",
                IsCalendarEventMatch = kind == Event,
            });
            if (answer["Error"] is not null || answer["Game"] is not null)
                return answer["Error"] is null ? answer : null;
            time.Advance(SearchPause);
        }
    }

    /// <summary>In every third battle of the ladder a quest's hero, while one is open, or else his best.</summary>
    private int ChooseHero(Player player, string kind)
    {
        var best = player.Heroes.MaxBy(hero => CostTable.Merit(hero.Value)).Key;
        var wanted = player.Quests.Find(quest => quest.HeroId != 0 && quest.Value < quest.Goal)?.HeroId;
        return kind == Ladder && Fights.Count % 3 == 2 ? wanted ?? best : best;
    }
}
