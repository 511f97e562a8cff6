/*
 * Plays whole games in which an answer is lost or delayed until the page or lobby that asked for
 * it is gone. Each test asks through the interface, leaves, lets the answer arrive, and then
 * compares the held player data with what the server did. The wires must be disturbed before the
 * request is made, or the answer would come too early to test anything.
 */
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Messages;

/// <summary>What the server has done counts although whoever asked for it has gone.</summary>
public sealed class LateAnswerTests
{
    private static Player Me => Data.Instance.SPlayerProfile.player;

    [Fact]
    public void A_chest_that_is_answered_after_its_lobby_has_gone_gives_its_contents()
    {
        using var game = Playtest.InLobby(player => player.Chests.Add(ChestType.BigBox).OpensAt = player.JoinedAt);
        var before = RewardPlay.Possessions();
        // Losing one answer keeps the claim open while the lobby is left; the connection is then
        // dropped, and the later wait gives the contents time to come.
        game.Wires.Lose("ClaimBattleRewardsChestComplete", times: 1);

        game.Click("Chest 0").Wait(1).ReturnFromBattle(_ => { }).Wait(1).Wires.HangUp();
        game.Wait(4);

        Assert.NotEqual(before, RewardPlay.Possessions());
        game.AssertALoginAgrees();
    }

    [Fact]
    public void A_season_s_reset_that_is_answered_after_its_lobby_has_gone_gives_its_tokens()
    {
        using var game = Playtest.InLobby(player => player.AddHero(2, level: 1).Trophies = player.Trophies = 900);
        game.Wires.Lose("ClaimResetTrophyRoadRewardsComplete");
        game.ReturnFromBattle(player => player.Road.SeasonEndsAt = new Setup().Now.AddDays(-1)).Wait(1)
            .ReturnFromBattle(_ => { });

        // Zero lifts the loss set above, so the claim can be answered from now on.
        game.Wires.Lose("ClaimResetTrophyRoadRewardsComplete", times: 0);
        game.WaitForPage("TrophyRoad").Wait(1).Press(Key.Escape).Wait(5);

        Assert.NotEqual(0, Me.rewardToken);
        Assert.Equal(game.Account.RewardTokens, Me.rewardToken);
    }

    [Fact]
    public void A_profile_that_is_hidden_just_before_the_settings_close_is_known_to_be_hidden()
    {
        using var game = Playtest.InLobby().Open("Setting");
        game.Wires.Delay = 1;

        game.Click("VisibleProfileSwitch").Press(Key.Escape).Wait(0.5f).Open("Setting").Wait(3);

        // Fails if either one is still true, so both the held profile and the reopened page's
        // switch must show it hidden.
        Assert.False(Me.profile.visibility || game.Find("VisibleProfileSwitch").Get<Toggle>()!.IsOn);
    }
}
