using Roriv.Engine.Physics;

namespace Roriv.Game.Unused;

/// <summary>Notes in the log when a particle of the effect on its node flies into a collider.</summary>
public sealed class FlyCollisionController : Component
{
    private int particlesInside;

    protected override void OnFrame()
    {
        if (Node.Get<ParticleEffect>() is not { } effect)
            return;
        var before = particlesInside;
        particlesInside = 0;
        for (var i = 0; i < effect.Count; i++)
            particlesInside += Casts.Point(effect.WorldPositionOf(i), LayerMask.All) is null ? 0 : 1;
        if (particlesInside > before)
            Logger.Log("FlyCollision");
    }
}
