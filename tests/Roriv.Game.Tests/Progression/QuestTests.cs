using System.Text.Json.Nodes;
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Progression.Pass;
using Roriv.Server;

namespace Roriv.Game.Tests.Progression;

public sealed class QuestTests
{
    private static readonly DateTimeOffset Tomorrow = new(2026, 3, 3, 0, 0, 0, TimeSpan.Zero);

    private static string LockedUntil20 => Strings.Get("UI", "opened in trophies").Replace("{trophy}", "20");

    [Fact]
    public void A_heros_quest_is_scrolled_to_and_its_tap_selects_him_as_he_is_dressed()
    {
        using var game = WithQuests(new Server.Pass.Quest(QuestGoalType.Win, 2, 900) { Id = "far", HeroId = 2, Value = 1 });
        var target = new QuestPanelTarget { id = 2, type = QuestDataType.Hero };

        BattlePassManager.Existing!.ShowQuestPanelByTarget("Quest", target, saveLast: true);
        game.Wait(1.5f);
        Assert.True(Screen.Rect.Contains(game.Find("Quest far").ScreenRect()));
        Assert.Contains("Win 2 battles with Tondar 1/2", game.TextOf("Quest far"));
        game.Click("Quest far").WaitForPage("UIManager").Wait(1);

        Assert.Equal((2, 2), (game.Account.SelectedHero, Data.Instance.SPlayerProfile.player.selectedHero));
        Assert.Equal((1, 1), (game.Account.Heroes[2].SelectedSkin, MenuCharacterController.Instance.GetActiveHero()!.skinId));
    }

    [Fact]
    public void A_win_finishes_the_quest_behind_the_heros_mark_and_moves_the_pass()
    {
        // The hero that the settled battle gives the player.
        const int hero = 1 + (int)GameMode.KillPoint;
        using var game = Playtest.InLobby(player =>
        {
            player.UnlockEverything();
            player.AddHero(player.SelectedHero = hero);
            player.Quests.Add(new(QuestGoalType.Win, 2, 900) { Id = "own", HeroId = hero, Value = 1, EndsAt = Tomorrow });
        });

        game.SettleBattle(GameMode.KillPoint, place: 1).ReturnFromBattle(_ => { }).WaitForLobby();
        game.Click("HeroQuestButton").Wait(1.5f);

        Assert.InRange(game.Account.Pass.Tier, 1, 30);
        Assert.Contains("2/2", game.TextOf("Quest own"));
        Assert.Equal($"{game.Account.Pass.Tier + 1}", game.TextOf("NextTier"));
    }

    [Fact]
    public void The_open_list_of_heroes_marks_a_new_days_quest()
    {
        using var game = WithQuests(new Server.Pass.Quest(QuestGoalType.Win, 2, 10) { Id = "old", IsDaily = true });
        game.Click("HeroesButton").Wait(1);
        Assert.False(game.IsVisible("Hero 1/Quest"));

        game.Server.Edit(game.PlayerId, player =>
            player.Quests.Add(new(QuestGoalType.Win, 2, 10) { Id = "new", HeroId = 1, EndsAt = Tomorrow.AddDays(1) }));
        game.Skip(TimeSpan.FromHours(12.1)).WaitUntil(() => game.IsVisible("Hero 1/Quest"), seconds: 10);
    }

    [Fact]
    public void Quests_that_cannot_be_done_say_so_and_a_modes_quest_chooses_it()
    {
        using var game = WithQuests(
            new(QuestGoalType.Win, 2, 10) { Id = "hero", HeroId = 9, IsDaily = true },
            new(QuestGoalType.Win, 2, 10) { Id = "hunt", Mode = GameMode.Hunt, IsDaily = true });
        SaveManager.Save("ActiveMode", GameMode.Fuse);

        game.Click("QuestButton").Wait(0.5f);
        Assert.Single(game.FindAll("DailyQuests/NextQuest"));
        game.Click("Quest hero").WaitForText(Strings.Get("ErrorTable", "This hero is unavailable for now"));
        game.Click("Quest hunt").WaitForPage("UIManager");

        Assert.Equal(GameMode.Hunt, SaveManager.Load<GameMode>("ActiveMode"));
    }

    [Fact]
    public void In_a_party_the_quest_of_a_mode_that_it_cannot_play_says_so()
    {
        using var game = Playtest.InLobby(
            player => player.Quests.Add(new(QuestGoalType.Win, 2, 10) { Id = "hunt", Mode = GameMode.Hunt, EndsAt = Tomorrow }),
            new Setup { StartAs = StartAs.Veteran });
        game.AddTeammate();

        game.Click("QuestButton").Click("Quest hunt").WaitForText("You can’t change the mode while in a team");
    }

    [Fact]
    public void A_quest_that_leads_from_a_heros_page_to_the_lobby_puts_the_chosen_hero_back_on_stage()
    {
        using var game = WithQuests(new Server.Pass.Quest(QuestGoalType.Win, 2, 10) { Id = "hunt", Mode = GameMode.Hunt });

        game.Click("HeroesButton").Click("Hero 2").WaitForPage("CharacterDetail").Wait(1);
        BattlePassManager.Existing!.ShowQuestPanelByTarget("Quest", new() { type = QuestDataType.Hero, id = 2 }, saveLast: true);
        game.Wait(1).Click("Quest hunt").WaitForPage("UIManager").Wait(1);

        Assert.Equal(1, MenuCharacterController.Instance.GetActiveHero()?.heroId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lobby_announces_the_next_days_quests_before_the_panel_is_opened(bool staysOpen)
    {
        // A quest of an unknown kind gets no card, so it can never be seen.
        using var game = WithQuests(new Server.Pass.Quest((QuestGoalType)99, 2, 10) { Id = "unknown" });
        game.Click("QuestButton").Wait(0.5f).Click("CurrentBattlePass").Press(Key.Escape).Wait(1);
        Assert.DoesNotContain("New", game.TextOf("QuestButton"));

        game.Skip(TimeSpan.FromDays(1));
        if (staysOpen)
            game.Wait(4);
        else
            game.Restart().WaitForLobby();

        Assert.Contains("New", game.TextOf("QuestButton"));
    }

    [Fact]
    public void The_tab_follows_player_data_that_comes_late_and_a_past_countdown_asks_slowly()
    {
        using var game = Playtest.LoggingIn(player => player.UnlockEverything());
        game.Wires.Lose("GetPlayerDataComplete", times: 12);
        game.WaitForLobby().Open("BattlePass").Click("Quest").WaitForText(LockedUntil20).Wait(7);
        var stale = JsonNode.Parse($"{game.Wires.Answers.Last(answer => answer.Name == "GetBattlePassComplete").Payload}")!;
        stale["DailyQuests"]!["TimeSpan"] = "0-00:00:00";
        game.Wires.Answer("GetBattlePass", stale.ToJsonString());

        game.Click("Quest").WaitForText("Daily quests").ForgetHistory();
        BattlePassManager.Existing!.GetBattlePassData();
        game.Wait(7);

        Assert.InRange(game.Wires.Sent("GetBattlePass").Count, 2, 6);
    }

    private static Playtest WithQuests(params Server.Pass.Quest[] quests) => Playtest.InLobby(player =>
    {
        player.UnlockEverything();
        player.AddSkin(2, player.AddHero(2).SelectedSkin = 1);
        player.Quests.AddRange(quests.Select(quest => quest with { EndsAt = Tomorrow }));
    });
}
