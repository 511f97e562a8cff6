using Roriv.Game.Battle;
using Roriv.Game.Clans;

namespace Roriv.Tools.Soak;

// What several players on one server must see alike.
internal static partial class Audit
{
    /// <param name="others">Players who are in their lobbies too.</param>
    public static void CheckCompany(Playtest game, IReadOnlyList<string> others)
    {
        var away = Data.Instance.SFriends.FriendsList.Friends
            .Find(friend => others.Contains(friend.Id) && friend.OnlineState is not { IsOnline: true, IsInMenu: true });
        if (away?.OnlineState is { } state)
            throw game.Failure($"{away.FriendMetaData.Name} is in the lobby, but shown as {state.Status} in {state.Place}.");
        Compare(game, "clan's members",
            ClanManager.Clan?.Members.Select(member => $"{member.Id} in role {member.RoleID}").Order(),
            game.Clan?.Roles.Select(member => $"{member.Key} in role {member.Value}").Order());
        Compare(game, "clan's chat",
            ClanManager.Clan is null ? null : Data.Instance.SClan.ClanMessages.Messages
                .Where(line => line.MessageId > 0).OrderBy(line => line.MessageId).Select(line => line.Content),
            game.Clan?.Lines);
    }

    /// <summary>Whoever looks at a battle's result must see the server's.</summary>
    public static void CheckResult(Playtest game)
    {
        if (game.TopPage != GameResultManager.PageName || game.Server.Battles.Running.LastOrDefault(
                battle => battle.Setup.Seats.Any(seat => seat.Key?.PlayerId == game.PlayerId)) is not { Outcome: { } outcome })
            return;
        Compare(game, "battle's result",
            Data.Instance.SGameResult.gameResult.resultPlayers
                .Select(one => $"{one.pid}: {one.place}, {one.killCount}:{one.deathCount}"),
            outcome.Seats.Select(seat => $"{seat.Pid}: {outcome.PlaceOf(seat)}, {seat.Kills}:{seat.Deaths}"));
    }

    private static void Compare(Playtest game, string what, IEnumerable<string>? believed, IEnumerable<string>? stored)
    {
        var (onScreen, onServer) = (string.Join(" | ", believed ?? []), string.Join(" | ", stored ?? []));
        if (onScreen != onServer)
            throw game.Failure($"The client's {what} [{onScreen}] differs from the server's [{onServer}].");
    }
}
