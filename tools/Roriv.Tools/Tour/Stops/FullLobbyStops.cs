using Roriv.Game.Cosmetics.Themes;
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The fullest lobby in every theme: a talking party of three, an offer, an event, a holiday and its egg.</summary>
internal sealed class FullLobbyStops : IStops
{
    /// <summary>These toys go all over the screen.</summary>
    private static readonly string[] Roaming = ["FlyingBat", "Cloud", "Football"];

    public IEnumerable<Stop> Stops => ThemeList.All.Select(theme =>
        new Stop($"fullest-{theme.Folder}", setup => Fullest(theme.Id, setup))
        {
            FurtherFaults = game => game.Overlaps(Roaming),
        });

    private static Playtest Fullest(int theme, Setup setup)
    {
        var game = Playtest.InLobby(
            player => player.UseTheme(theme),
            setup with { StartAs = StartAs.Veteran, Happenings = Happenings.All, Now = EventPlay.During(1) });
        while (game.Wait(1.5f).TopPage != "UIManager")
            game.Press(Key.Escape);
        return TeamUpStops.FillParty(game, setup);
    }
}
