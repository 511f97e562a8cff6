using Roriv.Game.Tutorials;
using Roriv.Server;
using Roriv.Server.Tutorials;

namespace Roriv.Game.Tests.Tutorials;

public sealed class ChainTests
{
    /// <summary>Nothing else may come up before the gift.</summary>
    private static readonly string?[] LessonPages =
    [
        null, "UIManager", "GameResult", "GameAchievement", "BattleRewardsPopUp", "Reward", "CharacterSelect", "CharacterDetail",
        "UpgradePopUp", "UpgradeItemPopUp", "TrophyRoad", "BattlePass", "Shop", "TutorialRewardPopUp", "BundleReward",
        "SetInviterPlayerPopUp",
    ];

    [Fact]
    public void A_pupil_who_does_only_what_he_is_shown_gets_past_the_gift_within_a_quarter_of_an_hour()
    {
        using var game = Playtest.AsNewcomer(new() { Language = Locale.Persian });
        var (pupil, seen) = (new Pupil(game), new HashSet<string?>());

        pupil.LearnUntil(() => seen.Add(game.TopPage) && game.TopPage == "SetInviterPlayerPopUp", minutes: 15);

        Assert.Empty(seen.Except(LessonPages));
        pupil.LearnUntil(() => game.TopPage?.Contains("Offer") == true, minutes: 0.5f);
        pupil.LearnUntil(() => game.CanClick("ChatButton"), minutes: 0.5f);
        TestContext.Current.TestOutputHelper!.WriteLine($"It took {game.Played}.");
        var account = game.Account;
        Assert.Equal(("Deniz", 2, 2, 2), (account.Name, account.SelectedHero, account.Heroes[1].Level, WeaponLevel(game)));
        Assert.Equal(TutorialTask.Rate, account.Tutorials.Pending.Min());
        var believed = Holdings(Data.Instance.SPlayerProfile.player);
        game.Restart().WaitForLobby();
        Assert.Equal(Holdings(Data.Instance.SPlayerProfile.player), believed);
        Assert.Null(Pupil.Lesson);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Killed_at_every_step_he_resumes_and_is_paid_nothing_twice(bool hasBadWires)
    {
        using var game = Playtest.AsNewcomer();
        if (hasBadWires)
            (game.Wires.Delay, game.Wires.RequestCopies) = (0.4f, 2);
        var (pupil, killedAt) = (new Pupil(game) { WinsAtOnce = true }, new HashSet<string>());
        bool IsThrough() => killedAt.Count > 0 && !game.Account.Tutorials.IsPending(TutorialTask.InviteFriend);
        Roriv.Server.Inboxes.Bundle? Gift() => game.Account.Inbox.Find(game.Account.Tutorials.GiftId);
        string? Moment() => game.TopPage switch
        {
            "GameResult" => $"Result {game.Account.Trophies}",
            "BundleReward" when Gift()?.Claimed.Count == 1 => "Half-claimed",
            _ => Pupil.Lesson,
        };

        while (!IsThrough())
        {
            pupil.LearnUntil(() => (Moment() is { } moment && killedAt.Add(moment)) || IsThrough(), minutes: 5);
            var due = game.Account.Tutorials.Pending.Min();
            game.Restart(crash: true);
            if (hasBadWires)
                game.Wires.Lose("DoneTutorialTaskComplete", times: 1);
            game.WaitUntil(() => Pupil.Lesson != null || game.Scene != "Splash", seconds: 40);
            Assert.True(Pupil.Lesson == null || TutorialManager.Instance.IsDue($"{due}"), $"{due} was lost");
        }

        var account = game.Account;
        Assert.Superset(new HashSet<string> { "BattleOne 4", "BattleOne 8", "Result 6", "Half-claimed" }, killedAt);
        Assert.Equal((12, 2, 1), (account.Trophies, WeaponLevel(game), Gift()!.Claimed.Count));
        Assert.Single(account.Inbox.Bundles, bundle => bundle.Title.EN.StartsWith("Black&White"));
    }

    [Fact]
    public void A_player_who_only_fights_still_finds_hints_that_lead_to_the_gift()
    {
        using var game = Playtest.AtLesson(TutorialTask.BattleThree);
        var pupil = new Pupil(game) { WinsAtOnce = true };
        for (var battle = 0; battle < 3; battle++)
        {
            game.WaitForLobby().Click("BattleButton");
            pupil.LearnUntil(() => game.Scene == "Battle");
            pupil.LearnUntil(() => game.Scene == "MainMenu");
        }

        // From here on every store is stale for a while.
        game.Wires.Delay = 0.5f;
        pupil.LearnUntil(() => game.TopPage == "BundleReward", minutes: 4);
    }

    [Fact]
    public void A_veteran_who_quits_at_the_name_step_comes_back_to_it_sees_no_tutorial_and_gets_all_his_buttons()
    {
        using var game = Playtest.Launch(new() { StartAs = StartAs.Veteran, Happenings = Happenings.Tutorials });

        game.WaitForNameStep().Restart(crash: true);
        game.WaitForNameStep().Fill("SignUpManager/Name", "Deniz").Press(Key.Enter).WaitForLobby();
        game.WaitUntil(() => game.CanClick("ChatButton") && game.CanClick("TrophyButton"), seconds: 3);

        Assert.DoesNotContain(game.Analytics, name => name.Contains("Tutorial"));
        game.Restart().WaitForLobby();
    }

    private static int WeaponLevel(Playtest game) => game.Account.Heroes[1].Items["MainWeapon"].Level;

    private static string Holdings(Player player) =>
        $"{player.gold} {player.gem} "
        + string.Join(' ', player.heroes.Select(hero => (hero.heroid, hero.level, hero.cards)).Order());
}
