using System.Text.Json;

namespace Roriv.Playtesting;

// The leaderboards and referrals.
public sealed partial class Playtest
{
    public Playtest OpenBoard(string? tab = null)
    {
        Click("LeaderBoardButton").WaitForPage("LeaderBoard").Wait(0.5f);
        return tab is null ? this : Click(tab).Wait(0.5f);
    }

    public Playtest OpenReferrals() => Click("Drawer").Click("ReferralFriendsButton").WaitForPage("ReferralFriends").Wait(0.5f);

    public Playtest ScrollBoardTo(int place)
    {
        var board = Find($"Place {place}").GetInParent<ScrollView>()!;
        board.Offset = board.OffsetOf(Find($"Place {place}"));
        return Wait(0.2f);
    }

    /// <summary>The invite code of the resident with this rank among the residents.</summary>
    public string ResidentCode(int rank) => Server.ResidentsByTrophies[rank - 1].PublicId;

    /// <summary>Gives the player just the trophies for this place, and starts the game anew.</summary>
    public Playtest PlaceOnTrophyBoard(int place)
    {
        var trophies = Server.ResidentsByTrophies[place - 1].Trophies;
        Server.Edit(PlayerId, player => player.Trophies = trophies);
        return Restart().WaitForLobby();
    }

    /// <summary>From now on the client is sent thirty made-up clans, and more past winners than the podium holds.</summary>
    public Playtest InventClanBoard(int ownRank)
    {
        string[] names = ["Simurgh", "Night Owls", "شیران پارس", "Alborz", "Kartallar", "Rose Garden"];
        var clans = Enumerable.Range(0, 30).Select(i => new
        {
            Id = $"clan{i}",
            Score = 48000 - 1500 * i,
            Name = names[i % names.Length],
            Info = new
            {
                Name = names[i % names.Length],
                Description = "",
                MembershipType = "open",
                MinimumScoreRequired = 0,
                IconId = i % 8,
                BannerId = i * 3 % 8,
                LocationId = 0,
                MembersLimit = 20,
            },
        });
        Wires.Answer("GetClanLeaderboard", JsonSerializer.Serialize(
            new { Status = "ok", Leaderboard = clans, ClanRank = ownRank, RemainingTime = 500_000, PrevWinners = clans }));
        return this;
    }
}
