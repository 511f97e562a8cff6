/*
 * Assembles the stadium scene and connects its parts. The ball, its shadow and the walls share one
 * floor height, and the theme's OnInitialize sets the physics going by asking for the walls and
 * releasing the ball.
 */
using Roriv.Engine.Physics;

namespace Roriv.Game.Cosmetics.Themes.Stadium;

/// <summary>A pitch under floodlights: ten kicks of the ball, and two wins in a row with Barez.</summary>
public static class StadiumTheme
{
    public const string Folder = "stadium";

    public static Node Build()
    {
        var floor = Toys.Spot(586, 882);
        var shadow = new Image(Picture.Load("themes/stadium/ball-shadow")).Sized(104, 28).At(floor.X, floor.Y);
        // Raised by its radius, the ball touches the floor from the start and its shadow has full
        // size.
        var ball = new Ball(shadow).At(floor.X, floor.Y + Ball.Radius);
        // Walls rebuilt after a change of size may leave the ball outside, so each rebuild hands
        // it the new room.
        var walls = new ScreenBoundsCollider(floor.Y) { OnRebuilt = ball.KeepInside };
        var theme = new LobbyTheme
        {
            RewardPopupName = "GreeceRewardPopup",
            secretActions = [new TapOnBallAction(ball, requiredTaps: 10), new StrikeWinWithHeroAction(Toys.Barez, 2)],
            OnInitialize = () =>
            {
                walls.CreateWalls();
                ball.MakeBallIntractiove();
            },
        };
        return theme.Staging(nameof(StadiumTheme),
            Backdrop.Of(Folder, 0x0F1A52, 0x103A44),
            Backdrop.Glimmer("twinkle", new(1800, 200), rate: 2.5f, size: 30, speed: 0).At(0, 30),
            new FloorLightAnimator(Toys.Spot(-300, 900), Toys.Spot(2220, 900)),
            shadow,
            Group(walls, ball).Fill().With(new BodyWorld(Toys.UnitsPerMetre)));
    }
}
