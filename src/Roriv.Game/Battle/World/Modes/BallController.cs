namespace Roriv.Game.Battle;

/// <summary>A ball: it rolls on from its last reported state, or lies at its carrier's feet.</summary>
public sealed class BallController : PoolableComponent
{
    private const float DegreesPerCell = 150;

    /// <summary>The server reports a ball this much short of its middle.</summary>
    private static readonly Vector2 WireOffset = new(0.5f, 0);

    private readonly Image _renderer = FieldArt.Sprite("items/ball", 1.15f);
    private Vector2 position;
    private Vector2 velocity;
    private float lastGameTime;
    private Glide glide;

    public BallData ballData { get; private set; }

    /// <summary>The battle time of the last report.</summary>
    public float ReportedAt { get; private set; }

    /// <summary>That of the last report of the free ball: a carried one is reported without.</summary>
    public float friction { get; private set; }

    /// <summary>Looked up each time, as a hero who transforms gets another body.</summary>
    public PlayerManager? Carrier => ballData.isOnGround ? null : BattleManager.Instance.GetPlayerByPId(ballData.ownerPid);

    public void UpdataBallData(BallData data, float genereteTime)
    {
        (ballData, ReportedAt) = (data, genereteTime);
        if (!data.isOnGround)
            return;

        position = new Vector2(data.xPos, data.yPos) + WireOffset;
        (velocity, friction, lastGameTime) = (new(data.xVel, data.yVel), data.friction, genereteTime);
        Roll();
        glide.Begin(Node.Position + FieldArt.HalfCell - position);
    }

    protected override Node Build() => Group(
        FieldArt.Sprite("items/ball-shadow", 0.9f).At(0, -0.28f),
        Group(_renderer, FieldArt.Sprite("items/ball-shine", 1.15f)).At(0, 0.08f)).Standing();

    protected override void OnLateFrame()
    {
        glide.Fade(Clock.DeltaTime);
        if (ballData.isOnGround)
        {
            Roll();
            MoveTo(position - FieldArt.HalfCell + glide.Offset);
        }
        else if (Carrier is { } carrier)
        {
            MoveTo(carrier.Node.Position + new Vector2(carrier.playerView.Node.Scale.X > 0 ? 0.45f : -0.45f, -0.2f));
        }
    }

    private void Roll()
    {
        var now = BattleManager.Instance.gameTime;
        if (now <= lastGameTime || velocity.IsStill())
            return;

        var grid = GridPhysics.Instance.Grid;
        (position, velocity) = BallFlight.SimulateMove(grid, position, velocity, now - lastGameTime, friction);
        lastGameTime = now;
    }

    private void MoveTo(Vector2 place)
    {
        var step = place - Node.Position;
        _renderer.Node.Rotation = (_renderer.Node.Rotation - (step.X + step.Y / 2) * DegreesPerCell) % 360;
        Node.Position = place;
    }
}

/// <summary>Points at a ball from the screen's edge while it is out of view.</summary>
public sealed class BallIndicator(Node target) : EdgeMarker(new Vector2(40))
{
    private readonly Image pointer = Kit.Image(FieldArt.Load("hud/pointer-ball"), 110);
    private Node _root = null!;

    protected override Vector2 Target => target.WorldPosition;

    protected override Node BuildSign() =>
        Group(_root = Group(pointer, Kit.Image(FieldArt.Load("items/ball"), 58)).Named("BallPointer").Hidden());

    protected override void Point(EGeneralDirectionType direction)
    {
        var view = BattleManager.Instance.camera_Battle;
        _root.SetActive(view.cameraTransitionDoneState && !view.camera.View.Contains(Target));
        pointer.Node.Rotation = (Target - _root.WorldPosition).Angle() - 90;
    }
}
