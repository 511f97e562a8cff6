using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Game.Messages;
using Roriv.Rules.Modes;
using Roriv.Server.Battles;
using Roriv.Server.Catalogues;

namespace Roriv.Playtesting;

// The inbox and the logs.
public sealed partial class Playtest
{
    public Playtest OpenInbox() => Click("Drawer").Click("InboxButton").WaitForPage("Inbox").Wait(0.5f);

    public Playtest OpenLog() => Click("Drawer").Click("LogButton").WaitForPage("Log").Wait(0.5f);

    /// <summary>Has the server settle a battle against residents that was never fought. The client hears nothing of it.</summary>
    /// <param name="place">The player's rank in Hunt; else 0 for a draw, 1 for a win and 2 for a loss.</param>
    public Playtest SettleBattle(GameMode mode, int place, bool deserted = false)
    {
        var rules = ModeRules.Of(mode);
        int[] places = rules.IsFreeForAll
            ? [place, .. Enumerable.Range(1, rules.Teams).Where(rank => rank != place)]
            : [place, place == 0 ? 0 : 3 - place];
        var seats = Enumerable.Range(0, rules.Players).Select(i =>
        {
            var seat = new Seat("", Team: i / rules.TeamSize, HeroId: 1 + (i * 3 + (int)mode) % 10);
            seat = i == 0 ? seat with { Key = new(PlayerId, "game") } : seat with { PlayerId = $"AI#{i + (int)mode * 6}" };
            var points = rules.RequirePoint - Math.Max(0, places[seat.Team] - 1);
            return new SeatOutcome((byte)(i + 1), seat, places[seat.Team], points, 0, 0, 0, 0, 0, deserted && i == 0);
        }).ToList();
        var mvp = seats.Find(seat => seat.Won) ?? seats[^1];
        Server.Settle(new(new(mode, seats.ConvertAll(seat => seat.Seat)), seats, mvp.Pid, TimeSpan.FromSeconds(157)));
        return this;
    }

    /// <summary>From now on the client is sent the battle log as it is now, with this change.</summary>
    public Playtest RewriteBattleLog(Action<JsonArray> change)
    {
        SocketIOController.Instance.GetBattleLogs();
        var log = JsonObject.Create(Wait(0.5f).Wires.Answers.Last(answer => answer.Name == "GetBattleLogsComplete").Payload)!;
        change(log["Battles"]!.AsArray());
        Wires.Answer("GetBattleLogs", log.ToJsonString());
        return this;
    }

    /// <summary>Makes the battles that are logged so far look as if they had been fought in this tournament.</summary>
    public Playtest LogBattlesInTournament(string id, Localized name)
    {
        Wires.Answer("GetTournamentInfo", JsonSerializer.Serialize(new { TournamentId = id, Name = name }));
        return RewriteBattleLog(battles => battles.ToList().ForEach(battle => battle!["Teams"]!["0"]![0]!["TournamentId"] = id));
    }
}
