/*
 * Drives the client's account requests over a live event connection to the practice server and
 * checks what the client's own parsers hand to the callbacks. A test connects first, either
 * without credentials or as a stored player, and then sends its requests one after the other
 * through Ask, which sets the callback before it sends. State is planted on the server by
 * Practice.Edit or by the requests themselves and read back through LogIn, so a value has to
 * survive both directions.
 */
namespace Roriv.Game.Tests.ServerAnswers;

public sealed class AccountAnswerTests : ConnectedClient
{
    [Fact]
    public void Sign_up_rename_and_login()
    {
        Connect();
        Assert.Equal("", Ask<RecoveryAccount>(() => Wire.CheckGMail("a@b.c", "1"), got => Wire.CheckGMailComplete = got).Id);
        var (id, code) = Ask<(string, string)>(
            () => Wire.SignUp("", "", "Guest"), got => Wire.signupComplete = (player, auth, _, _) => got((player.id, auth)));
        // Sign-up hands out an id and a code but the open connection was made without them, so the
        // client connects again with both before it renames and logs in.
        Connect(new(id, "", code));
        // The name is in Persian letters, so it also shows that text outside ASCII survives the
        // way there and back.
        Ask<string>(() => Wire.Rename("شیرین"), got => Wire.RenameComplete = (name, _, _, _) => got(name));
        // This changes the stored player behind the client's back, so hero 4 can reach the client
        // only through the login below.
        Practice.Edit(id, player => player.AddHero(4, level: 7).Cards = 12);

        var (me, match, controls) = LogIn();

        Assert.Equal(("شیرین", 100, 100, 1), (me.name, me.gold, me.GetCash(), me.selectedHero));
        // Each tuple is id, level, cards and number of items. Hero 1 has two items at level 1, and
        // hero 4 has four at level 7, which fits the catalogue's two weapons plus the items keyed
        // "4" and "7".
        Assert.Equal(
            [(1, 1, 0, 2), (4, 7, 12, 4)], me.heroes.Select(hero => (hero.heroid, hero.level, hero.cards, hero.Items.Count)));
        Assert.Equal([1, 2, 3, 4], me.emojiDeck);
        // Without a running match the login still hands on a match object, marked by a count of
        // -1, while controls that were never saved come as null.
        Assert.Equal(-1, match.playersCount);
        Assert.Null(controls);
    }

    [Fact]
    public void Account_links()
    {
        const string number = "+98-9121234567";
        // The number already belongs to another player, so the right code can't simply link it:
        // the answer is Switchable and names that owner.
        var owner = Practice.AddPlayer("Dara", player => player.Phone = number);
        ConnectAs();
        // One request serves both steps: an empty code asks the server to send one, and a filled
        // code confirms the number. The first call must come before the outbox is read, as it puts
        // the code there.
        RecoveryAccount Phone(string code) =>
            Ask<RecoveryAccount>(() => Wire.SetPhoneNumber(number, code), got => Wire.SetPhoneNumberComplete = got);

        var mail = Ask<RecoveryAccount>(() => Wire.SetGMail("a@b.c", "1"), got => Wire.SetGMailComplete = got);
        var sent = Phone("");
        var found = Phone(Practice.Outbox.Latest!.Code);

        Assert.Equal((AccountStatus.UnSuccess, AccountStatus.CodeSended), (mail.Status, sent.Status));
        Assert.Equal((AccountStatus.Switchable, owner.PlayerId, "Dara"), (found.Status, found.Id, found.Name));
    }

