namespace Roriv.Game.Battle.World.Heroes.Controllers;

/// <summary>Keeps the player's own hero where his prediction says he is.</summary>
internal sealed class PlayerPhysics(Node hero, MovePrediction prediction)
{
    public MovePrediction Prediction => prediction;

    public void StopMove(Vector2 position)
    {
        prediction.StopMove(position);
        hero.Position = position;
    }

    /// <summary>
    /// Once a frame, so that he moves evenly at any refresh rate: after the frame's corrections, and before its input, which
    /// starts from where they have put him.
    /// </summary>
    public void Step()
    {
        if (prediction.Step(Clock.DeltaTime))
            hero.Position = prediction.Position;
    }
}
