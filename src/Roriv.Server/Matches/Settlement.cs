using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Catalogues;
using Roriv.Server.Chests;
using Roriv.Server.Logs;
using Roriv.Server.Live;
using Roriv.Server.Pass;
using Roriv.Server.PiggyBank;
using Roriv.Server.Storage;
using Roriv.Server.Trophies;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Matches;

/// <summary>Turns the end of a battle into trophies, tokens, quest progress, a chest and the piggy bank's gain.</summary>
internal sealed class Settlement(
    Content content, TrophyRoad road, BattlePass pass, BattleChests chests, PiggyBanks piggyBanks, BattleLog battleLog,
    Pushes pushes, Action<string> log)
{
    private const int Draw = 0;

    private readonly TrophyRules rules = content.Trophies;

    public static bool IsVictory(BattleOutcome outcome, int place) => ModeRules.Of(outcome.Setup.Mode)
        .IsVictory(place, isTournament: outcome.Setup.Context is Occasion { TournamentId: not null });

    public Dictionary<byte, PlayerRewards> Settle(BattleOutcome outcome, Store store, DateTimeOffset now)
    {
        var occasion = outcome.Setup.Context as Occasion;
        Dictionary<byte, PlayerRewards> rewards = [];
        List<SettledSeat> settled = [.. outcome.Seats.Select(seat => Judge(outcome, seat))];
        foreach (var (i, seat) in outcome.Seats.Index())
        {
            if (seat.Seat.Key == null || store.Find(seat.Seat.Key.PlayerId) is not { } player)
                continue;

            var earned = Settle(outcome, settled[i], player, now);
            rewards[seat.Pid] = occasion?.Award(store, player, settled[i], earned, now) ?? earned;
            settled[i] = settled[i] with { Trophies = (int)earned.TrophyNew - (int)earned.TrophyPrevious };
            log($"Result of {outcome.Setup.Mode} for {player.PublicId}: place {seat.Place}, "
                + $"trophies {earned.TrophyPrevious} to {earned.TrophyNew}, "
                + $"{seat.Activity.Steps} steps, {seat.Activity.Shots} shots");

            // He gets no result, and may be back in the lobby with the trophies that he had before.
            if (seat.Deserted)
                pushes.Send(store, seat.Seat.Key.PlayerId, "BattleSettled", new { });
        }

        battleLog.Write(store, outcome, settled, now, occasion?.TournamentId);
        return rewards;
    }

    private static bool IsForTrophies(BattleOutcome outcome) =>
        outcome.Setup.Context is not Occasion { GivesTrophiesAndChest: false };

    /// <summary>A seat's place, and the trophies that the table gives for it.</summary>
    private SettledSeat Judge(BattleOutcome outcome, SeatOutcome seat)
    {
        var mode = ModeRules.Of(outcome.Setup.Mode);
        int place = outcome.PlaceOf(seat);
        int trophies = mode.IsFreeForAll ? rules.ByRank[place - 1] : rules.ByResult[place];
        if (TutorialBattles.TaskOf(outcome.Setup.Mode) != null)
            trophies = IsVictory(outcome, place) ? content.Tutorials.TrophiesPerVictory : 0;
        bool isMvp = seat.Pid == outcome.MvpPid && !seat.Deserted;
        return new SettledSeat(seat, place, isMvp, IsForTrophies(outcome) ? trophies : 0);
    }

    private PlayerRewards Settle(BattleOutcome outcome, SettledSeat judged, Player player, DateTimeOffset now)
    {
        var (seat, place, isMvp, trophies) = judged;
        var mode = ModeRules.Of(outcome.Setup.Mode);
        bool victory = IsVictory(outcome, place);
        var lesson = TutorialBattles.TaskOf(outcome.Setup.Mode);
        int bonus = isMvp && lesson == null && IsForTrophies(outcome) ? rules.MvpBonus : 0;
        int before = player.Trophies;
        int highestBefore = player.Road.Highest;

        road.AfterBattle(player, seat.Seat.HeroId, trophies, bonus);
        Count(player, victory, isDraw: place == Draw, isMvp, seat.Kills);
        player.Record.Desertions += seat.Deserted ? 1 : 0;
        player.Record.CountStreak(victory, seat.Seat.HeroId, mode.Mode);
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
        if (lesson is { } won && victory)
            player.Tutorials.Finish(won);

        var quests = Quests.AfterBattle(player, mode.Mode, seat, victory);
        int questTokens = quests.Where(quest => quest.Value == quest.Goal).Sum(quest => quest.PassToken);
        piggyBanks.AfterBattle(player, victory, now);

        // The lesson about chests follows a victory.
        bool isForChest = (victory || lesson == null) && IsForTrophies(outcome)
            && (outcome.Setup.Context as Occasion)?.ReplacesChest(player, judged, now) != true;
        return rewards with
        {
            Quests = quests,
            PassTokens = (uint)pass.AfterBattle(player, victory, questTokens, now),
            Chest = isForChest ? (int?)chests.AfterBattle(player, victory) ?? -1 : -1,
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