    [Fact]
    public void Settings_and_choices_come_back_at_login()
    {
        // Hero 4 is added because ChangeHero selects it further down.
        ConnectAs(player => player.AddHero(4));
        LogIn();
        string[] names = ["Movement", "Fire", "Ultimate", "Revive", "Reload", "ActiveA", "ActiveB", "EmojiSpray"];
        // Both -12.5 and 1.25 are exact in binary, so the floats can be compared for equality
        // after the round trip.
        var buttons = names.Select(name => new ButtonConfig { ButtonName = name, Position = new(-12.5f, 300), Scale = 1.25f });
        var layout = new JoystickConfig { Buttons = [.. buttons] };

        // This callback carries no data, so the adapter hands on true just to mark that the answer
        // came.
        Ask<bool>(() => Wire.SaveJoystickConfig(layout), got => Wire.SaveJoystickConfigComplete = () => got(true));
        Ask<bool>(() => Wire.SetProfileVisible(false), got => Wire.SetProfileVisibleComplete = got);
        Ask<int>(() => Wire.ChangeHero(4, 0, false), got => Wire.ChangeHeroComplete = (hero, _) => got(hero));
        Ask<int>(() => Wire.SetAvatar(3), got => Wire.SetAvatarComplete = (id, _) => got(id));
        Ask<int>(() => Wire.SetBanner(2), got => Wire.SetBannerComplete = (id, _) => got(id));
        Ask<int>(() => Wire.SetLobbyTheme(0, false), got => Wire.SetLobbyThemeComplete = (id, _) => got(id));
        Ask<object>(() => Wire.ChangeEmojiAndSprayDeck(4, 0, "Spray"), got => Wire.ChangeEmojiAndSprayDeckComplete = got);
        Ask<bool>(Wire.GetPlayerAvatars, got => Wire.GetPlayerAvatarsComplete = () => got(true));
        Ask<bool>(Wire.GetPlayerBanners, got => Wire.GetPlayerBannersComplete = () => got(true));

        var (me, _, controls) = LogIn();
        // Avatar and banner are sent as the numbers 3 and 2 but come back as text in the player's
        // tags.
        Assert.Equal((false, 4, "3", "2"), (me.profile.visibility, me.selectedHero, me.tags["Avatar"], me.tags["Banner"]));
        // Spray 4 was put in slot 0. From a deck of 1, 2, 3, 4 that gives 4, 2, 3, 1: the two
        // change places, and no spray is doubled or lost.
        Assert.Equal([4, 2, 3, 1], me.sprayDeck);
        Assert.Equal(names, controls!.Buttons.Select(button => button.ButtonName));
        Assert.Equal((new Vector2(-12.5f, 300), 1.25f), (controls.Buttons[1].Position, controls.Buttons[1].Scale));
    }

    [Fact]
    public void Every_read_that_the_lobby_repeats_is_answered()
    {
        ConnectAs();
        LogIn();

        // The values don't matter here, and even null counts as an answer. Each request only has
        // to be parsed and answered once within a second.
        Ask<object?>(Wire.GetCalendarEvent, got => Wire.GetCalendarEventComplete = (_, data) => got(data));
        Ask<object?>(Wire.GetClan, got => Wire.GetClanComplete = (status, _, _) => got(status));
        Ask<object?>(Wire.GetFriendsList, got => Wire.GetFriendsListComplete = (list, _, _) => got(list));
        Ask<object?>(Wire.GetInboxNotifications, got => Wire.GetInboxNotificationsComplete = (count, _) => got(count));
        Ask<object?>(() => Wire.DoneTutorialTask("Rate"), got => Wire.DoneTutorialTaskComplete = (gold, _, _, _, _) => got(gold));
        Ask<object?>(() => Wire.GetGameResultMessages(0), got => Wire.GetGameResultMessagesComplete = got);
        Ask<object?>(Wire.GetAllTournamentsSummary, got => Wire.GetAllTournamentsSummaryComplete = got);
        Ask<object?>(Wire.GetFriendsOnlineStatus, got => Wire.GetFriendsOnlineStatusComplete = got);
        Ask<object?>(Wire.GetPlayerLobbyThemes, got => Wire.GetPlayerLobbyThemesComplete = got);
        Ask<object?>(Wire.GetPastBattlePasses, got => Wire.GetPastBattlePassesComplete = got);
        Ask<object?>(Wire.GetWeeklyLeaderBoard, got => Wire.GetWeeklyLeaderBoardComplete = got);
        Ask<object?>(Wire.GetFortuneWheel, got => Wire.GetFortuneWheelComplete = got);
        Ask<object?>(Wire.EndTeamupMatch, got => Wire.EndTeamupMatchComplete = got);
        Ask<object?>(Wire.GetPiggyBank, got => Wire.GetPiggyBankComplete = got);
        Ask<object?>(Wire.GetInbox, got => Wire.GetInboxComplete = got);
        Ask<object?>(Wire.GetShop, got => Wire.GetShopComplete = got);

        // The proof here is not a callback value but the one AckSignals message that the client
        // must send within a second, so Ask isn't used.
        Wire.GetSignalComplete = _ => { };
        Wire.CheckSignal();
        Play.WaitUntil(() => Play.Wires.Sent("AckSignals").Count == 1, seconds: 1);
    }
}
