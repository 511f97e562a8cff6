/*
 * Tests upgrades of heroes and their items, from the pop-ups and payment to the celebration that
 * plays afterwards. AtLevelThree brings most tests to the page of hero 1, one level below what
 * opens item 4. Many then slow the wires down or double the requests, to check that an upgrade is
 * sent, paid and shown once and that the back key works again in the end. The last tests build
 * single property rows without a lobby.
 */
using Roriv.Game.Heroes;
using Roriv.Game.Heroes.Upgrades;
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Heroes;

public sealed class UpgradeTests
{
    [Fact]
    public void Missing_gold_is_paid_with_gems_once_also_when_the_answer_is_late()
    {
        using var game = AtLevelThree(gold: 0).Click("Upgrade").Click("Confirm").WaitForPage("UseGemPopUp");
        Assert.Equal("4", game.TextOf("GemPrice"));

        // Cancelling must lead back to a pop-up that still works, so the payment is reached a
        // second time.
        game.Click("Cancel").WaitForPage("UpgradePopUp").Click("UpgradePopUp/Confirm").WaitForPage("UseGemPopUp");
        game.Wires.Delay = 1;
        game.Click("UseGemPopUp/Confirm").Wait(1);
        // With a second of delay each way, the answer is still out after one second, and a second
        // payment must be impossible until it comes.
        Assert.False(game.CanClick("UpgradePopUp/Confirm"));

        game.WaitForPage("CharacterDetail").Wait(6);
        // Compares the server's account with what the client holds. Paying the 4 gems twice would
        // leave 12, not 16.
        Assert.Equal((16, 4, 16), (game.Account.Gems, OwnedHeroes.Find(1)!.level, Data.Instance.SPlayerProfile.player.gem));
        Assert.Single(game.Wires.Sent("UpgradeHero"));
    }

    [Fact]
    public void Level_four_skipped_through_ends_on_the_right_health_opens_the_item_and_gives_the_back_key_back()
    {
        // The back key being off marks that the celebration has begun, so the Escape that follows
        // must have no effect on it.
        using var game = AtLevelThree(gold: 500).Click("Upgrade").Click("Confirm")
            .WaitUntil(() => !PhysicalBack.physicalBackState);
        var health = Maths.RoundToInt(Data.Instance.SCaches.FindHero(1)!.HealthAt(4));

        game.Press(Key.Escape).Click("Skip").Click("Skip").Click("Skip");
        // Skipping cuts the count-up short, so the texts must jump to their final values instead
        // of stopping at a number in between.
        Assert.Equal(("Level 4", $"{health}"), (game.TextOf("UpgradeLevel"), game.TextOf("Health/Value")));

        game.Click("Skip").Click("Skip").Wait(0.5f);
        Assert.False(game.IsVisible("Skip"));
        Assert.DoesNotContain("Opens at", game.TextOf("Item 4"));
        game.Press(Key.Escape).WaitForPage("CharacterSelect");
    }

    [Fact]
    public void A_refused_upgrade_says_so_and_shows_the_pop_up_again()
    {
        using var game = AtLevelThree(gold: 500);
        // The cards are taken away on the server alone. The client still believes it can pay and
        // offers the button, so the refusal has to come as an answer.
        game.Server.Edit(game.PlayerId, player => player.Heroes[1].Cards = 0);

        game.Click("Upgrade").Click("Confirm").WaitForText("could not be upgraded");

        Assert.True(game.CanClick("UpgradePopUp/Confirm"));
    }

    [Fact]
    public void An_item_upgrade_answered_twice_is_shown_once_and_leaves_what_a_fresh_login_has()
    {
        using var game = AtLevelThree(gold: 500).Click("Item MainWeapon");
        // The server gets the request twice and may answer both; the sound, heard once, shows that
        // the second answer starts no second celebration.
        game.Wires.RequestCopies = 2;

        game.Click("Confirm").Wait(0.5f).Press(Key.Escape).WaitUntil(() => game.CanClick("UpgradeItemPopUp/Close"));
        Assert.Single(game.Sounds, "SUB_UpgradeHeroItem");
        game.Press(Key.Escape).Wait(3);
        Assert.Equal("60", game.TextOf("CharacterDetail/Power"));

        game.AssertALoginAgrees();
    }

