namespace Roriv.Game.Battle;

/// <summary>A flag or a fuse on its short way to a hero or to the ground. Places are the world's.</summary>
public abstract class FlyingItem : PoolableComponent
{
    private const float _curveDue = 0.55f, _noneCurveDue = 0.25f, ArcHeight = 1.6f;

    private Vector2 _fromPos;
    private Vector2 _toPos;
    private Node? _toPosTransform;
    private float _elapsedTime;
    private bool _isCurveMove;

    public bool IsFlying { get; private set; }

    /// <summary>Flies after a moving target and vanishes there. Ignored during a flight.</summary>
    public void StartDrop(Vector2 fromPos, Node toPos, bool curve) => Launch(fromPos, toPos, toPos.WorldPosition, curve);

    /// <summary>Flies to a spot and stays there. Ignored during a flight.</summary>
    public void StartDrop(Vector2 fromPos, Vector2 toPos, bool curve) => Launch(fromPos, null, toPos, curve);

    public void StopDrop() => IsFlying = false;

    protected override void OnFrame()
    {
        if (!IsFlying)
            return;

        _elapsedTime += Clock.DeltaTime;
        if (_toPosTransform.IsAlive())
            _toPos = _toPosTransform.WorldPosition;
        var t = Maths.Clamp01(_elapsedTime / (_isCurveMove ? _curveDue : _noneCurveDue));
        var lift = _isCurveMove ? ArcHeight * 4 * t * (1 - t) : 0;
        Node.WorldPosition = Vector2.Lerp(_fromPos, _toPos, t * t * (3 - 2 * t)) + new Vector2(0, lift);
        if (t < 1)
            return;

        IsFlying = false;
        Node.SetActive(_toPosTransform is null);
    }

    private void Launch(Vector2 from, Node? target, Vector2 to, bool curve)
    {
        if (IsFlying)
            return;

        (_fromPos, _toPosTransform, _toPos, _isCurveMove) = (from, target, to, curve);
        (_elapsedTime, IsFlying) = (0, true);
        Node.WorldPosition = from;
        Node.SetActive(true);
    }
}
