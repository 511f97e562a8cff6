using Roriv.Game.Rewards;
using Roriv.Game.Social.Leaderboards.Rows;
using Roriv.Game.Unused;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The leaderboards, the pieces that they lend to clans and tournaments, and the referral pages.</summary>
internal sealed class BoardStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("board-trophies", setup => Playtest.InLobby(setup).OpenBoard()),
        new("board-trophies-listed", setup => Playtest.InLobby(setup).PlaceOnTrophyBoard(57).OpenBoard().ScrollBoardTo(57)),
        new("board-bubble", setup => Playtest.InLobby(setup).OpenBoard().Click("Place 4").Wait(0.5f)),
        new("board-weekly", setup => Playtest.InLobby(setup).SettleBattle(GameMode.Fuse, place: 2)
            .OpenBoard("WeeklyLeaderBoard")),
        new("board-clans", setup => Playtest.InLobby(setup).InventClanBoard(ownRank: 20).OpenBoard("ClanLeaderBoard")),
        new("board-clans-empty", Empty),
        new("board-recycled", Recycled),
        new("board-members-and-prizes", MembersAndPrizes),
        new("referral", setup => Playtest.InLobby(setup with { StartAs = Server.StartAs.Veteran }).OpenReferrals()),
        new("referral-empty", setup => Playtest.InLobby(setup).OpenReferrals()),
        new("referral-code", setup => Playtest.InLobby(setup).OpenReferrals().Click("SetInviter").Wait(0.5f)),
        new("referral-follow", setup => Playtest.InLobby(setup).Open("InstagramPopUp", new CallBacks())),
    ];

    private static Playtest Empty(Setup setup)
    {
        var game = Playtest.InLobby(setup);
        game.Wires.Answer("GetClanLeaderboard", """{"Status":"ok","Leaderboard":[],"ClanRank":0,"RemainingTime":500000}""");
        return game.OpenBoard("ClanLeaderBoard");
    }

    private static Playtest Recycled(Setup setup)
    {
        var game = Playtest.InLobby(setup);
        game.Show(new LeaderBoardTestCode()).Show();
        return game.Wait(0.2f).Wheel("Recycled", -12).Wait(1);
    }

    private static Playtest MembersAndPrizes(Setup setup)
    {
        var game = Playtest.InLobby(setup);
        var members = Data.Instance.SLeaderBoard.WeeklyLeaderBoard.TopNodes.Take(5).Select((entry, i) =>
            new ClanMembersLeaderBoardItem().Set(row => row.Init(new()
            {
                PlayerMetaData = entry.PlayerMetaData,
                Score = 3000 - 400 * i,
                rank = i + 1,
                isMe = i == 3,
                Role = Math.Max(1, 4 - i),
            })));
        TournamentResourceRewardBase[] prizes =
        [
            new TournamentResourceChest { chestType = ChestType.BigBox, count = 3 },
            new TournamentResourceCurrencyReward { currencyType = RewardsType.Gem, count = 250 },
            new TournamentResourceCurrencyReward { currencyType = RewardsType.Gold, count = 9000 },
        ];
        var icons = prizes.Select(prize =>
            new RewardIconSetter(160, Axes.Y) { hasChestNameText = true, hasResourceNameText = true }
                .Set(icon => icon.Init(prize)));
        game.Show(Group(Kit.Backdrop(), Column(gap: 10, [.. members, Row(gap: 80, icons)]).Wide(1100)).Fill());
        return game.Wait(0.5f);
    }
}
