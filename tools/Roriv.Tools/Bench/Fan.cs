using System.Diagnostics;
using System.Text;
using System.Text.Json.Nodes;
using Roriv.Rules.Signalling;
using Roriv.Server.Accounts;

namespace Roriv.Tools.Bench;

/// <summary>
/// One of the crowd. He fights one battle after the other, and meanwhile chats with his clan and looks through the lobby's lists.
/// </summary>
/// <param name="number">Keeps him out of step with the others.</param>
/// <param name="noteGap">Gets the milliseconds from one snapshot of his battle to the next.</param>
/// <param name="noteAnswer">Gets the milliseconds that the server took for an answer.</param>
internal sealed class Fan(int port, Credentials credentials, int number, Action<double> noteGap, Action<double> noteAnswer)
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(1);

    private EventLine line = null!;

    public static IReadOnlyList<string> Looks { get; } =
    [
        .. new[]
        {
            "GetLeaderBoard", "GetFriendsList", "GetShop", "GetSuggestedClans", "GetFriendsOnlineStatus", "GetWeeklyLeaderBoard",
            "GetFriendsChatNotifications", "GetClanLeaderboard", "GetProfile", "CheckSignal",
        }.Select(name => EventLine.Frame(name)),
    ];

    public async Task PlayAsync(CancellationToken leaving)
    {
        using (line = new EventLine(Heed))
        {
            await line.OpenAsync(port, credentials.Query);
            await line.AskAsync(EventLine.Frame("Login"));
            await Task.WhenAll(FightAsync(leaving), GossipAsync(leaving));
        }
    }

    private static string ClanLine(string text) =>
        EventLine.Frame("SendClanMessage", new { Type = 0, Message = Convert.ToBase64String(Encoding.UTF8.GetBytes(text)) });

    private async Task FightAsync(CancellationToken leaving)
    {
        for (var isFirst = true; !leaving.IsCancellationRequested; isFirst = false)
        {
            var request = new { FirstRequest = isFirst, Default = true, TournamentId = "", IsCalendarEventMatch = false };
            var answer = JsonNode.Parse(await line.AskAsync(EventLine.Frame("FindMatch", request)))!;
            await Task.Delay(Pause);
            if (answer[1]!["Game"] is not { } game)
                continue;

            var (battlePort, gameId) = ((int)answer[1]!["Server"]!["Port"]!, (string)game["GameId"]!);
            var battle = new BattleClient(battlePort, credentials.PlayerId, gameId, noteGap);
            await Task.Factory.StartNew(() => battle.Play(leaving), TaskCreationOptions.LongRunning);
        }
    }

    private async Task GossipAsync(CancellationToken leaving)
    {
        for (var turn = number; !leaving.IsCancellationRequested; turn++)
        {
            var start = Stopwatch.GetTimestamp();
            await line.AskAsync(Looks.ElementAtOrDefault(turn % (Looks.Count + 1)) ?? ClanLine($"{number} is at {turn}"));
            noteAnswer(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            await Task.Delay(Pause);
        }
    }

    /// <summary>Does as the lobby does.</summary>
    private void Heed(string news)
    {
        var signal = JsonNode.Parse(news)![1]!;
        _ = line.SendAsync(EventLine.Frame("AckSignal", new { Id = (string)signal["Id"]! }));
        if ((int)signal["Signal"]!["Type"]! == (int)SignalType.ClanChanged)
            _ = line.SendAsync(EventLine.Frame("GetClan"));
    }
}
