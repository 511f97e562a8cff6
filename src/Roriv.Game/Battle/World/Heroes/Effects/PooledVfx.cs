namespace Roriv.Game.Battle;

/// <summary>An effect that plays once at a place on the map and then returns to its pool.</summary>
public sealed class PooledVfx(string tag, ParticleEffect effect) : Component, IPooledObject
{
    /// <summary>Longer than any of the effects.</summary>
    private const float Seconds = 1.5f;

    private readonly ParticleEffect effect = effect;

    public static void Play(string tag, Vector2 localPosition)
    {
        if (ObjectPooling.SpawnEffect(tag) is not PooledVfx vfx)
            return;
        vfx.Node.Position = localPosition;
        vfx.Node.SetActive(true);
        vfx.effect.Play();
        vfx.CallLater(vfx.Return, Seconds);
    }

    protected override Node Build() => Group(effect).Named(tag).Sorted(SortingLayer.Effects, 10);

    private void Return()
    {
        Node.SetActive(false);
        ObjectPooling.AddToPool(tag, this);
    }
}

/// <summary>The pools of the effects that are played on the map.</summary>
public sealed class VFXData
{
    public const string Spawn = "Spawn", Death = "Death", Teleport = "Teleport", Transform = "Transform", Invisible = "Invisible";

    public readonly List<ObjectPooling.Pool> vfxes =
    [
        Pool(Spawn, HeroParticles.Spawn),
        Pool(Death, HeroParticles.Death),
        Pool(Teleport, HeroParticles.Teleport),
        Pool(Transform, HeroParticles.Transform),
        Pool(Invisible, HeroParticles.Invisible),
    ];

    private static ObjectPooling.Pool Pool(string tag, Func<ParticleEffect> effect) =>
        new(tag, () => new PooledVfx(tag, effect()), size: 6);
}
