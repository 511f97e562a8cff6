namespace Roriv.Engine.Tweens;

/// <summary>
/// Moves up to four numbers from where they are when it starts to a goal. Positions, scales and colours all fit that shape.
/// </summary>
internal sealed class ValueTween : Tween
{
    private readonly Func<Vector4> read;
    private readonly Action<Vector4> write;
    private readonly Vector4 goal;
    private Vector4 start;
    private bool appliedEarly;

    public ValueTween(object? target, Func<Vector4> read, Action<Vector4> write, Vector4 goal, float seconds)
        : base(target, seconds)
    {
        (this.read, this.write, this.goal) = (read, write, goal);
        if (seconds > 0)
            return;

        start = read();
        appliedEarly = true;
        write(goal);
    }

    private protected override void Begin() => start = read();

    private protected override void Show(float progress, int laps)
    {
        // A motion without length has done its work when it was made; doing it again would undo what was set since.
        if (!appliedEarly)
            write(progress == 1 && laps == 0 ? goal : start + (goal - start) * (progress + laps));
        appliedEarly = false;
    }

    internal override void Postpone()
    {
        if (appliedEarly)
            write(start);
        appliedEarly = false;
    }
}
