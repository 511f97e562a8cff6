/*
 * Shows the result pages for an invented battle, so that rare outcomes can be seen without playing
 * one. ShowIn loads a bare scene and presents a summary, which Summarise builds from the mode's
 * rules and also writes into the shared battle data. The player is always participant 0 in team 0
 * with hero 1.
 */
using Roriv.Game.Battle;
using Roriv.Game.Figures;
using Roriv.Game.Figures.Menu;
using Roriv.Game.Framework.Pages;
using Roriv.Game.Session;
using Roriv.Game.Session.Catalogues;
using Roriv.Game.Session.Models;
using Roriv.Rules.Modes;
using Roriv.Rules.Results;
using MatchMake = Roriv.Game.Session.Models.MatchMake;

namespace Roriv.Playtesting;

/// <summary>The end of a battle that was never fought, for results that real battles seldom give.</summary>
/// <param name="Place">The player's rank in Hunt; else 0 for a draw, 1 for a win and 2 for a loss.</param>
public sealed record MadeUpResult(GameMode Mode, byte Place)
{
    /// <summary>
    /// Names are taken by pid, so a mode with more than six players would fail on the index.
    /// </summary>
    private static readonly string[] Names = ["Arash", "Mina", "کاوه", "Roya the Fearless", "Deniz", "Nima"];

    public PlayerRewards Rewards { get; init; } = new() { TrophyPrevious = 20, TrophyNew = 28, PassTokens = 20 };
    public bool IsMvp { get; init; }

    /// <summary>The player came with the second participant, whose id is <see cref="SecondId"/>.</summary>
    public bool InParty { get; init; }

    public string SecondId { get; init; } = "player-1";

    /// <summary>Leaves the lobby for a scene of nothing but the result pages.</summary>
    public Playtest ShowIn(Playtest game)
    {
        var page = new GameResultManager();
        Stage.Define("Result", () => [new PageManager().Holding(page, new GameAchievementManager(), new PhysicalBack())]);
        Stage.Load("Result");
        game.WaitForScene("Result").Wait(0.1f);
        page.Present(Summarise(game.PlayerId));
        return game.WaitForPage("GameResult");
    }

    private BattleSummary Summarise(string playerId)
    {
        var rules = ModeRules.Of(Mode);
        var players = Enumerable.Range(0, rules.Players).Select(pid => Participant(pid, playerId)).ToList();
        var store = Data.Instance.SBattleData;
        (store.myPid, store.myTeamid, store.myHeroId) = (0, 0, 1);
        // Players are cut into teams in pid order: with teams of three, pids 0 to 2 form team 0
        // and 3 to 5 form team 1.
        store.matchMake = new MatchMake
        {
            mode = Mode,
            hasTeam = InParty,
            teams = [.. players.Chunk(rules.TeamSize).Select((team, id) => new Team { teamid = (byte)id, players = [.. team] })],
        };

        var frame = new ResultFrame { mode = Mode, mvpPid = (byte)(IsMvp ? 0 : 4) };
        // Only the player's own entry is given here, and the summary reads it back below as the
        // first player of the first team.
        frame.teams.Add(new TeamResult { players = [new PlayerResult { place = Place, rewards = Rewards }] });
        frame.resultPlayers.AddRange(players.Select(player => new ResultPlayers
        {
            pid = player.pid,
            killCount = (ushort)(6 - player.pid),
            deathCount = player.pid,
            place = (byte)PlaceOf(player.pid, rules),
        }));
        var result = GameResult.From(frame, myPid: 0);
        return new BattleSummary(
            store.matchMake, result, result.Teams[0].players[0], VisualDataBattle.Instance.BattleModeData.Of(Mode),
            players.ToDictionary(player => player.pid, player => new MenuHeroAsset(Cast.Hero(player.heroId)!, skinId: 0)));
    }

    private int PlaceOf(int pid, ModeRules rules)
    {
        // The others fill the ranks around the player. With Place 3, pids 1 and 2 keep ranks 1 and
        // 2, while pid 3 moves to 4 and pid 4 to 5, so no rank occurs twice.
        if (rules.IsFreeForAll)
            return pid == 0 ? Place : pid < Place ? pid : pid + 1;
        // A draw gives 0 to both sides. Otherwise opponents get the opposite: 3 - 1 = 2 when the
        // player wins, and 3 - 2 = 1 when he loses.
        return pid < rules.TeamSize || Place == 0 ? Place : 3 - Place;
    }

    private MatchMakePlayer Participant(int pid, string ownId) => new()
    {
        pid = (byte)pid,
        playerId = pid switch { 0 => ownId, 1 => SecondId, _ => $"player-{pid}" },
        playerMetaData = new(Names[pid], "", [], pid % 2 == 0 ? new() { Id = "1", Name = "Persian Lions" } : null),
        heroId = pid + 1,
        heroLevel = 12 - pid,
        itemLevels = new() { ["MainWeapon"] = 7, ["UltimateWeapon"] = 5, ["4"] = 2, ["7"] = 1 },
    };
}
