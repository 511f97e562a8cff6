namespace Roriv.Game.Battle;

/// <summary>A sign on the screen that stands at a place of the world, or at the screen's edge towards it.</summary>
/// <param name="room">The canvas units that the sign needs around its middle.</param>
public abstract class EdgeMarker(Vector2 room) : Component
{
    private readonly EdgeSlide slide = new();
    private OffScreenController? offScreen;
    private Node sign = null!;

    /// <summary>The place in the world.</summary>
    protected abstract Vector2 Target { get; }

    protected abstract Node BuildSign();

    /// <summary>Called in every frame, once the sign is placed.</summary>
    protected abstract void Point(EGeneralDirectionType direction);

    protected sealed override Node Build() => Group(new Canvas(SortingLayer.Hud, 30).Holding(sign = BuildSign()));

    protected sealed override void OnEnabled() => slide.Rest();

    protected sealed override void OnLateFrame()
    {
        var view = BattleManager.Instance.camera_Battle;
        offScreen ??= new OffScreenController(view.camera);
        var margin = room + Camera_Battle.HudMargin;
        offScreen.SetMargin(2 * margin * view.CanvasUnit);
        var place = offScreen.UpdateOffScreen(Target).offScreenPosition;
        if (offScreen.Direction == EGeneralDirectionType.Idle)
        {
            slide.Rest();
        }
        else
        {
            var clear = BattleManager.Instance.InGameUI.ClearPlace(view.camera.WorldToScreen(place), margin, room, slide.Place);
            place = view.camera.ScreenToWorld(slide.Towards(clear));
        }

        sign.WorldPosition = place;
        Point(offScreen.Direction);
    }
}
