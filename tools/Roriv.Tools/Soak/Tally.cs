using Roriv.Game.Battle;

namespace Roriv.Tools.Soak;

/// <summary>What a soak has reached, so that it cannot pass by doing nothing.</summary>
internal sealed class Tally(Playtest game)
{
    private readonly HashSet<string> pages = [];
    private readonly SortedSet<string> languages = [];
    private readonly SortedDictionary<GameMode, int> battles = [];
    private readonly HashSet<int> seasons = [];
    private readonly DateTimeOffset start = Clock.UtcNow;
    private int results;
    private int chests;
    private int upgrades;
    private int? levels;
    private string? lastPage;
    private string? lastBattle;

    public Deeds Deeds { get; } = new();
    public TimeSpan Passed => Clock.UtcNow - start;
    public int Restarts { get; set; }
    public int Breaks { get; set; }
    public int Audits { get; set; }

    /// <returns>Whether a page is on screen for the first time.</returns>
    public bool Look()
    {
        var match = Data.Instance.SBattleData.matchMake;
        if (BattleManager.Existing is { isJoinComplete: true } && match.IsFound && match.gameId != lastBattle)
        {
            lastBattle = match.gameId;
            battles[match.mode] = battles.GetValueOrDefault(match.mode) + 1;
        }

        if (Data.Instance.STrophyRoad.receiveData)
            seasons.Add(Data.Instance.STrophyRoad.TrophyRoadData.CurrentSeasonId);
        languages.Add(Strings.Locale.Language);
        if (game.TopPage == lastPage)
            return false;
        lastPage = game.TopPage;
        results += lastPage == "GameAchievement" ? 1 : 0;
        if (lastPage == "UIManager")
            CountProgress(game.Account);
        return lastPage != null && pages.Add(lastPage);
    }

    public override string ToString() =>
        $"{game.Played.TotalMinutes:0.0} minutes, {battles.Values.Sum()} battles "
        + $"({string.Join(", ", battles.Select(mode => $"{mode.Key} {mode.Value}"))}), {results} results, {pages.Count} pages, "
        + $"{chests} chests, {upgrades} upgrades, {Restarts} restarts, {Breaks} breaks, {Audits} audits, "
        + $"over {Passed.Days} days and {seasons.Count} seasons, in {string.Join('/', languages)}";

    private void CountProgress(Server.Accounts.Player account)
    {
        var gained = account.Heroes.Values.Sum(hero => hero.Level - 1 + hero.Items.Values.Sum(item => item.Level - 1));
        levels ??= gained;
        (chests, upgrades) = (account.Chests.Opened, gained - levels.Value);
    }
}
