namespace Roriv.Game.Battle;

/// <summary>Keeps the player's own hero where his prediction says he is.</summary>
internal sealed class PlayerPhysics(Node hero, MovePrediction prediction)
{
    public MovePrediction Prediction => prediction;

    public void StopMove(Vector2 position)
    {
        prediction.StopMove(position);
        hero.Position = position;
    }

    /// <param name="late">The part of this frame that already belongs to the new walk.</param>
    public void Walk(Vector2 direction, float late)
    {
        prediction.Force(direction, late);
        Step(0);
    }

    /// <summary>
    /// Once a frame, so that he moves evenly at any refresh rate: after the frame's corrections, and before its input, which
    /// starts from where they have put him.
    /// </summary>
    public void Step(float seconds)
    {
        if (prediction.Step(seconds))
            hero.Position = prediction.Position;
    }
}
