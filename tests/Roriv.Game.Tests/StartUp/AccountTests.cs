/*
 * Covers the account as the player handles it: linking a phone number, moving to another device,
 * choosing a name, and the settings with the pages opened from them. AskForCode goes as far as the
 * code step, and LinkPhone continues by typing the code that the server has put in its outbox.
 * Several tests set a delay and then press Escape, to place an answer after its pop-up has closed.
 * Restarts show what was really saved.
 */
using Roriv.Game.Services.Notifications;
using Roriv.Game.StartUp;
using Roriv.Server;

namespace Roriv.Game.Tests.StartUp;

public sealed class AccountTests
{
    [Fact]
    public void A_linked_phone_number_recovers_the_account_on_another_device()
    {
        // Unusual values, so that the recovered account cannot be confused with the one made on
        // the second device.
        using var game = Playtest.InLobby(player => (player.Gems, player.Pass.Tier) = (4321, 5));
        var firstId = game.PlayerId;
        LinkPhone(game).WaitForPage("Setting");
        Assert.Equal("+98-9123456789", Data.Instance.SPlayerProfile.player.phoneNumber);

        game.Skip(TimeSpan.FromMinutes(10)).RestartOnNewDevice().WaitForNameStep()
            .Type("Stranger").Click("Confirm").WaitForLobby();
        // The number already belongs to the first account, so linking it here asks whether to
        // change over instead of returning to the settings.
        LinkPhone(game).WaitForPage("ReplaceRecoveryAccountPopUp").Click("ReplaceRecoveryAccountPopUp/Confirm");
        game.WaitForScene("Splash").WaitForLobby();

        Assert.Equal((firstId, 4321), (game.PlayerId, Data.Instance.SPlayerProfile.player.gem));
        Assert.False(game.Shows("Stranger"));
        // The pass tier jumps to 5 with the recovered account; that must not sound like tokens
        // just collected.
        Assert.DoesNotContain("SFX_CollectPassToken", game.Wait(5).Sounds);
    }

    [Fact]
    public void Another_number_takes_the_place_of_one_whose_code_is_still_on_its_way()
    {
        using var game = Playtest.InLobby().Open("Setting").Click("Phone").WaitForPage("MobileNumberSignInPopUp");
        game.Wires.Delay = 1;
        // Escape comes before the delayed answer, so the first request is still open when the
        // pop-up is opened again.
        game.Type("09123456789").Click("SendSms").Press(Key.Escape).Click("Phone").WaitForPage("MobileNumberSignInPopUp");
        // The 3 seconds let the first number's late answer arrive while the second number's code
        // step is showing.
        game.Fill("PhoneNumber", "09350000000").Click("SendSms").WaitUntil(() => game.CanClick("SendCode")).Wait(3);

        game.Type(game.Server.Outbox.Latest!.Code).Click("SendCode").WaitForPage("Setting");
        Assert.Equal("+98-9350000000", game.Account.Phone);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(3)]
    public void Whoever_quits_right_after_signing_up_is_asked_for_his_name_at_the_next_start(float seconds)
    {
        using var game = Playtest.Launch(new Setup { StartAs = StartAs.Veteran });
        // The saved id shows that signing up is done. The seconds then vary how far start-up gets
        // before the player quits.
        game.WaitUntil(() => SaveManager.Load<string>("id") is { Length: > 0 }).Wait(seconds);

        game.Restart().WaitForNameStep().Type("Arash").Click("Confirm").WaitForLobby();

        // The second restart passes without the name step, so the name was kept and the question
        // is not repeated.
        Assert.Equal("Arash", game.Restart().WaitForLobby().Account.Name);
    }

    [Fact]
    public void A_number_is_linked_although_its_pop_up_was_closed_before_the_answer()
    {
        using var game = AskForCode(Playtest.InLobby());
        game.Wires.Delay = 1;

        // Escape closes the pop-up while the code is still being checked; the linking must
        // complete and leave the settings on top.
        game.Type(game.Server.Outbox.Latest!.Code).Click("SendCode").Press(Key.Escape).Wait(3);

        Assert.Equal(("Setting", "+98-9123456789"), (game.TopPage, Data.Instance.SPlayerProfile.player.phoneNumber));
    }

