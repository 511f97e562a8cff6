using Roriv.Game.Rewards;

namespace Roriv.Game.Tests.Rewards;

public sealed class RewardPageTests : IDisposable
{
    private static readonly BaseRewardModel Gold = new GoldRewardModel(RewardsType.Gold, new(100));
    private static readonly BaseRewardModel Choosable =
        new ChoosablePowerPointRewardModel(RewardsType.ChoosablePowerPoint, new(30));

    private readonly Playtest game = Playtest.InLobby(player =>
    {
        player.Gold = 1000;
        Array.ForEach([2, 3, 4], id => player.AddHero(id, 1));
    });

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_chest_is_shown_closed_then_piece_by_piece_with_the_best_last_and_its_record_is_left_alone()
    {
        var chest = Chest(new HeroRewardModel(RewardsType.Hero, new(6)), Chest(Points(6, 5)), Gold);

        Show(Gold, chest, new AvatarRewardModel(new(9)));

        Assert.Equal("Gold CloseChest Gold HeroPowerPoint Hero OpenChest MysteryBox", string.Join(' ', game.TapThrough()));
        Assert.Equal((5, RewardsType.Chest, true), (OwnedHeroes.Find(6)?.cards, chest.Type, PhysicalBack.physicalBackState));
        Assert.Contains(9, Data.Instance.SPlayerProfile.player.avatrs);
    }

    [Fact]
    public void Skipping_applies_everything_once_however_much_is_shown()
    {
        Show(Chest([.. Enumerable.Range(0, 12).Select(_ => Points(1, 1))]), Points(1, 100), Chest(Points(1, 1000)));

        game.Click("SkipAll").TapThrough();

        Assert.Equal(1112, OwnedHeroes.Find(1)!.cards);
    }

    [Fact]
    public void The_first_tap_settles_the_count_and_the_back_key_does_nothing()
    {
        Show(Gold);
        Assert.Equal(("+100", "900"), (game.Frames(20).TextOf("RewardCount"), game.TextOf("TotalCount")));

        game.Click("RewardView").Press(Key.Escape).Wait(2);

        Assert.Equal(("Reward", "1000"), (game.TopPage, game.TextOf("TotalCount")));
    }

    [Fact]
    public void A_list_handed_over_while_the_page_is_closing_is_still_shown()
    {
        Show(Gold);
        RewardManager.Instance.Continue();

        Show(Points(1, 7));

        Assert.Equal([RewardsType.HeroPowerPoint], game.Wait(1).TapThrough());
        Assert.Equal("UIManager", game.TopPage);
    }

    [Fact]
    public void The_answer_to_a_choice_takes_its_place_before_what_was_queued()
    {
        game.Wires.Answer("ClaimTrophyRoadReward", """{"Status":"refused"}""");
        Show(Choosable, Gold);

        game.Click("Choice 3").Click("Confirm").Wait(0.5f);
        Assert.Equal(3, Assert.Single(game.Wires.Sent("ClaimTrophyRoadReward")).Payload.GetProperty("SelectedHeroId").GetInt32());
        Show(Points(3, 30));

        Assert.Equal([RewardsType.HeroPowerPoint, RewardsType.Gold], game.TapThrough());
    }

    [Fact]
    public void A_pop_up_that_lay_open_before_a_choice_waits_until_the_rewards_are_over()
    {
        game.Open("RatePopUp");
        Show(Choosable);

        Assert.Equal("Reward", game.Click("Choice 3").Click("ConfirmChoosablePopUp/Cancel").Wait(0.5f).TopPage);

        game.Press(Key.Escape).WaitForPage("RatePopUp");
    }

    [Fact]
    public void Closing_an_item_choice_ends_the_sequence_and_gives_the_back_key_back()
    {
        Show(new ChoosableItemPowerPointRewardModel(RewardsType.ChoosableItemPowerPointCommon, new(5)), Points(1, 4));

        game.Click("Reward/Back").WaitForPage("UIManager").Press(Key.Escape).WaitForPage("ExitGamePopUp");

        Assert.Equal(4, OwnedHeroes.Find(1)!.cards);
    }

    [Fact]
    public void A_shop_choice_with_nobody_to_take_it_closes_with_a_toast()
    {
        OwnedHeroes.All.ForEach(hero => hero.cards = 100_000);

        RewardManager.Instance.ShowReward(Choosable, new ShopCardCalimModel { placeType = Place.Shop });

        Assert.Equal("UIManager", game.WaitForText("Nothing can take").Wait(0.5f).TopPage);
    }

    [Fact]
    public void A_legendary_box_changes_its_look_twice_in_five_taps()
    {
        Show(new CalendarEventBoxRewardModel(RewardsType.CalendarEventBox, new(BoxType.Legendary, [Points(1, 2)])));

        game.TapThrough();

        Assert.Equal(
            ["SFX_EventChest_Change_Rare", "SFX_EventChest_Change_Legendary"],
            game.Sounds.Where(sound => sound.Contains("Change")));
        Assert.Equal((5, 2), (game.Sounds.Count(sound => sound.Contains("EventChest_Tap")), OwnedHeroes.Find(1)!.cards));
    }

    private static HeroPowerPointRewardModel Points(int heroId, int count) => new(RewardsType.HeroPowerPoint, new(heroId, count));

    private static ChestRewardModel Chest(params List<BaseRewardModel> details) =>
        new(RewardsType.Chest, new(ChestType.BigBox, details));

    private static void Show(params List<BaseRewardModel> rewards) =>
        RewardManager.Instance.ShowReward(
            rewards, new TrophyRoadClaimModel { placeType = Place.TrophyRoad, trophyMilestone = 10 });
}
