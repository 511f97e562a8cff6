using Roriv.Game.Battle;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The two ends of a battle: the search before it, and the result pages after it.</summary>
internal sealed class ResultStops : IStops
{
    private static readonly PlayerRewards Plenty = new()
    {
        TrophyPrevious = 20,
        TrophyNew = 30,
        MvpTrophy = 2,
        PassTokens = 60,
        Chest = (int)ChestType.BigBox,
        Quests =
        [
            new(Goal: 40000, (int)QuestGoalType.Damage, 0, GameMode.KillPoint, Value: 21500, PassToken: 50, PreviousValue: 9000),
            new(Goal: 2, (int)QuestGoalType.Win, HeroId: 1, GameMode.None, Value: 2, PassToken: 50, PreviousValue: 1),
            new(Goal: 120, (int)QuestGoalType.Kill, HeroId: 0, GameMode.None, Value: 6, PassToken: 200, PreviousValue: 0),
        ],
    };

    private static readonly MadeUpResult Victory = new(GameMode.KillPoint, Place: 1) { Rewards = Plenty, IsMvp = true };
    private static readonly MadeUpResult Fifth =
        new(GameMode.Hunt, Place: 5) { Rewards = new() { TrophyPrevious = 30, TrophyNew = 26 } };

    private static readonly MadeUpResult Tournament = new(GameMode.Hunt, Place: 2)
    {
        Rewards = new()
        {
            PassTokens = 10,
            Tournament = new(Points: 6, Attempt: 2, "", "cup", SecondsLeft: 9000,
                """{"EN":"Nowruz Cup","FA":"جام نوروز","TR":"Nevruz Kupası"}"""),
        },
    };

    public IEnumerable<Stop> Stops =>
    [
        new("match-search", setup => Search(setup, GameMode.Hunt)),
        new("match-found", setup => Search(setup, GameMode.KillPoint).WaitForText("100%")),
        new("match-spectate", setup => Playtest.InLobby(setup).Open(nameof(MonitoringPanel))),
        new("match-result-victory", setup => Result(setup, Victory)) { SettleSeconds = 2.5f },
        new("match-result-hunt", setup => Result(setup, Fifth).Wait(2).Click("Row 0/HeroPowerController")),
        new("match-rewards-victory", setup => Rewards(setup, Victory)),
        new("match-rewards-party", Rematch),
        new("match-rewards-defeat", setup => Rewards(setup, Fifth)),
        new("match-rewards-tournament", setup => Rewards(setup, Tournament)) { SettleSeconds = 2 },
    ];

    private static Playtest Search(Setup setup, GameMode mode)
    {
        var game = Playtest.InLobby(setup with { StartAs = Server.StartAs.Veteran });
        game.Server.Settings.StableMode = mode;
        game.Server.Settings.RotatingModes = [mode];
        MatchMake.Instance.SetState(true);
        return game;
    }

    private static Playtest Result(Setup setup, MadeUpResult result) => result.ShowIn(Playtest.InLobby(setup));

    private static Playtest Rematch(Setup setup)
    {
        var game = Playtest.InLobby(setup);
        game.Wires.Lose("EndTeamupMatch");
        Data.Instance.STeamUp.Team = new() { TeamPlayers = [new() { Id = game.PlayerId }, new() { Id = "player-1" }] };
        (Victory with { InParty = true }).ShowIn(game).Click("Next").WaitUntil(() => game.CanClick("PlayAgain"));
        SocketIOController.Instance.GetSignalComplete!(new TeammateChangedReadySignal { PlayerId = "player-1", IsReady = true });
        return game;
    }

    private static Playtest Rewards(Setup setup, MadeUpResult result)
    {
        var game = Result(setup, result).Click("Next");
        return game.WaitUntil(() => game.CanClick("Exit"));
    }
}
