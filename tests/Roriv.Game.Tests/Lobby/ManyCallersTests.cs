using Roriv.Game.Lobby;
using Roriv.Game.Tutorials;
using Roriv.Server;
using Roriv.Server.Tutorials;

namespace Roriv.Game.Tests.Lobby;

/// <summary>Everything that may come up in the lobby by itself comes at once, and the player knows only the back key.</summary>
public sealed class ManyCallersTests
{
    private const string Reset = "ResetGrid", Arena = "NewArenaCover", Rating = "RatePopUp";
    private const string Invitation = "TeamUpInvitePopUp", Link = "VersionsManager";

    /// <summary>What is seen for less than this has only flashed by.</summary>
    private const float Glance = 0.75f;

    private static readonly Setup Busy = new() { Happenings = Happenings.All & ~Happenings.PartyInvitations };

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 1)]
    [InlineData(0.15f, 0)]
    [InlineData(0.15f, 0.6f)]
    [InlineData(0.6f, 1.5f)]
    public void A_veteran_meets_every_caller(float lag, float lateness)
    {
        using var game = Playtest.AtLesson(TutorialTask.Rate, BeforeAnArena).WaitForLobby();
        var friend = game.AddFriend(arrange: player => player.UnlockEverything());
        game.Server.Settings.Happenings = Busy.Happenings;
        game.Wires.Delay = lag;

        var seen = MeetAll(game, friend, lateness);

        Assert.Empty(((string[])[Reset, Arena, Invitation, Link, Rating, "Offer", "TournamentOfferPopUp"]).Except(seen));
        game.Click("BattleButton").Click("Fight").WaitForScene("Battle");
    }

    [Theory]
    [InlineData(TutorialTask.HeroLevelup, 0, 0)]
    [InlineData(TutorialTask.TrophyRoadReward, 0.15f, 0.6f)]
    [InlineData(TutorialTask.ShopFreeReward, 0, 1)]
    public void A_newcomer_meets_those_meant_for_him_and_his_lesson_goes_on(TutorialTask lesson, float lag, float lateness)
    {
        using var game = Playtest.AtLesson(lesson, BeforeAnArena, Busy).WaitForLobby();
        var friend = game.AddFriend(arrange: player => player.UnlockEverything());
        game.Wires.Delay = lag;

        var seen = MeetAll(game, friend, lateness);

        Assert.Equal([Arena, Rating, Reset, Invitation, Link], seen.Order());
        Assert.NotNull(Pupil.Hinted);
        new Pupil(game).LearnUntil(() => TutorialManager.Instance.IsTutorialDone($"{lesson}"), minutes: 2);
    }

    [Fact]
    public void A_link_that_comes_during_a_search_is_followed_after_it()
    {
        using var game = Playtest.InLobby().Click("BattleButton").Wait(0.5f);
        DeepLinkManager.Receive("roriv?page=news");
        Assert.Null(game.Wait(0.5f).TopPage);

        game.WaitForScene("Battle").Wait(1).ReturnFromBattle(_ => { }).WaitForPage(Link);
    }

    private static void BeforeAnArena(Server.Accounts.Player player)
    {
        player.UnlockEverything();
        player.Trophies = 95;
    }

    /// <summary>Returns from a battle into all of them, looks at each for a while, and gives the names of those seen.</summary>
    /// <param name="lateness">The seconds after which the invitation and the link arrive.</param>
    private static HashSet<string> MeetAll(Playtest game, TestClient friend, float lateness)
    {
        // The prompt goes by the wins that the last lobby knew of.
        Data.Instance.SPlayerProfile.player.profile.profileData!.ModesStat.Add(new() { modeResult = new() { Win = 7 } });
        game.Server.Edit(game.PlayerId, player =>
        {
            player.Trophies = player.Heroes[1].Trophies = 400;
            player.Record.Wins = 7;
            player.Road.SeasonEndsAt = Busy.Now.AddDays(-1);
        });
        PreviousSceneTracker.Instance.SetPreviousScene(PreviousSceneState.Battle);
        Stage.Load("MainMenu");
        game.Frames(5).Wait(lateness);
        Assert.Null(friend.InviteToParty(game.PlayerId)["Error"]);
        DeepLinkManager.Receive("roriv?page=news");

        var seen = new HashSet<string>();
        for (var (looks, quiet) = (0, 0); quiet < 8; looks++)
        {
            Assert.True(looks < 60, $"The back key doesn't lead away from {game.TopPage}.");
            var shown = OnTop(game);
            var isCaller = shown != nameof(UIManager);
            quiet = isCaller ? 0 : quiet + 1;
            if (Enumerable.Range(0, 15).Any(_ => OnTop(game.Wait(Glance / 15)) != shown) || !isCaller)
                continue;
            seen.Add(shown);
            game.Press(Key.Escape);
        }

        Assert.Equal(game.Account.RewardTokens, Data.Instance.SPlayerProfile.player.rewardToken);
        Assert.Empty(PageManager.Instance.pageStack);
        return seen;
    }

    private static string OnTop(Playtest game) => game.TopPage switch
    {
        "TrophyRoad" => Array.Find([Reset, Arena], game.IsVisible) ?? "TrophyRoad",
        "HeroCardOfferPopUpController" or "XpOfferPopUp" => "Offer",
        var page => page ?? "",
    };
}
