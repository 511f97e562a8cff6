namespace Roriv.Game;

/// <summary>Turns its node for as long as it is shown.</summary>
public sealed class Spin(float degreesPerSecond) : Component
{
    protected override void OnFrame() => Node.Rotation = (Node.Rotation + degreesPerSecond * Clock.DeltaTime) % 360;
}