    [Fact]
    public void A_second_item_asked_for_on_a_slow_line_does_not_take_the_first_ones_answer()
    {
        // The second item gets enough cards for an upgrade of its own, so that cards are not what
        // keeps its request back.
        using var game = AtLevelThree(gold: 500, player => player.Heroes[1].Items["UltimateWeapon"].Cards = 15);
        game.Click("Item MainWeapon").Wires.Delay = 1;

        game.Click("Confirm").Click("UpgradeItemPopUp/Item UltimateWeapon").Click("Confirm").Wait(8);

        // The second Confirm falls into the wait for the first answer and must send nothing. The
        // analytics entry must name the item that was upgraded, not the one being looked at when
        // the answer came.
        Assert.Single(game.Wires.Sent("UpgradeHeroItem"));
        Assert.Single(game.Sounds, "SUB_UpgradeHeroItem");
        Assert.Contains("MainWeapon", Assert.Single(game.Analytics, name => name.StartsWith("Heroes:1:")));
    }

    [Fact]
    public void A_level_that_comes_late_opens_the_item_that_is_being_looked_at_and_is_celebrated_after_that()
    {
        using var game = AtLevelThree(gold: 500).Click("Upgrade");
        game.Wires.Delay = 1;
        game.Click("UpgradePopUp/Confirm").Press(Key.Escape).Click("Item 4").WaitForPage("UpgradeItemPopUp").Wait(0.5f);
        // The answer is still on its way, so the item is shown as locked at first; its button must
        // come to life when the level arrives, without reopening the pop-up.
        Assert.Equal("Opens at level 4", game.TextOf("UpgradeItemPopUp/LockReason"));

        game.WaitUntil(() => game.CanClick("UpgradeItemPopUp/Confirm")).Wait(1);
        // A back key that still works shows that the celebration is holding off while the pop-up
        // is open. Closing the pop-up is what starts it.
        Assert.True(PhysicalBack.physicalBackState);

        game.Press(Key.Escape).WaitUntil(() => game.TextOf("UpgradeLevel") == "Level 4");
        game.WaitUntil(() => PhysicalBack.physicalBackState).Wait(3);
        Assert.DoesNotContain("Opens at", game.TextOf("Item 4"));
    }

    [Fact]
    public void An_items_level_that_comes_late_is_celebrated_once_the_heros_pop_up_is_closed()
    {
        using var game = AtLevelThree(gold: 500).Click("Item MainWeapon");
        game.Wires.Delay = 1;
        game.Click("Confirm").Press(Key.Escape).Click("Upgrade").WaitForPage("UpgradePopUp").Wait(3);
        // The new level already counts in the client's data, yet nothing is celebrated while the
        // hero's pop-up is open.
        Assert.Equal((2, true, false),
            (OwnedHeroes.Find(1)!.Items["MainWeapon"].Level, PhysicalBack.physicalBackState, game.IsVisible("ItemLevel")));

        game.Press(Key.Escape).WaitUntil(() => game.IsVisible("ItemLevel"), seconds: 1)
            .WaitUntil(() => PhysicalBack.physicalBackState);
        // A second celebration or a pop-up left behind would show by now.
        Assert.Equal("CharacterDetail", game.Wait(1).TopPage);
    }

