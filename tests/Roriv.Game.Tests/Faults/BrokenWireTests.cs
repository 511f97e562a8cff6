/*
 * Loses, delays or cuts the traffic between client and server at a chosen moment, then compares
 * the account on the server with what the client believes. game.Wires does the damage: Lose drops
 * messages by name, HangUp breaks the connection, and Delay and DatagramLoss slow or thin the
 * traffic. After a break the tests wait for the client to connect again before they compare.
 */
using Roriv.Game.Battle;

namespace Roriv.Game.Tests.Faults;

/// <summary>What the soak has found, each in its shortest form.</summary>
public sealed class BrokenWireTests
{
    /// <summary>
    /// Either the request or its answer is lost. In the second case the server has already made the
    /// upgrade when the repeat arrives, and must not charge for it again.
    /// </summary>
    [Theory]
    [InlineData("UpgradeHero")]
    [InlineData("UpgradeHeroComplete")]
    public void An_upgrade_that_was_lost_with_the_connection_is_made_and_paid_once(string lost)
    {
        using var game = Playtest.InLobby(player => (player.Gold, player.AddHero(1, 3).Cards) = (500, 40));
        game.Wires.Lose(lost, times: 1);
        game.Open("CharacterSelect", true).Click("Hero 1").Click("Upgrade").Click("Confirm").Wait(0.5f);

        // The first new connection brings the repeat. The second shows that nothing is sent a
        // third time once it is answered.
        for (var drops = 0; drops < 2; drops++)
        {
            game.Wires.HangUp();
            game.Wait(2);
        }

        // The upgrade costs 80 of the 500 gold, once, and takes the hero from level 3 to 4. The
        // two requests are the lost attempt and its one repeat.
        Assert.Equal((420, 420), (game.Account.Gold, Data.Instance.SPlayerProfile.player.gold));
        Assert.Equal(4, OwnedHeroes.Find(1)!.level);
        Assert.Equal(2, game.Wires.Sent("UpgradeHero").Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_cards_of_a_chest_count_once_when_an_upgrade_or_a_battle_overtakes_its_show(bool isBattle)
    {
        using var game = Playtest.InLobby(player =>
        {
            (player.Gold, player.AddHero(1, 3).Cards) = (500, 40);
            // An opening time in 1970 makes the chest ready at once.
            player.Chests.Add(ChestType.MegaBox).OpensAt = DateTimeOffset.UnixEpoch;
        });
        // The delay leaves the chest's answer under way while the player goes on to the upgrade or
        // the battle.
        game.Wires.Delay = 2;
        game.Wait(1).Click("Chest 0");

        if (isBattle)
            game.Click("BattleButton").WaitForScene("Battle").Frames();
        else
            game.Click("SkinButton").Click("Upgrade").Click("Confirm").WaitForPage("Reward").Wait(5).Open("CharacterSelect");

        var (stored, believed) = (game.Account.Heroes[1], OwnedHeroes.Find(1)!);
        Assert.Equal((1, isBattle ? 3 : 4), (game.Account.Chests.Opened, stored.Level));
        // What the chest gives is not fixed here, so the sums on both sides are compared with each
        // other. Cards counted twice, or not at all, by the client would set them apart.
        Assert.Equal(
            stored.Cards + stored.Items.Values.Sum(item => item.Cards),
            believed.cards + believed.Items.Values.Sum(item => item.Cards));
    }

    [Fact]
    public void Trophies_that_a_deserted_battle_cost_while_the_connection_was_down_leave_the_lobby_too()
    {
        using var game = Playtest.InLobby(player => player.Trophies = 900).Arrange(new());
        // The message that tells the client of its loss never arrives, so the new connection has
        // to bring the lower trophies.
        game.Wires.Lose("BattleSettled");
        game.Match.World.Referee.End(winner: 1);

        game.WaitUntil(() => game.Account.Trophies < 900, seconds: 60).Wires.HangUp();
        game.Wait(4);

        Assert.Equal(game.Account.Trophies, Data.Instance.STrophyRoad.TrophyRoadData.Trophy);
    }

    [Fact]
    public void A_hero_who_was_chosen_while_the_connection_was_down_reaches_the_server()
    {
        using var game = Playtest.InLobby(player => player.AddHero(2)).Open("CharacterSelect", true).Click("Hero 2").Wait(1);
        game.Wires.HangUp();

        // The choice is made one frame after the break, before the client can have connected
        // again, so it has to be kept and sent later.
        game.Frames().Click("Select").Wait(2);

        Assert.Equal(2, game.Account.SelectedHero);
    }

    [Fact]
    public void A_battle_that_never_answers_the_join_offers_a_way_out_above_the_cover()
    {
        using var game = Playtest.InLobby();
        // With all datagrams lost the join stays unanswered, and the popup must be clickable
        // although the battle's cover is still up.
        game.Wires.DatagramLoss = 1;

        game.Click("BattleButton").WaitForScene("Battle").WaitForPage("DefaultPopUp").Click("Confirm").WaitForScene("Splash");
    }

    [Fact]
    public void A_ping_that_was_under_way_during_a_month_of_sleep_breaks_no_sum()
    {
        using var game = Playtest.InLobby().Wait(6);
        var statistics = new PingStatistics();
        statistics.Open();

        // Two values of int.MaxValue overflow a sum kept in an int; even 2147483647 + 40 does.
        // Both the listeners of pingTimeAction and the statistics get them.
        foreach (var ping in new[] { 40, int.MaxValue, 40, int.MaxValue })
        {
            SocketIOController.Instance.pingTimeAction!(ping, false, SocketIOController.maxPingLatency);
            statistics.Add(ping);
        }

        statistics.Report();
        Assert.Contains("Ping:Average", game.Analytics);
    }
}
