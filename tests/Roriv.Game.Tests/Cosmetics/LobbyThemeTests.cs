using Roriv.Game.Cosmetics.Themes;

namespace Roriv.Game.Tests.Cosmetics;

public sealed class LobbyThemeTests
{
    [Theory]
    [InlineData(null, true)]
    [InlineData(-1, true)]
    [InlineData(6, false)]
    public void The_reward_is_offered_when_all_hidden_actions_are_done_and_it_may_be_claimed(int? hoursToClaim, bool isOffered)
    {
        using var game = Playtest.Empty();
        Data.Instance.SLobbyThemes.Initialize([new() { HasReward = true, Reward = new() }]);
        Data.Instance.SPlayerProfile.themes =
            [new() { claimTime = hoursToClaim is { } hours ? Clock.Now.AddHours(hours) : null }];
        var (quiz, prop) = (new SecretQuiz("ABC"), new TapSecrectObject(requiredTaps: 2));
        var theme = new LobbyTheme { RewardPopupName = nameof(DefaultPopUp), secretActions = [quiz, prop] };
        game.Show(theme.Holding(quiz, prop.Sized(200).Named("Prop")));
        theme.SetThemeModel(0);
        theme.InitializeTheme();

        quiz.SetAnswer("ABC");
        game.Wait(2).Click("Prop").Wait(0.5f).Click("Prop").Wait(2);
        Assert.True(quiz.IsCompleted && !prop.IsCompleted);

        game.Click("Prop").Wait(0.5f);
        Assert.Equal(isOffered, game.TopPage == nameof(DefaultPopUp));
        Assert.False(quiz.IsCompleted);
    }
}
