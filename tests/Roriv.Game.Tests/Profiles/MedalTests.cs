/*
 * Plays the medals of the player's own profile: claiming a level, wearing a medal, emptying a slot
 * and measuring the progress to the next level. The tests click through the pages and compare what
 * is shown with the client's Player and with game.Account. Claim needs the open profile and ends
 * there again, so claims can follow one another. MedalsIn tells which medal is drawn by the name
 * of its picture.
 */
using Roriv.Game.Battle;
using Roriv.Game.Progression.Profile.Medals;
using Roriv.Server;

namespace Roriv.Game.Tests.Profiles;

public sealed class MedalTests
{
    /// <summary>
    /// Looked up at each use, so a check after a restart doesn't hold on to an earlier player
    /// object.
    /// </summary>
    private static Player Player => Data.Instance.SPlayerProfile.player;

    [Fact]
    public void A_first_victory_is_claimed_worn_in_the_search_and_redrawn_at_its_next_level()
    {
        using var game = Playtest.InLobby().OpenProfile().Click("MedalSlot 2").WaitForText("no medal yet");
        game.Press(Key.Escape).SettleBattle(GameMode.KillPoint, place: 1).ReturnFromBattle(_ => { }).Wait(5);
        // The 1 after the name counts the medal level that waits; once it is claimed, the name
        // stands alone.
        Assert.Equal("Arash 1", game.TextOf("ProfileButton"));
        Assert.Equal(1, Player.profile.profileData.ModesStat.Sum(mode => mode.modeResult.Win));

        Claim(game.OpenProfile(), "Win");
        Assert.Equal(("25", 25), (game.TextOf("GemValue"), game.Account.Gems));
        Assert.Contains("SFX_CollectGem", game.Sounds);
        game.Click("MedalSlot 2").Click("Choice Win").WaitForPage("Profile").Press(Key.Escape).WaitForLobby();
        Assert.Equal("Arash", game.TextOf("ProfileButton"));

        // With 25 wins the next level is reached, but the worn medal stays bronze until that level
        // is claimed.
        game.ReturnFromBattle(player => player.Record.Wins = 25).Wait(2).OpenProfile();
        Assert.Equal(["medals/win-bronze"], MedalsIn(game.Find("MedalSlot 2")));
        Claim(game, "Win");
        Assert.Equal(["medals/win-silver"], MedalsIn(game.Find("MedalSlot 2")));

        game.Press(Key.Escape).WaitForLobby().Click("BattleButton");
        // More than one card must show a medal, so the search has drawn an opponent's as well.
        game.WaitUntil(() => Stage.FindAll<MatchPlayer>().Count(card => MedalsIn(card.Node).Any()) > 1);
        Assert.Equal(["medals/win-silver"], MedalsIn(Stage.FindAll<MatchPlayer>().First().Node));
    }

    [Fact]
    public void A_claim_whose_answer_is_lost_with_the_connection_pays_once_and_leaves_the_next_level_waiting()
    {
        using var game = Playtest.InLobby(player => player.Record.Wins = 30).OpenProfile();
        // The claim itself arrives and only its answer is lost, so a repeat meets an account that
        // has already been paid.
        game.Wires.Lose("ClaimAchievementComplete", times: 1);
        game.Click("Medal Win").Wait(0.5f).Click("Medal Win").Wait(0.5f).Wires.HangUp();

        game.WaitForPage("GetMedal").Click("Continue").WaitForPage("Profile");

        Assert.Equal((25, 25, 2), (Player.gem, game.Account.Gems, game.Wires.Sent("ClaimAchievement").Count));
        // 30 wins are enough for two levels. One is paid, so the badge still counts 1.
        Assert.Equal(("1", "Wins Claim"), (game.TextOf("GeneralBadge"), game.TextOf("Medal Win")));
    }

    [Fact]
    public void A_medal_in_the_deck_cannot_be_chosen_again_and_a_slot_can_be_emptied()
    {
        using var game = Playtest.InLobby(Playtest.Decorate, new Setup { StartAs = StartAs.Veteran }).OpenProfile();
        game.Click("MedalSlot 0").Wait(1).ClickAt(game.PointOf("Choice Win")).Wait(1);
        Assert.Empty(game.Wires.Sent("SetProfileMedal"));

        game.Click("Choice None").WaitForPage("Profile");
        Assert.Equal(["medals/slot-empty"], MedalsIn(game.Find("MedalSlot 0")));
        game.Restart().WaitForLobby();
        // The emptied slot keeps its place with an empty id; the other two medals don't move up.
        Assert.Equal(["", "Win", "HeroWin_4"], Player.medalDeck.Select(medal => medal.id));
    }

    /// <summary>
    /// The share runs from the last goal to the next: 30 wins at level 1 give (30 - 10) / (50 - 10)
    /// = 0.5. TotalPurchase is measured alike, (75 - 50) / (100 - 50), but its text shows whole
    /// tenths, so 75 of 100 reads 7/10.
    /// </summary>
    [Theory]
    [InlineData("Win", 30, 1, 0.5f, "30/50")]
    [InlineData("Win", 4, 0, 0.4f, "4/10")]
    [InlineData("TotalPurchase", 75, 2, 0.5f, "7/10")]
    public void Progress_counts_from_the_last_level(string id, int value, int level, float share, string text)
    {
        var levels = new[] { 10, 50, 100 }.Select(goal => new AchievementLevel { maxValue = goal });
        var medal = new MedalPopUpData(new() { id = id, levels = [.. levels] }, new() { value = value, level = level });

        Assert.Equal((share, text), (medal.fillAmount, medal.ProgressText));
    }

    private static void Claim(Playtest game, string id) =>
        game.Click($"Medal {id}").WaitForPage("GetMedal").Click("Continue").WaitForPage("Profile").Wait(0.5f);

    /// <summary>
    /// An empty slot is a picture under "medals/" too, so it is returned as "medals/slot-empty" and
    /// not left out.
    /// </summary>
    private static IEnumerable<string> MedalsIn(Node node) => node.GetAllInChildren<Image>()
        .Select(image => image.Picture?.Name ?? "").Where(name => name.StartsWith("medals/", StringComparison.Ordinal));
}
