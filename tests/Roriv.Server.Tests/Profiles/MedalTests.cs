/*
 * Checks that profile, medal and report requests refuse what the player has not earned and record
 * what he has. xUnit builds a new instance of the class for each test case, so each case talks to
 * its own TestServer, which Dispose shuts down afterwards. A test sets up a player, sends requests
 * through the client, and then compares the answers with the stored state or the server's log.
 */
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Profiles;

public sealed class MedalTests : IDisposable
{
    private readonly TestServer server = new();

    /// <summary>For a player who has reached two levels of "Win" and one of "MVP", and wears the first of "MVP".</summary>
    public static TheoryData<string, object, string> Unrewarded => new()
    {
        { "ClaimAchievement", Claim("Win", 2), "invalid" },
        { "ClaimAchievement", Claim("Win", 0), "invalid" },
        { "ClaimAchievement", Claim("MVP", 2), "invalid" },
        { "ClaimAchievement", Claim("HeroWin_99", 1), "invalid" },
        { "ClaimAchievement", Claim("MVP", 1), "already claimed" },
        { "SetProfileMedal", new { AchievementId = "Win", MedalIndex = 1 }, "invalid" },
        { "SetProfileMedal", new { AchievementId = "MVP", MedalIndex = 1 }, "invalid" },
        { "SetProfileMedal", new { AchievementId = "", MedalIndex = 3 }, "invalid" },
        { "SetProfileHero", new { HeroId = 2, SkinId = 0 }, "invalid" },
        { "SetProfileHero", new { HeroId = 1, SkinId = 1 }, "invalid" },
    };

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The payloads are anonymous objects, which the test runner cannot serialise, so the rows are
    /// expanded when the test runs and not at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(Unrewarded), DisableDiscoveryEnumeration = true)]
    public void What_is_not_earned_changes_nothing_and_is_answered_in_full(string request, object payload, string status)
    {
        // The rows rely on these numbers. MVP level 1 counts as claimed and sits in slot 0, which
        // is why claiming it again gives "already claimed" and wearing it in slot 1 as well is
        // invalid. No level of "Win" has been claimed, so level 2 is refused although it has been
        // reached, and the medal cannot be worn.
        var client = server.NewPlayer(player =>
        {
            (player.Record.Wins, player.Record.Mvps) = (30, 5);
            (player.Profile.Medals["MVP"], player.Profile.MedalDeck[0]) = (1, "MVP");
        });
        // Taken after the setup, so that a difference found later can come from the request alone.
        string before = client.Snapshot();

        var answer = client.Ask(request, payload);

        Assert.Equal((status, before), (answer["Status"]!.ToString(), client.Snapshot()));
        // Reflection lists the payload's own fields. Even a refusal must repeat each of them with
        // a value, and a refused claim must also carry the reward and balance fields checked
        // below.
        Assert.All(payload.GetType().GetProperties(), key => Assert.NotNull(answer[key.Name]));
        if (request == "ClaimAchievement")
            Assert.All(["Reward", "Gold", "Gem", "RewardToken", "Cash"], key => Assert.NotNull(answer[key]));
    }

    [Fact]
    public void Battles_count_towards_streaks_modes_and_the_hero_s_medal()
    {
        var client = server.NewPlayer();
        // The first three wins make the highest streak of 3. The 0 and the 2 each break a streak,
        // so the last win leaves a current streak of 1. The wins add up to 5.
        foreach (int place in new[] { 1, 1, 1, 0, 1, 2, 1 })
            server.Fight(client, GameMode.Fuse, place);

        var profile = client.Ask("GetProfile");

        Assert.Equal((3, 1), ((int)profile["HighestWinStreak"]!, (int)profile["WinStreak"]!));
        Assert.Equal((5, 0), ((int)profile["Modes"]!["Fuse"]!["Win"]!, (int)profile["AchievementsValue"]!["Win"]!["Level"]!));
        // C# evaluates arguments from left to right, so the stored gold is read before the claim
        // pays its 100. With the two swapped, the expected value would already contain the reward.
        Assert.Equal(client.Stored.Gold + 100, (int)client.Ask("ClaimAchievement", Claim("HeroWin_1", 1))["Gold"]!);
    }

    [Theory]
    [InlineData("AI#12", false)]
    [InlineData("AI#13", true)]
    [InlineData("nobody", true)]
    public void A_hidden_or_unknown_profile_tells_nothing(string id, bool isHidden)
    {
        var answer = server.NewPlayer().Ask("GetOtherPlayerProfile", new { PlayerId = id }).AsObject();

        // The two keys exclude each other: a hidden or unknown profile has "Visibility" and no
        // "MetaData", a visible one the reverse. An unknown id thus looks the same as a hidden
        // profile here.
        Assert.Equal((isHidden, !isHidden), (answer.ContainsKey("Visibility"), answer.ContainsKey("MetaData")));
    }

    [Fact]
    public void Reports_of_nobody_or_for_no_known_reason_stay_out_of_the_log()
    {
        var client = server.NewPlayer();
        client.Send("ReportPlayer", new { PlayerId = "nobody", Violation = "Cheat", Content = "" });
        // The player exists this time, but the violation is not a known one. Its line break would
        // start a new line in the log if the text were written as sent.
        client.Send("ReportPlayer", new { PlayerId = "AI#1", Violation = "Cheat\nforged", Content = "" });

        Assert.DoesNotContain(server.Log, line => line.Contains("Report by"));
    }

    [Fact]
    public void A_clan_can_be_reported_from_its_board()
    {
        var client = server.NewPlayer();
        // Takes the first clan of the board, so the server must list at least one clan even for a
        // new player.
        string id = (string)client.Ask("GetClanLeaderboard")["Leaderboard"]![0]!["Id"]!;

        client.Ask("ReportPlayer", new { PlayerId = id, Violation = "InvalidName", Content = "" });

        Assert.Contains(server.Log, line => line.Contains($"of clan {id}: InvalidName"));
    }

    private static object Claim(string id, int level) => new { AchievementId = id, AchievementLevel = level, MedalIndex = -1 };
}
