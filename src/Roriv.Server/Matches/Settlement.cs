using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Chests;
using Roriv.Server.Pass;
using Roriv.Server.PiggyBank;
using Roriv.Server.Storage;
using Roriv.Server.Trophies;

namespace Roriv.Server.Matches;

/// <summary>Turns the end of a battle into trophies, tokens, quest progress, a chest and the piggy bank's gain.</summary>
internal sealed class Settlement(
    TrophyRules rules, TrophyRoad road, BattlePass pass, BattleChests chests, PiggyBanks piggyBanks, Action<string> log)
{
    private const int Draw = 0, Loss = 2;

    public Dictionary<byte, PlayerRewards> Settle(BattleOutcome outcome, Store store, DateTimeOffset now)
    {
        Dictionary<byte, PlayerRewards> rewards = [];
        foreach (var seat in outcome.Seats)
        {
            if (seat.Seat.Key == null || store.Find(seat.Seat.Key.PlayerId) is not { } player)
                continue;

            var earned = rewards[seat.Pid] = Settle(outcome, seat, player, now);
            log($"Result of {outcome.Setup.Mode} for {player.PublicId}: place {seat.Place}, "
                + $"trophies {earned.TrophyPrevious} to {earned.TrophyNew}, "
                + $"{seat.Activity.Steps} steps, {seat.Activity.Shots} shots");
        }

        return rewards;
    }

    private PlayerRewards Settle(BattleOutcome outcome, SeatOutcome seat, Player player, DateTimeOffset now)
    {
        var mode = ModeRules.Of(outcome.Setup.Mode);

        // Who walks away takes the last place, whatever the bot in his seat made of it.
        int place = !seat.Deserted ? seat.Place : mode.IsFreeForAll ? mode.Teams : Loss;
        bool victory = mode.IsFreeForAll ? place <= mode.Teams / 2 : place == 1;
        bool isMvp = seat.Pid == outcome.MvpPid && !seat.Deserted;
        int bonus = isMvp ? rules.MvpBonus : 0;
        int before = player.Trophies;
        int highestBefore = player.Road.Highest;

        road.AfterBattle(player, seat.Seat.HeroId, mode.IsFreeForAll ? rules.ByRank[place - 1] : rules.ByResult[place], bonus);
        Count(player, victory, isDraw: place == Draw, isMvp, seat.Kills);
        var rewards = new PlayerRewards
        {
            TrophyPrevious = (uint)before,
            TrophyNew = (uint)player.Trophies,
            ArenaPrevious = (uint)rules.ArenaOf(before),
            ArenaNew = (uint)rules.ArenaOf(player.Trophies),
            HighestArenaPrevious = (uint)rules.ArenaOf(highestBefore),
            MvpTrophy = (uint)bonus,
        };
        if (seat.Deserted)
            return rewards;

        var quests = Quests.AfterBattle(player, mode.Mode, seat, victory);
        int questTokens = quests.Where(quest => quest.Value == quest.Goal).Sum(quest => quest.PassToken);
        piggyBanks.AfterBattle(player, victory, now);
        return rewards with
        {
            Quests = quests,
            PassTokens = (uint)pass.AfterBattle(player, victory, questTokens, now),
            Chest = (int?)chests.AfterBattle(player, victory) ?? -1,
        };
    }

    private static void Count(Player player, bool victory, bool isDraw, bool isMvp, int kills)
    {
        player.Record.Wins += victory ? 1 : 0;
        player.Record.Draws += isDraw ? 1 : 0;
        player.Record.Losses += victory || isDraw ? 0 : 1;
        player.Record.Mvps += isMvp ? 1 : 0;
        player.Record.Kills += kills;
    }
}
