using Roriv.Game.Cosmetics.Claiming;

namespace Roriv.Game.Cosmetics.Themes.Funfair;

/// <summary>A fairground with a knife thrower's wheel: three of five knives must hit a cream section.</summary>
public static class FunfairTheme
{
    public const string Folder = "funfair";

    private const float GuestsPause = 2.5f;

    public static Node Build()
    {
        var score = new ScoreCalculator(RequiredScore: 3);
        var theme = new LobbyTheme
        {
            RewardPopupName = nameof(GreeceRewardPopup),
            backgroundMusic = Toys.Tune("Music_Theme_Funfair"),
            secretActions = [score],
        };
        var rack = new KnifeRack().Standing(1326, 872);
        var wheel = new WheelController(score, rack).Standing(1452, 272);
        var lights = new WheelLightController(Toys.Spot(886, 240), Toys.Spot(960, 236), Toys.Spot(1034, 240));
        var coolDown = new GameCoolDown(theme, wheel) { OnRestart = Restart }.Standing(1452, 272);

        wheel.OnHitCream = () =>
        {
            score.AddScore();
            lights.TurnOnLight();
            if (!theme.isMyOwnTheme)
                score.Evaluate();
        };
        wheel.OnFail = () =>
        {
            lights.AnimateTurnOffLight();
            Rest(coolDown.ShowTimer);
        };
        score.OnDone = () =>
        {
            wheel.PlayWinFeedback();
            Rest(coolDown.OnWin);
        };

        return theme.Staging(nameof(FunfairTheme),
            Backdrop.Of(Folder, 0x2A1250, 0x26143F),
            Backdrop.Glimmer("twinkle", new(1900, 300), rate: 2, size: 30, speed: 0).At(0, 370),
            lights, wheel, coolDown, rack);

        // A guest in the leader's theme plays for fun, and need not wait a day.
        void Rest(Action startCoolDown)
        {
            if (theme.isMyOwnTheme)
                startCoolDown();
            else
                wheel.CallLater(Restart, GuestsPause);
        }

        void Restart()
        {
            score.Reset();
            lights.TurnOffLights();
            wheel.ResetData();
        }
    }
}