    [Fact]
    public void A_wrong_code_keeps_the_code_step_until_it_expires()
    {
        using var game = AskForCode(Playtest.InLobby());

        // Chooses a code that is wrong for certain: 00000, or 11111 should 00000 happen to be the
        // real one.
        game.Type(game.Server.Outbox.Latest!.Code == "00000" ? "11111" : "00000").Click("SendCode").WaitForText("not right");
        Assert.True(game.CanClick("SendCode"));

        // The 310 seconds are the longest wait allowed, not the expiry time itself. Afterwards the
        // player must be able to ask for a new code.
        game.WaitForText("has expired", seconds: 310);
        Assert.True(game.CanClick("SendSms"));
    }

    [Fact]
    public void The_language_changes_at_once_and_the_choices_survive_a_restart()
    {
        // No language is given here, and the game comes up in Persian, so the later change to
        // English is visible.
        using var game = Playtest.InLobby(new Setup { Language = null }).Open("Setting");
        Assert.True(game.Shows("تنظیمات"));

        game.Click("Language").Click("Option 0").Click("MusicSwitch")
            .Click("NotificationsSwitch").Click("VisibleProfileSwitch").Wait(1);
        Assert.True(game.Shows("Settings"));

        game.Restart().WaitForLobby();
        var mixer = AudioManager.Instance.masterMixer;
        // Music is silenced at -80 while effects stay at 0, which shows that the switch touched
        // one channel only.
        Assert.Equal((Locale.English, -80, 0), (Strings.Locale, mixer.GetFloat("Music"), mixer.GetFloat("SFX")));
        Assert.False(LocalNotification.Instance.state || Data.Instance.SPlayerProfile.player.profile.visibility);
    }

    [Fact]
    public void Leaving_the_settings_while_the_practice_battle_is_sought_takes_the_cover_away()
    {
        using var game = Playtest.InLobby().Open("Setting");
        game.Wires.Delay = 0.5f;

        // Escape follows at once, before the delayed answer can start the battle. The cover has to
        // go without any battle to remove it.
        game.Click("Controls").Press(Key.Escape).Wait(3);

        Assert.Equal(("UIManager", false), (game.TopPage, SplashScreen.Instance.state));
    }

    [Fact]
    public void The_practice_battle_for_the_controls_returns_to_the_settings()
    {
        using var game = Playtest.InLobby().Open("Setting").Click("Controls").WaitForBattle().Wait(3).Click("Leave");

        game.WaitForScene("MainMenu").WaitForPage("Setting").Wait(1).Click("Setting/Back").WaitForPage("UIManager").Wait(1);

        Assert.True(game.CanClick("BattleButton"));
    }

    [Fact]
    public void The_credits_close_themselves_once()
    {
        using var game = Playtest.InLobby().Open("Setting").Click("Credits").WaitForPage("Credit");

        // After the credits have closed, 5 more seconds give a second closing time to happen; it
        // would take the settings away as well.
        game.WaitForPage("Setting", seconds: 20).Wait(5);

        Assert.Equal("Setting", game.TopPage);
    }

    /// <summary>
    /// The number is typed in Persian digits, yet the tests expect it stored in Latin ones behind
    /// +98.
    /// </summary>
    private static Playtest AskForCode(Playtest game) =>
        game.Open("Setting").Click("Phone").WaitForPage("MobileNumberSignInPopUp").Type("۰۹۱۲۳۴۵۶۷۸۹").Click("SendSms")
            .WaitUntil(() => game.CanClick("SendCode")).Wait(1);

    /// <summary>
    /// AskForCode runs before the argument is evaluated, so the outbox already holds the new code
    /// when it is read.
    /// </summary>
    private static Playtest LinkPhone(Playtest game) =>
        AskForCode(game).Type(Script.WithPersianDigits(game.Server.Outbox.Latest!.Code)).Click("SendCode");
}
