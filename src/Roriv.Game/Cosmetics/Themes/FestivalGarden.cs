using Roriv.Game.Lobby.Ambience;

namespace Roriv.Game.Cosmetics.Themes;

/// <summary>The calendar events' themes: the garden, dressed up.</summary>
public static class FestivalGarden
{
    public static Node Tulips() =>
        Dressed("tulips", WeatherKinds.Drifting("petal", rate: 4, size: 34, Palette.Pomegranate.Light));

    public static Node Lanterns() =>
        Dressed("lanterns", Backdrop.Glimmer("firefly", new(1900, 800), rate: 7, size: 48, speed: 30));

    private static Node Dressed(string folder, IElement air) => Garden.Build()
        .Holding(new Image(Picture.Load($"themes/{folder}/dressing")).Sized(Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y), air);
}