    [Fact]
    public void A_locked_item_says_what_unlocks_it()
    {
        using var game = AtLevelThree(gold: 0).Click("Item 7").Wait(0.5f);

        Assert.Equal("Opens at level 7", game.TextOf("UpgradeItemPopUp/LockReason"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_whole_damage_counts_up_in_whole_numbers_and_leaves_no_gain_behind(bool skips)
    {
        using var game = AtLevelThree(gold: 500).Click("Item MainWeapon").Click("Confirm");
        // The new level's text marks the point in the celebration from which the count-up can be
        // watched, with and without a skip.
        game.WaitUntil(() => game.IsVisible("ItemLevel") && game.TextOf("ItemLevel").EndsWith('2')).Wait(0.8f);
        var row = game.Find<UpgradeItemAnimationManager>().Node.GetInChildren<HeroUpgradeItemPropertyPrefab>()!;
        if (skips)
            game.Click("Skip");

        // Looks at each frame, because a fraction might stand on the screen for a single one.
        for (var frame = 0; frame < 30; frame++)
        {
            game.Frames();
            Assert.DoesNotContain(".", row.Value.Text + row.Gain.Text);
        }

        game.Wait(0.3f);
        Assert.Equal(0, row.Gain.Alpha);
    }

    /// <summary>
    /// The base is 100, and the factors 1.1 and 1.2 give 110 now and 120 next, a gain of 10. Three
    /// equal damages are written as "3 x 110", while two values of critical chance or time are
    /// written as one. The gain in reload speed is written with a minus.
    /// </summary>
    [Theory]
    [InlineData(ItemPropertyType.Damage, 3, "3 x 110", "+10")]
    [InlineData(ItemPropertyType.ReloadSpeed, 1, "110", "-10")]
    [InlineData(ItemPropertyType.CriticalChance, 2, "110%", "+10%")]
    [InlineData(ItemPropertyType.Time, 2, "110", "10 s")]
    public void Properties_are_written_by_their_type(ItemPropertyType type, int count, string value, string gain)
    {
        using var game = Playtest.Empty();
        Data.Instance.SCaches.heroLevelups[Rarity.Rare] =
            [new() { level = 2, levelupAmount2 = 1.1f }, new() { level = 3, levelupAmount2 = 1.2f }];
        var property = new ItemProperty(type, [.. Enumerable.Repeat(100f, count)], canLevelUp: true, LevelUpAmountType.Amount2);

        var row = new HeroUpgradeItemPropertyPrefab(Rarity.Rare, level: 2, property, hasLevelUp: true);

        Assert.Equal((value, gain), (row.Value.Text, row.Gain.Text));
    }

    [Fact]
    public void A_fraction_counts_down_to_nothing_and_not_below()
    {
        using var game = Playtest.Empty();
        Data.Instance.SCaches.heroLevelups[Rarity.Rare] =
            [new() { level = 1, levelupAmount1 = 1 }, new() { level = 2, levelupAmount1 = 1.05f }];
        var row = game.Show(new HeroUpgradeItemPropertyPrefab(
            Rarity.Rare, level: 1, new(ItemPropertyType.Time, [6], canLevelUp: true, LevelUpAmountType.Amount1), hasLevelUp: true));

        // The gain of 6 x 0.05 = 0.3 is counted over into the value. Its steps need not add up to
        // exactly that, so a last one might go below zero, where a minus sign would show.
        row.IncreasePlusTextToCountText(complete: false);
        for (var frame = 0; frame < 40; frame++)
        {
            game.Frames();
            Assert.DoesNotContain("-", row.Gain.Text);
        }

        Assert.Equal("6.3", row.Value.Text);
    }

    /// <summary>
    /// Runs arrange last, so a test can override or add to the account. The cards suffice for an
    /// upgrade of the hero and of the main weapon, which leaves gold as the thing a test varies.
    /// Tests set delays on the result, after this way through the pages is done.
    /// </summary>
    private static Playtest AtLevelThree(int gold, Action<Server.Accounts.Player>? arrange = null) =>
        Playtest.InLobby(player =>
            {
                var hero = player.Heroes[1];
                (player.Gold, hero.Level, hero.Cards, hero.Items["MainWeapon"].Cards) = (gold, 3, 40, 15);
                arrange?.Invoke(player);
            })
            .Open("CharacterSelect", true).Click("Hero 1").WaitForPage("CharacterDetail");
}
