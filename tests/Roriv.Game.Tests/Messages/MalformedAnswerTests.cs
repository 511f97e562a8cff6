/*
 * Feeds Socket answers with missing, mistyped, duplicate or oversized values and checks how much
 * is lost. The main theory collects error lines while AssertAnswer runs, requires at least one,
 * and then sends a good answer to show that reading goes on. The other two tests cover a broken
 * character inside a text and a subscriber that throws.
 */
namespace Roriv.Game.Tests.Messages;

/// <summary>A bad answer is logged and costs at most itself.</summary>
public sealed class MalformedAnswerTests : ConnectedTest
{
    /// <summary>
    /// Current is empty, which the row using it expects as HasProgress:false. The outer braces are
    /// left out so that the row can append its Quests.
    /// </summary>
    private const string Pass = """
        Current:{}, EndTime:'1-00:00:00', DeluxeToken:9, TotalPassTokenDoubler:8, DailyQuests:{PassToken:5, Count:3},
        PassTokenFiller:{Max:1, Fill:1, Available:1, TimeSpan:'00:00:01'}, NextQuests:{TimeSpan:'', Quests:{}}
        """;

    /// <summary>
    /// Rows with a null expectation lose the whole answer: SelectedHeroId fails as '3' and as 3.5,
    /// and a Gem of 3,000,000,000 exceeds the 2,147,483,647 of a 32-bit integer. In the others only
    /// the bad part is lost. A leaderboard entry without a Score is dropped, but a bad daily quest
    /// keeps its place as a card with an empty Id. BuyHeroSkin and ClaimBattleRewardsChest turn the
    /// failure into a refusal, so that whoever waits is still told.
    /// </summary>
    [Theory]
    [InlineData("Login", "{Id:'p', AuthCode:'secret'}", null)]
    [InlineData("GetHeroLevels", "{0:[], 0:[]}", null)]
    [InlineData("GetConfig", "{URLs:{instagram:'', whatsapp:''}, ExchangeTable:{Skin:{1:5}}}", null)]
    [InlineData("ChangeHero", "{SelectedHeroId:'3', SelectedSkinId:0}", null)]
    [InlineData("ChangeHero", "{SelectedHeroId:3.5, SelectedSkinId:0}", null)]
    [InlineData("Rename", "{NewName:'a', Gem:3000000000, RenameTimer:0, NextRenameCost:0}", null)]
    [InlineData("SetProfileVisible", "{Value:'true'}", null)]
    [InlineData("SetLobbyTheme", "{SelectedLobbyTheme:3, Status:'ok'}", null)]
    [InlineData("GetPlayerAchievements", "{AchievementsValue:{Win:{Value:1, Level:0}}}", null)]
    [InlineData("ChangeEmojiAndSprayDeck", "[]", null)]
    [InlineData("GetProfile", "{Trophy:1}", null)]
    [InlineData("GetBattleRewards", "{ChestSlots:{a:1}}", null)]
    [InlineData("PurchaseHero", "{Status:'ok', Rewards:[{Type:'Gold', Value:{}}]}", null)]
    [InlineData("KickTeamupPlayer", "{Error:'no'}", null)]
    [InlineData("GetFriendChat", "{Id:'a', Seen:0, Messages:{first:{Sender:'a', Text:'', Date:'0-00:00:00'}}}", null)]
    [InlineData("GetClanConfig", "{CreateClanPrice:@price, data:{Permissions:{1:['ChangeRole 1']}, ResetRewards:[]}}", null)]
    [InlineData("GetClanById", "{Status:'ok', Clan:{Id:'c', Owner:'a', Score:1, Members:{}, Info:{Description:'', "
        + "MembershipType:'1', MinimumScoreRequired:0, Name:'', IconId:0, BannerId:0, LocationId:0, MembersLimit:9}}}", null)]
    [InlineData("BuyHeroSkin", "{Status:'ok', Gold:1}", "null, true")]
    [InlineData("ClaimBattleRewardsChest", "{Status:'ok', Items:[], Gem:2}", "null, null, null, 'answer.Gold is missing.'")]
    [InlineData("GetConfig", "{URLs:{instagram:'i', whatsapp:''}, BattlePass:{NormalPrice:@price}}",
        "{UrlConfigs:{instagram:'i'}, BattlePassConfigs:{Normal:null}}")]
    [InlineData("GetFortuneWheel", "{UnlockFreeSpinTime:'01:00:00', RewardList:[], Price:@price, SpinId:4}",
        "{unlockFreeSpinTime:0}")]
    [InlineData("GetLeaderBoard",
        "{PlayerRank:1, Score:1, MetaData:@card, TopNodes:[{MetaData:@card, Id:'a'}, {MetaData:@card, Id:'b', Score:1}]}",
        "{TopNodes:[{PlayerId:'b'}]}")]
    [InlineData("SearchPublicId", "{Result:[{Id:'a'}, {Id:'b', LastSelectedHero:1, Trophy:2, MetaData:@card}]}",
        "[{Id:'b', LastSelectedHero:1, Trophy:2, FriendMetaData:@card}]")]
    [InlineData("GetBattlePass",
        "{" + Pass + ", Quests:{Daily:[{Id:'a'}, {Id:'b', Goal:5, Value:1, HeroId:0, PassToken:9, Mode:null, GoalType:1}]}}",
        "{HasProgress:false}, {Quests:[{QuestData:[{Id:''}, {Id:'b', Goal:5, GoalType:'None'}]}]}")]
    public void Is_logged_and_the_next_one_still_arrives(string name, string answer, string? expected)
    {
        var errors = new List<string>();
        game.Allow("");
        // Listens only while the bad answer is read, so the errors counted below belong to it and
        // not to the good answer that follows.
        Log.WrittenHere += Note;
        AssertAnswer(name, answer, expected);
        Log.WrittenHere -= Note;
        Assert.NotEmpty(errors);
        // The Login row carries 'secret' as its AuthCode, so an error line that quoted the payload
        // would fail here.
        Assert.DoesNotContain(game.LogLines, line => line.Contains("secret"));

        // Clearing first leaves only the second answer's call to compare with 'ok'.
        calls.Clear();
        AssertAnswer("CancelFindMatch", "{Status:'ok'}", "'ok'");

        void Note(LogLevel level, string line) => errors.AddRange(level == LogLevel.Error ? [line] : []);
    }

    [Fact]
    public void Half_an_emoji_in_a_name_costs_only_that_letter() => AssertAnswer(
        "GetProfile", @"{MetaData:{Name:'\u0639li\/\ud83d'}}", @"{PlayerMetaData:{Name:'عli/\ufffd'}}");

    [Fact]
    public void A_subscriber_that_fails_stops_only_the_later_ones_of_that_answer()
    {
        var heard = new List<string>();
        game.Allow("broken screen");
        Socket.CancelFindMatchComplete += status => heard.Add($"first {status}");
        // Throws for anything but 'ok'. With 'late' only the first subscriber is heard; the
        // following 'ok' reaches the last one again, so the failure has not unsubscribed anybody.
        Socket.CancelFindMatchComplete += status => _ = status == "ok" ? 0 : throw new InvalidOperationException("broken screen");
        Socket.CancelFindMatchComplete += status => heard.Add($"last {status}");

        Push("CancelFindMatchComplete", "{Status:'late'}");
        Push("CancelFindMatchComplete", "{Status:'ok'}");

        Assert.Equal(["first late", "first ok", "last ok"], heard);
    }
}
