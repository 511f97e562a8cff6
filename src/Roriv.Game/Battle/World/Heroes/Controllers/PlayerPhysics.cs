namespace Roriv.Game.Battle.World.Heroes.Controllers;

/// <summary>Keeps the player's own hero where his prediction says he is.</summary>
public sealed class PlayerPhysics(MovePrediction prediction) : Component
{
    public MovePrediction Prediction => prediction;

    public void StopMove(Vector2 position)
    {
        prediction.StopMove(position);
        Node.Position = position;
    }

    /// <summary>
    /// A correction takes effect at once, or an input in the same frame would start from the old place and undo it.
    /// </summary>
    public void SetData(Vector2 position, float speed)
    {
        prediction.SetData(position, speed);
        Step(0);
    }

    protected override void OnFixedStep() => Step(Clock.FixedDeltaTime);

    private void Step(float seconds)
    {
        if (prediction.Step(seconds))
            Node.Position = prediction.Position;
    }
}
