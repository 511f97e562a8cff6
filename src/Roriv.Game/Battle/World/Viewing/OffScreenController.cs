namespace Roriv.Game.Battle;

/// <summary>The edge of the screen beyond which something lies; Idle while it is in view.</summary>
public enum EGeneralDirectionType { Top, Down, Left, Right, Idle }

/// <summary>Finds the place of a marker: on its target while that is in view, else on the view's border towards it.</summary>
public sealed class OffScreenController(Camera camera)
{
    public Action? onOffScreenAct;
    public Action? onOnScreenAct;
    public Action<EGeneralDirectionType>? onOffScreenGeneralDirectionChangeAct;

    private Vector2 margin;

    public Vector2 offScreenPosition { get; private set; }

    public EGeneralDirectionType Direction { get; private set; } = EGeneralDirectionType.Idle;

    /// <summary>Takes that many world units off the view's width and height, half on each side.</summary>
    public OffScreenController SetMargin(Vector2 margin)
    {
        this.margin = margin;
        return this;
    }

    public OffScreenController UpdateOffScreen(Vector2 position)
    {
        var centre = camera.Node.WorldPosition;
        var away = position - centre;
        var reach = Vector2.Abs(away) / Vector2.Max((camera.View.Size - margin) / 2, new(0.01f));
        var farthest = Math.Max(reach.X, reach.Y);
        offScreenPosition = farthest <= 1 ? position : centre + away / farthest;

        if (farthest <= 1)
            Turn(EGeneralDirectionType.Idle);
        else if (reach.X >= reach.Y)
            Turn(away.X > 0 ? EGeneralDirectionType.Right : EGeneralDirectionType.Left);
        else
            Turn(away.Y > 0 ? EGeneralDirectionType.Top : EGeneralDirectionType.Down);
        return this;
    }

    private void Turn(EGeneralDirectionType direction)
    {
        var before = Direction;
        Direction = direction;
        if (direction == before)
            return;

        if (direction == EGeneralDirectionType.Idle)
        {
            onOnScreenAct?.Invoke();
            return;
        }

        if (before == EGeneralDirectionType.Idle)
            onOffScreenAct?.Invoke();
        onOffScreenGeneralDirectionChangeAct?.Invoke(direction);
    }
}
