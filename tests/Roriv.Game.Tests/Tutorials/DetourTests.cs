using Roriv.Game.Tutorials;
using Roriv.Server.Tutorials;
using static Roriv.Server.Tutorials.TutorialTask;

namespace Roriv.Game.Tests.Tutorials;

/// <summary>The lobby's lessons with a pupil who strays, and with answers that come late.</summary>
public sealed class DetourTests
{
    [Theory]
    [InlineData(BattleReward, "BattleReward 1", 1)]
    [InlineData(HeroLevelup, "HeroLevelup 3", 2)]
    [InlineData(HeroLevelup, "HeroLevelup 5", 2)]
    [InlineData(ChangeHero, "ChangeHero 2", 1)]
    [InlineData(ChangeHero, "ChangeHero 2", 2)]
    public void Going_back_brings_a_hint_that_leads_on(TutorialTask task, string lesson, int pages)
    {
        using var game = Playtest.AtLesson(task);
        var pupil = new Pupil(game);
        pupil.LearnUntil(lesson).Wait(1);

        for (var i = 0; i < pages; i++)
            game.Press(Key.Escape).WaitUntil(() => Pupil.Hinted != null, seconds: 2).Wait(0.7f);

        while (Pupil.Lesson != lesson)
            game.WaitUntil(pupil.FollowTheScreen, seconds: 2).Wait(0.7f);
        pupil.LearnUntil(() => TutorialManager.Instance.IsTutorialDone($"{task}"), minutes: 1);
    }

    [Fact]
    public void A_look_at_the_new_hero_leaves_the_upgrade_lesson_where_it_was()
    {
        using var game = Playtest.AtLesson(HeroLevelup);
        new Pupil(game).LearnUntil("HeroLevelup 1").Click("Hero 2").Wait(1).Press(Key.Escape);

        foreach (var button in (string[])["Hero 1", "Upgrade", "Confirm"])
            game.WaitUntil(() => Pupil.Hinted?.Name == button, seconds: 2).Click(button);
    }

    [Theory]
    [InlineData(HeroLevelup, 2, "Upgrade", "Hero 1")]
    [InlineData(HeroLevelup, 4, "Item MainWeapon", "Hero 1")]
    [InlineData(ChangeHero, 2, "Select", "Hero 2")]
    public void Back_from_the_shop_the_heros_pages_have_their_hints_again(TutorialTask task, int step, string button, string card)
    {
        using var game = Playtest.AtLesson(task);
        new Pupil(game).LearnUntil($"{task} {step}").Click("GoldCounter").WaitForPage("Shop").Wait(1);

        game.Press(Key.Escape).Wait(1);
        Assert.Equal(button, Pupil.Hinted?.Name);
        game.Press(Key.Escape).Wait(1);
        Assert.Equal(card, Pupil.Hinted?.Name);
    }

    [Theory]
    [InlineData(3, 500, "UseGemPopUp")]
    [InlineData(3, 0, "OpenShopPopUp")]
    [InlineData(5, 500, "UseGemPopUp")]
    [InlineData(5, 0, "OpenShopPopUp")]
    public void A_declined_question_about_the_price_leaves_the_hint_on_the_upgrade(int step, int gems, string question)
    {
        using var game = Playtest.AtLesson(HeroLevelup, player =>
        {
            (player.Gold, player.Gems) = (0, gems);
            player.Heroes[1].Level = step == 3 ? 1 : 2;
        });
        new Pupil(game).LearnUntil($"HeroLevelup {step}").Wait(1).Click("Confirm").WaitForPage(question);

        game.Press(Key.Escape).Wait(1);

        Assert.Equal("Confirm", Pupil.Hinted?.Name);
    }

    [Fact]
    public void An_upgrade_whose_pop_up_was_closed_before_the_answer_leads_on_to_the_item()
    {
        using var game = Playtest.AtLesson(HeroLevelup);
        new Pupil(game).LearnUntil("HeroLevelup 3").Wait(1).Wires.Delay = 1;

        game.Click("Confirm").Press(Key.Escape).WaitUntil(() => !PhysicalBack.physicalBackState);

        game.WaitUntil(() => Pupil.Hinted?.Name == "Item MainWeapon", seconds: 8);
    }

    [Theory]
    [InlineData(TrophyRoadReward)]
    [InlineData(BattlePassReward)]
    [InlineData(ShopFreeReward)]
    public void Who_is_back_in_the_lobby_before_his_claim_is_answered_finds_the_next_lesson_there(TutorialTask task)
    {
        using var game = Playtest.AtLesson(task);
        new Pupil(game).LearnUntil($"{task} 1").WaitUntil(() => Pupil.Hinted != null).Wait(1.5f).Wires.Delay = 0.15f;

        game.ClickAt(Pupil.Hinted!.ClickPoint!.Value).Press(Key.Escape);

        game.WaitUntil(() => Pupil.Lesson == $"{task + 1} 0", seconds: 3);
    }

    [Fact]
    public void Back_from_the_shop_the_passs_first_reward_has_its_hint_again()
    {
        using var game = Playtest.AtLesson(BattlePassReward);
        new Pupil(game).LearnUntil("BattlePassReward 1").WaitUntil(() => Pupil.Hinted != null).Wait(1);
        var reward = Pupil.Hinted!.Name;

        for (var looks = 0; looks < 2; looks++)
            game.Click("GoldCounter").WaitForPage("Shop").Wait(1).Press(Key.Escape).Wait(1);

        Assert.Equal(reward, Pupil.Hinted?.Name);
    }

    [Fact]
    public void On_a_slow_line_the_guide_does_not_ask_for_the_chest_that_was_just_started()
    {
        using var game = Playtest.AtLesson(BattleReward);
        game.Wires.Delay = 0.15f;

        new Pupil(game).LearnUntil("BattleReward 1").Click("Confirm").Wait(1.5f);

        Assert.False(game.IsVisible("Speech"));
        game.WaitUntil(() => Pupil.Hinted?.Name == "Chest 0", seconds: 6);
    }

    [Fact]
    public void The_roads_hint_outlasts_a_late_answer()
    {
        using var game = Playtest.AtLesson(TrophyRoadReward);
        new Pupil(game).LearnUntil("TrophyRoadReward 1").Wait(2);

        SocketIOController.Instance.GetTrophyRoad(true);
        game.Wait(1);

        Assert.Equal("Milestone 10", Pupil.Hinted?.Name);
    }

    [Fact]
    public void A_hero_chosen_before_its_lesson_counts()
    {
        using var game = Playtest.AtLesson(HeroLevelup);
        var pupil = new Pupil(game);

        pupil.LearnUntil("HeroLevelup 1").Click("Hero 2").Click("Select").Wait(1);

        pupil.LearnUntil(() => Pupil.Lesson is "ChangeHero 0" or "BattleFour 0", minutes: 1);
        Assert.Equal("BattleFour 0", Pupil.Lesson);
    }

    [Fact]
    public void A_poll_that_was_hidden_shows_nothing_when_its_data_comes()
    {
        using var game = Playtest.AtLesson(BattleReward).WaitUntil(() => Pupil.Hinted != null).Wait(1);
        Data.Instance.SBattleRewards.receiveData = false;
        TutorialManager.Instance.ShowTutorial();
        TutorialManager.Instance.SleepTutorial();

        Data.Instance.SBattleRewards.receiveData = true;

        Assert.False(game.Wait(2).IsVisible("Speech"));
        Assert.Null(Pupil.Hinted);
    }
}
