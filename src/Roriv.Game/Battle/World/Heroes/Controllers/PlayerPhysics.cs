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

    protected override void OnFixedStep()
    {
        if (prediction.Step(Clock.FixedDeltaTime))
            Node.Position = prediction.Position;
    }
}
