using Roriv.Server;

namespace Roriv.Game.Tests.Lobby;

/// <summary>After a battle on a slow line, the new lobby goes by what the last one knew until its own answers come.</summary>
public sealed class SlowReturnTests
{
    [Theory]
    [InlineData("ModeButton", "SelectMode/FootballCard")]
    [InlineData("CalendarEventButton", "EventBattle")]
    [InlineData("ThemeButton", "LobbyThemeSelectPopup")]
    [InlineData("BattlePassButton Story", "Seasons")]
    [InlineData("ShopButton", "Shop/Price")]
    [InlineData("TrophyButton", "TrophyRoad")]
    [InlineData("BattleButton", "CancelSearch")]
    public void What_he_opens_before_the_first_answers_is_there(string way, string wanted)
    {
        using var game = Playtest.InLobby(
            new Setup { StartAs = StartAs.Veteran, Happenings = Happenings.CalendarEvent, Now = EventPlay.During(1) });
        game.Wires.Delay = 4;
        game.ReturnFromBattle(_ => { }).WaitForPage("UIManager");

        foreach (var button in way.Split(' '))
            game.Click(button);

        game.WaitUntil(() => game.IsVisible(wanted), seconds: 2);
    }
}
