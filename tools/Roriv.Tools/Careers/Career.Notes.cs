using Roriv.Server.Battles;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

// What is written down of his battles and days.
internal sealed partial class Career
{
    private const int TopLevel = 12;

    private readonly CostTable costs = new();

    public List<string> Battles { get; } = ["day,minute,mode,kind,trophies,hero,level,weapon,place,won,seconds"];

    public List<string> Days { get; } =
    [
        "day,minutes,battles,wins,trophies,highest,heroes,level,weapon,topped,gold,gems,tokens,credits,chests,tier,"
        + "gold_in,gems_in,gold_wanted,news",
    ];

    /// <summary>How far he has come, in one line.</summary>
    public string Summary => Stored is var player
        ? $"{habit.Name}: {player.Record.Wins} of {Battles.Count - 1} battles won, {player.Road.Highest} trophies at best, "
            + $"{player.Heroes.Count} heroes, {player.Gold} gold and {player.Gems} gems left"
        : "";

    private void Note(string kind, Player before, BattleOutcome outcome)
    {
        var seat = outcome.Seats.First(seat => !seat.Seat.IsBot);
        var won = Stored.Record.Wins > before.Record.Wins ? 1 : 0;
        (battles, wins) = (battles + 1, wins + won);
        Battles.Add(string.Join(',', ledger.Day + 1, $"{ledger.Minutes:0.0}", ModeRules.PlayedAs(outcome.Setup.Mode), kind,
            before.Trophies, seat.Seat.HeroId, seat.Seat.HeroLevel, seat.Seat.ItemLevels["MainWeapon"],
            outcome.PlaceOf(seat), won, $"{outcome.Duration.TotalSeconds:0}"));
    }

    private void NoteDay(int newsBefore)
    {
        var player = Stored;
        var best = player.Heroes.Values.MaxBy(CostTable.Merit)!;
        var (gold, gems) = ledger.TakeIncome();
        Days.Add(string.Join(',', ledger.Day + 1, $"{ledger.Minutes:0}", battles, wins, player.Trophies, player.Road.Highest,
            player.Heroes.Count, best.Level, best.Items["MainWeapon"].Level,
            player.Heroes.Values.Count(hero => hero.Level == TopLevel),
            player.Gold, player.Gems, player.RewardTokens, player.Cash, player.Chests.Waiting.Count, player.Pass.Tier,
            gold, gems, costs.GoldWanted(player), ledger.News.Count - newsBefore));
    }
}
