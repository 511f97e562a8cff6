/*
 * Replays situations from the lobby, its pages and the way back from a battle, each in a game of
 * its own. Most steps go through clicks, keys and waits, as a player would take them. Where the
 * timing or the outcome matters, a test reaches into the client's data or ends the server's battle
 * through its Referee, then compares what the screen shows with what the client or the server
 * holds.
 */
using Roriv.Game.Events.Modes;
using Roriv.Game.Heroes;
using Roriv.Game.Lobby.Chests;
using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Tests.Lobby;

/// <summary>What only went wrong in real play.</summary>
public sealed class PlayedFaultTests : LobbyTest
{
    /// <summary>
    /// At level 1 six cards are enough for UltimateWeapon but not for item 4, which has enough with
    /// ten. One threshold for both would fail a row.
    /// </summary>
    [Theory]
    [InlineData("UltimateWeapon", 6, true)]
    [InlineData("4", 6, false)]
    [InlineData("4", 10, true)]
    public void The_level_up_arrow_goes_by_the_catalogues_rarities(string item, int cards, bool isShown)
    {
        using var game = Playtest.InLobby(player => player.AddHero(1, 4));
        OwnedHeroes.Find(1)!.Items[item] = new(level: 1, cards);

        // The item was written straight into the client's own data, so the panel has to be told to
        // look again.
        game.Find<HeroPanel>().Refresh();

        Assert.Equal(isShown, game.IsVisible("HeroLevelUp"));
        Assert.Equal(Palette.Of(Rarity.Mythic), Data.Instance.SCaches.FindHero(10)!.Tone);
    }

    [Fact]
    public void Whoever_was_back_in_a_battle_first_sees_his_trophies_before_the_new_ones_fly_in()
    {
        using var game = Playtest.InBattle();
        // The crash leads straight back into the battle, so this client reaches the result without
        // having shown the lobby first.
        game.Restart(crash: true).WaitForBattle().WaitForOpening().Match.World.Referee.End(winner: 0);

        Assert.True(game.SeeResult().Click("Exit").WaitForLobby().Shows("Cypress Garden"));
    }

    [Fact]
    public void The_coming_modes_count_down_by_the_servers_period()
    {
        using var game = Playtest.InLobby(AsVeteran).Click("ModeButton").Wait(0.5f);

        var last = Stage.FindAll<ModesItemController>().Last();

        Assert.Matches(@"\d+m", game.TextOf($"{last.myGameMode}Card"));
    }

    [Fact]
    public void The_price_of_a_chest_falls_while_its_pop_up_is_open()
    {
        using var game = Playtest.InLobby(player => player.Chests.Add(ChestType.MegaBox)).Wait(2);
        // The first visit starts the opening, the second brings up the pop-up whose Confirm
        // carries a price.
        game.Click("Chest 0").Click("Confirm").Wait(2).Click("Chest 0").Wait(0.5f);
        var (slot, before) = (game.Find<ChestControllerInMenuUI>().chests[0], game.TextOf("Confirm"));

        // Skipping nine tenths of the remaining time leaves the chest closed but cheaper: of 100
        // minutes, 10 would be left.
        game.Skip((slot.menuChest!.remaining - Clock.Now) * 0.9).Frames(2);

        Assert.NotEqual(before, game.TextOf("Confirm"));
        Assert.EndsWith($" {slot.priceValue}", game.TextOf("Confirm"));
    }

    [Fact]
    public void The_hero_is_back_after_a_skin_arrow_and_two_quick_escapes_and_weapons_never_look_locked()
    {
        using var game = Playtest.InLobby();

        // There is no wait between the two escapes, so the second comes before the first has had
        // time to settle.
        game.Open("CharacterSelect", true).Click("Hero 1").Wait(1).Click("NextSkin").Press(Key.Escape).Press(Key.Escape).Wait(2);
        Assert.Equal("UIManager", game.TopPage);
        Assert.NotNull(MenuCharacterController.Instance.GetActiveHero());

        game.Open("CharacterSelect", true).Click("Hero 3").Wait(1);
        Assert.DoesNotContain("Opens", game.TextOf("Item MainWeapon") + game.TextOf("Item UltimateWeapon"));
        // This shows that the word does appear for this hero, so its absence from both weapons
        // means something.
        Assert.Contains("Opens", game.TextOf("Item 4"));
    }

    [Fact]
    public void A_battle_that_ends_without_the_player_changes_his_trophies_in_the_lobby()
    {
        using var game = Playtest.InLobby(AsVeteran);
        // The battle is started on the server alone; the client stays in the lobby and learns only
        // of its outcome.
        var (before, battle) = (game.Account.Trophies, game.Server.StartBattle(game.PlayerId, GameMode.KillPoint));

        game.WaitUntil(() => battle.World.Steps > 0);
        battle.World.Referee.End(winner: 1);
        game.Wait(2);

        Assert.NotEqual(before, game.Account.Trophies);
        Assert.Contains($"{game.Account.Trophies}", game.Texts);
    }

    [Fact]
    public void A_refused_name_can_be_typed_on()
    {
        using var game = Playtest.Launch().WaitForNameStep();

        // "ab" is refused but has to stay in the field. If it were cleared, the name would end up
        // as "c" and not "abc".
        game.Type("ab").Press(Key.Enter).Type("c").Press(Key.Enter).WaitForLobby();

        Assert.Equal("abc", Data.Instance.SPlayerProfile.player.name);
    }

    [Fact]
    public void The_settings_close_their_list_first_tick_no_unlinked_account_and_own_up_to_having_no_motor()
    {
        using var game = Playtest.InLobby().Open("Setting").Wait(0.5f);
        Assert.False(game.IsVisible("Linked"));

        // The first escape may close only the list of languages; the page itself goes with the one
        // further down.
        game.Click("Language").Press(Key.Escape).Wait(0.3f);
        Assert.Equal((false, "Setting"), (game.IsVisible("Option 0"), game.TopPage));

        game.Click("VibrationSwitch").WaitForText("vibrate", seconds: 1).Press(Key.Escape).WaitForPage("UIManager");
    }
}
