namespace Roriv.Game.Battle;

/// <summary>Keeps the player's own hero where his prediction says he is.</summary>
internal sealed class PlayerPhysics(Node hero, MovePrediction prediction)
{
    private const float Rounding = 0.02f;

    private Glide glide;

    public MovePrediction Prediction { get; private set; } = prediction;

    /// <summary>
    /// The server names the sample that a record is about, and tells a speed of 0 to whom may not walk. Older ones do neither.
    /// </summary>
    public bool HearsOfSamples { get; private set; }

    /// <summary>Goes on from the hero's other form, which gets this one's prediction in exchange.</summary>
    public void TakeOver(PlayerPhysics other)
    {
        (Prediction, other.Prediction) = (other.Prediction, Prediction);
        (glide, HearsOfSamples) = (other.glide, other.HearsOfSamples);
    }

    public void StopMove(Vector2 position)
    {
        Prediction.StopMove(position);
        hero.Position = position;
        glide = default;
    }

    public void Correct(in MovementEvent movement)
    {
        var speed = movement.velocity.Length();
        if (movement.isForceMove)
            Prediction.SetForceData(
                movement.position, movement.velocity, movement.velocityLifeTime, speed, movement.hasDestroy);
        else
            Prediction.SetData(SampleOf(movement), movement.position, speed);
        HearsOfSamples |= movement.sample != 0;

        Prediction.Step(0);
        glide.Begin(hero.Position - Prediction.Position);
    }

    /// <param name="late">The part of this frame that already belongs to the new walk.</param>
    public void Walk(int sample, Vector2 direction, float late)
    {
        var before = Prediction.Position;
        Prediction.Finish();
        glide.Begin(glide.Offset + before - Prediction.Position);
        Prediction.Force(sample, direction, late);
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
        var (before, reach) = (Prediction.Position, Prediction.Pace * seconds + Rounding);
        if (!Prediction.Step(seconds))
            return;

        // A wall that breaks or rises changes all of the sample that he is walking.
        var leap = before - Prediction.Position;
        if (leap.Length() > reach)
            glide.Begin(glide.Offset + leap);
        Show();
    }

    private void Show() => hero.Position = Prediction.Position + glide.Offset;

    private int SampleOf(in MovementEvent movement) =>
        movement.sample != 0 ? movement.sample : Prediction.SampleAt(movement.position, UDPClient.Instance.pingValue / 1000f);
}
