using Roriv.Game.Framework.Collecting;

namespace Roriv.Game.Lobby;

// Not built yet: the flight, the "+amount" text and the target's shake.
/// <summary>Flies an amount to the counter that collects it.</summary>
public sealed class ParticleCollector(CollectParticleUI collectParticleUI, Node finishPoint) : Component
{
    public CollectParticleUI collectParticleUI { get; } = collectParticleUI;

    public void SetEndPosition(Node target) => finishPoint.WorldPosition = target.WorldPosition;

    public void CollectParticleByName(CollectRewardUI? data, Action? Shaking = null, Action? Finish = null)
    {
        collectParticleUI.collectData = data;
        Shaking?.Invoke();
        Finish?.Invoke();
    }
}
