using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Events.Modes;
using Roriv.Server;

namespace Roriv.Game.Tests.Lobby;

public sealed class ModeTests : LobbyTest
{
    [Fact]
    public void Picking_the_rotating_mode_changes_the_button_and_the_next_match()
    {
        using var game = WithRotation(GameMode.KillPoint);
        Assert.Equal("Hunt", game.TextOf("ModeName"));

        game.Click("ModeButton").Click("KillPointCard").WaitForPage("UIManager").Wait(1);
        Assert.Equal("Kill Point", game.TextOf("ModeName"));

        game.Click("BattleButton").WaitUntil(() => Data.Instance.SBattleData.matchMake.IsFound);
        Assert.Equal(GameMode.KillPoint, Data.Instance.SBattleData.matchMake.mode);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(25)]
    public void A_new_battle_from_the_result_keeps_its_mode_though_the_turn_has_ended(float secondsAway)
    {
        using var game = WithRotation(GameMode.KillPoint);
        game.Click("ModeButton").Click("KillPointCard").WaitForPage("UIManager").Wait(1).Click("BattleButton").WaitForBattle();
        game.Wait(1).Minimise(TimeSpan.FromSeconds(secondsAway)).Server.Battles.Running.Last().World.Referee.End(winner: 0);
        game.Server.Settings.RotatingModes = [GameMode.Fuse];

        game.WaitForPage("GameResult").Wait(2).Click("Next").WaitUntil(() => game.CanClick("NewMatch")).Click("NewMatch");
        game.WaitUntil(() => Data.Instance.SBattleData.matchMake.IsFound);
        Assert.Equal(GameMode.KillPoint, Data.Instance.SBattleData.matchMake.mode);
    }

    [Fact]
    public void While_switching_is_locked_the_card_says_why_and_the_stable_mode_stays()
    {
        using var game = Playtest.InLobby().Click("ModeButton");
        var rotating = Data.Instance.SPlayerData.PlayerData.Modes.SwitchableModes[0];

        AssertToast(game.Click($"{rotating}Card"), "You need more trophies to unlock this");
        Assert.Equal(("SelectMode", GameMode.Hunt), (game.TopPage, ActiveMode));
    }

    [Fact]
    public void The_cards_move_up_at_each_turn_of_the_rotation_and_at_no_other_answer()
    {
        using var game = WithRotation(GameMode.KillPoint, GameMode.Football, GameMode.Fuse).Click("ModeButton").Wait(0.5f);
        var order = Cards();
        SocketIOController.Instance.GetPlayerData();
        game.Wait(2);
        Assert.Equal(order, Cards());

        for (var turn = 0; turn < 2; turn++)
        {
            game.Skip(game.Server.Settings.RotationPeriod).Wait(5);
            order = [.. order[1..], order[0]];
            Assert.Equal(order, Cards());
        }

        List<GameMode> Cards() => [.. Stage.FindAll<ModesItemController>().Skip(1).Select(card => card.myGameMode)];
    }

    [Fact]
    public void With_only_the_stable_mode_on_offer_it_is_chosen_and_an_ended_countdown_asks_only_now_and_then()
    {
        using var game = WithRotation(GameMode.KillPoint);
        SaveManager.Save("ActiveMode", GameMode.KillPoint);
        var stale = new PlayerDataModel
        {
            Modes = new() { AvailableModes = [GameMode.Hunt] },
            UnlockedEvents = new() { ModeSwitching = true },
        };
        var (lobby, asked) = (SocketIOController.Instance.GetPlayerDataComplete!, game.Wires.Sent("GetPlayerData").Count);
        SocketIOController.Instance.GetPlayerDataComplete = _ => lobby(stale);

        lobby(stale);
        game.Wait(5);

        Assert.Equal(GameMode.Hunt, ActiveMode);
        Assert.InRange(game.Wires.Sent("GetPlayerData").Count - asked, 1, 2);
    }

    [Fact]
    public void A_rotation_that_was_just_unlocked_comes_into_view_from_under_an_events_card()
    {
        using var game = Playtest.InLobby(
            new Setup { StartAs = StartAs.Veteran, Happenings = Happenings.CalendarEvent, Now = EventPlay.During(1) });
        var rotating = Data.Instance.SPlayerData.PlayerData.Modes.SwitchableModes[0];
        SaveManager.Save(ModesItemController.HintKey, true);

        var list = game.Click("ModeButton").Wait(2).Find($"SelectMode/{rotating}Card").GetInParent<ScrollView>()!;

        Assert.True(list.MaxOffset > 0);
        Assert.Equal(1, list.Progress, 0.01f);
    }

    [Fact]
    public void An_events_card_leaves_with_its_event_and_the_next_one_comes()
    {
        using var game = Playtest.InLobby(
            new Setup { StartAs = StartAs.Veteran, Happenings = Happenings.CalendarEvent, Now = EventPlay.During(1) });
        game.Click("ModeButton").Wait(1);
        Assert.Equal(3, Groups());

        game.Skip(TimeSpan.FromMinutes(49)).Wait(3);
        Assert.Equal(("SelectMode", 2), (game.TopPage, Groups()));

        game.Skip(TimeSpan.FromMinutes(11)).WaitUntil(() => Groups() == 3, seconds: 62);

        int Groups() => Stage.FindAll<ModesContentController>().Count();
    }

    [Fact]
    public void A_bubble_that_has_closed_by_itself_takes_no_click()
    {
        using var game = WithRotation(GameMode.KillPoint).Click("ModeButton").Wait(0.5f).Click("KillPointCard/Info").Wait(7);

        Assert.Equal("UIManager", game.Click("KillPointCard").Wait(1).TopPage);
    }

    [Theory]
    [InlineData("HuntCard")]
    [InlineData("KillPointCard")]
    public void A_modes_description_opens_on_the_screen(string card)
    {
        using var game = WithRotation(GameMode.KillPoint).Click("ModeButton").Wait(0.5f).Click($"{card}/Info").Wait(0.5f);

        Assert.True(Screen.Rect.Contains(game.Find<Label>($"{card}/Info").Node.ScreenRect()));
    }

    private static Playtest WithRotation(params GameMode[] modes)
    {
        var game = Playtest.LoggingIn(player => player.Unlocked.Add(EventType.ModeSwitching));
        game.Server.Settings.RotatingModes = modes;
        return game.WaitForLobby();
    }

    [Theory]
    [InlineData(true, "UIManager")]
    [InlineData(false, nameof(SpaceQuizPopup))]
    public void An_accepted_invitation_is_closed_only_together_with_the_choice_of_modes(bool isChoosing, string pageAfter)
    {
        using var game = Playtest.InLobby(AsVeteran);
        if (isChoosing)
            game.Click("ModeButton").WaitForPage("SelectMode");

        // Any pop-up will do for the invitation.
        PageManager.Instance.ShowPageByName(nameof(SpaceQuizPopup), saveLast: true);
        game.Wait(0.5f);
        EventManager.Instance.SendGlobalEvent("AcceptTeamupInvite");

        Assert.Equal(pageAfter, game.Wait(0.5f).TopPage);
    }
}
