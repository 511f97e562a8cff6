namespace Roriv.Game.Battle;

/// <summary>A drop of life that flies from a victim to the hero who took it.</summary>
public sealed class LifeStealEffect(PlayerManager owner) : Component
{
    private const float expireTime = 7;
    private const float CellsPerSecond = 2.4f;
    private const float Acceleration = 16;

    private float age;

    protected override Node Build() => Group(HeroParticles.LifeSteal().At(0, 0.4f)).Sorted(SortingLayer.Effects);

    protected override void OnFrame()
    {
        age += Clock.DeltaTime;
        if (!owner.Exists || age > expireTime || Vector2.Distance(Node.Position, owner.Node.Position) < 0.5f)
            Node.Destroy();
        else
            Node.Position =
                Maths.MoveTowards(Node.Position, owner.Node.Position, (CellsPerSecond + Acceleration * age) * Clock.DeltaTime);
    }
}
