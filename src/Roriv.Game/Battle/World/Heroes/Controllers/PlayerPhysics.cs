namespace Roriv.Game.Battle;

/// <summary>
/// Keeps the player's own hero where his prediction says he is. That walks on the server's map: on a mirrored one, he would pass
/// some corners on the wrong side.
/// </summary>
internal sealed class PlayerPhysics(Node hero, GridPhysics grid, Mirror mirror, float speed)
{
    private const float Rounding = 0.02f;

    private Glide glide;

    public MovePrediction Prediction { get; private set; } =
        new(grid.ServerGrid(mirror), grid.maxPredictTime, Turned(mirror, hero.Position), speed);

    /// <summary>
    /// The server names the sample that a record is about, and tells a speed of 0 to whom may not walk. Older ones do neither.
    /// </summary>
    public bool HearsOfSamples { get; private set; }

    private Vector2 Place => Turned(mirror, Prediction.Position);

    /// <summary>Goes on from the hero's other form, which gets this one's prediction in exchange.</summary>
    public void TakeOver(PlayerPhysics other)
    {
        (Prediction, other.Prediction) = (other.Prediction, Prediction);
        (glide, HearsOfSamples) = (other.glide, other.HearsOfSamples);
    }

    public void StopMove(Vector2 position)
    {
        Prediction.StopMove(Turned(mirror, position));
        hero.Position = position;
        glide = default;
    }

    public void Correct(in MovementEvent movement)
    {
        var (start, speed) = (Turned(mirror, movement.position), movement.velocity.Length());
        if (movement.isForceMove)
            Prediction.SetForceData(start, TurnedWay(movement.velocity), movement.velocityLifeTime, speed, movement.hasDestroy);
        else
            Prediction.SetData(SampleOf(movement, start), start, speed);
        HearsOfSamples |= movement.sample != 0;

        Prediction.Step(0);
        glide.Begin(hero.Position - Place);
    }

    /// <param name="late">The part of this frame that already belongs to the new walk.</param>
    public void Walk(int sample, Vector2 direction, float late)
    {
        var before = Place;
        Prediction.Force(sample, TurnedWay(direction), late);
        glide.Begin(glide.Offset + before - Place);
        if (Prediction.Step(0))
            Show();
    }

    /// <summary>
    /// Once a frame, so that he moves evenly at any refresh rate: after the frame's corrections, and before its input, which
    /// starts from where they have put him.
    /// </summary>
    public void Step(float seconds)
    {
        glide.Fade(seconds);
        var (before, reach) = (Place, Prediction.Pace * seconds + Rounding);
        if (!Prediction.Step(seconds))
            return;

        // A wall that breaks or rises changes all of the sample that he is walking.
        var leap = before - Place;
        if (leap.Length() > reach)
            glide.Begin(glide.Offset + leap);
        Show();
    }

    private static Vector2 Turned(Mirror mirror, Vector2 place) => place with { X = mirror.Character(place.X) };

    private Vector2 TurnedWay(Vector2 way) => way with { X = mirror.Velocity(way.X) };

    private void Show() => hero.Position = Place + glide.Offset;

    private int SampleOf(in MovementEvent movement, Vector2 start) =>
        movement.sample != 0 ? movement.sample : Prediction.SampleAt(start, UDPClient.Instance.pingValue / 1000f);
}
