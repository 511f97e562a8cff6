using Roriv.Game.Cosmetics.Claiming;

namespace Roriv.Game.Cosmetics.Themes.Stars;

/// <summary>An observatory on a far moon, where an astronaut asks how many planets have rings.</summary>
public static class StarsTheme
{
    public const string Folder = "stars";

    /// <summary>They are painted into the backdrop.</summary>
    private const string RingedPlanets = "7";

    public static Picture AstronautPicture => Toys.Figure("astronaut").Still();

    public static Node Build()
    {
        var quiz = new SecretQuiz(RingedPlanets);
        var theme = new LobbyTheme
        {
            RewardPopupName = nameof(HolloweenRewardPopup),
            HasSky = false,
            backgroundMusic = Toys.Tune("Music_Theme_Stars"),
            secretActions = [quiz],
        };
        return theme.Staging(nameof(StarsTheme),
            Backdrop.Of(Folder, 0x12103A, 0x1B1748),
            Backdrop.Glimmer("twinkle", new(1900, 520), rate: 4, size: 28, speed: 0).At(0, 260),
            new SpaceSheep(Toys.Spot(616, 850), Toys.Spot(1230, 250)),
            Group(new Astronaut(theme, quiz)).Standing(276, 700));
    }
}
