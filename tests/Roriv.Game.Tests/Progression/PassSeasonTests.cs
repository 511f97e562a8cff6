using System.Text.Json.Nodes;
using Roriv.Game.Tests.Rewards;
using static Roriv.Game.Tests.Progression.BattlePassTests;

namespace Roriv.Game.Tests.Progression;

/// <summary>The season ends while something is under way.</summary>
public sealed class PassSeasonTests
{
    private static readonly TimeSpan ToNextSeason = TimeSpan.FromDays(19);

    private static SBattlePass Believed => Data.Instance.SBattlePass;

    [Fact]
    public void An_answer_that_is_read_after_a_sleep_does_not_keep_the_old_tier()
    {
        using var game = Playtest.InLobby(player => player.Pass.Tier = 12);
        var held = game.Wires.Answers.Last(answer => answer.Name == "GetBattlePassComplete");

        game.Wires.Push(held.Name, $"{held.Payload}");
        game.Skip(ToNextSeason).Wait(1).Wires.HangUp();
        game.Wait(6);

        Assert.Equal((0, 31), (Believed.BattlePass.Current.CurrentTier, Believed.BattlePass.CurrentBattlePass.Id));
    }

    [Fact]
    public void A_new_season_without_tiers_is_asked_for_once_more_and_then_left_alone()
    {
        using var game = Playtest.InLobby();
        var answer = JsonNode.Parse($"{game.Wires.Answers.Last(answer => answer.Name == "GetBattlePassComplete").Payload}")!;
        (answer["Current"]!["Id"], answer["CurrentBattlePass"]) = (31, new JsonObject());
        game.Wires.Answer("GetBattlePass", answer.ToJsonString());
        var before = game.Wires.Sent("GetBattlePass").Count;

        game.Wires.HangUp();
        game.Wait(5);

        Assert.Equal([false, true], game.Wires.Sent("GetBattlePass").Skip(before)
            .Select(request => request.Payload.GetProperty("SendPass").GetBoolean()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_open_road_becomes_the_new_seasons_from_its_start(bool isPassBeingBought)
    {
        using var game = OnPass(player => (player.Gems, player.Pass.Tier) = (500, 25));

        if (isPassBeingBought)
            SocketIOController.Instance.PurchaseBattlePass(isDeluxe: false, marketplace: 0);
        game.Skip(ToNextSeason).Wait(12);

        Assert.Equal(("Season 5", 31), (game.TextOf("SeasonNumber"), Believed.PastBattlePasses[^1].battlePassId));
        Assert.True(Screen.Rect.Contains(game.Find("Free 0").ScreenRect()));
    }

    [Fact]
    public void A_chest_that_has_lapsed_does_not_bring_the_one_before_it_again()
    {
        using var game = OnPass(player => (player.Pass.Tier, player.Pass.LastTierRewards) = (30, 2));
        game.Click("LastTier").TapThrough();
        game.Wait(4).Wires.Delay = 1;

        game.Click("LastTier").Skip(ToNextSeason).Wait(6);

        Assert.Equal("BattlePass", game.TopPage);
        game.AssertALoginAgrees();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_chest_whose_answer_is_lost_in_a_sleep_past_the_seasons_end_has_been_opened(int tier)
    {
        using var game = OnPass(player => player.Pass.Tier = tier);
        game.Wires.Lose("ClaimBattlePassRewardComplete");
        game.Click($"Free {tier}").Wait(0.1f).Wires.HangUp();

        game.Skip(ToNextSeason).Wires.Lose("ClaimBattlePassRewardComplete", times: 0);
        game.Wait(6);

        game.AssertALoginAgrees();
    }

    [Fact]
    public void A_choice_that_has_lapsed_ends()
    {
        using var game = OnPass(player => player.Pass.Tier = 2);

        game.Click("Free 2").Wait(1).Skip(ToNextSeason).Wait(5).Click("Choice 1").Wait(0.4f).Click("Confirm").Wait(3);

        Assert.Equal("BattlePass", game.TopPage);
    }
}
