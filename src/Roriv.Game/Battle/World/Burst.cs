namespace Roriv.Game.Battle;

/// <summary>The recipe of a one-off effect: each layer throws its <see cref="ParticleEffect.Burst"/> of particles.</summary>
public sealed class Burst(params Func<ParticleEffect>[] layers)
{
    public IReadOnlyList<Func<ParticleEffect>> Layers => layers;

    public static Burst operator +(Burst first, Burst second) => new([.. first.Layers, .. second.Layers]);

    /// <summary>Pieces that are thrown up and tumble down.</summary>
    public static Burst Chips(string picture, int count, float size = 0.32f) => new(() => new($"battle/fx/{picture}")
    {
        Burst = count,
        Area = new(0.4f),
        Direction = (20, 160),
        Speed = (2.5f, 6.5f),
        Gravity = new(0, -18),
        Spin = (-540, 540),
        Size = (size * 0.7f, size * 1.3f),
        Lifetime = (0.35f, 0.6f),
        AlphaOverLife = LateFade,
    });

    /// <summary>One picture that pops up and is gone.</summary>
    public static Burst Flash(string picture, float size, float seconds = 0.18f, Color? tint = null) =>
        new(() => new($"battle/{picture}")
        {
            Burst = 1,
            Size = size,
            Lifetime = seconds,
            Rotation = (-25, 25),
            Color = tint ?? Color.White,
            SizeOverLife = new Curve((0, 0.4f), (0.5f, 0.95f, Ease.OutQuad), (1, 1)),
            AlphaOverLife = LateFade,
        });

    /// <summary>Pictures that fly out flat, about as far as <paramref name="reach"/>.</summary>
    public static Burst Scatter(string picture, int count, float reach, float size, float seconds = 0.4f, Color? tint = null) =>
        new(() => new($"battle/{picture}")
        {
            Burst = count,
            Speed = (reach * 2.5f, reach * 6),
            Drag = 5.5f,
            FacesMotion = picture is "fx/spark" or "bullets/frost-shard" or "bullets/thorn",
            Size = (size * 0.7f, size),
            Lifetime = (seconds * 0.7f, seconds),
            Color = tint ?? Color.White,
            AlphaOverLife = LateFade,
        });

    private static Curve LateFade { get; } = new((0, 1), (0.6f, 1), (1, 0));
}

/// <summary>Plays bursts anywhere on the map. All bursts of a kind share their emitters, so playing one makes nothing.</summary>
public sealed class BurstPlayer : Component
{
    private readonly Dictionary<Func<ParticleEffect>, ParticleEffect> emitters = [];

    public void Play(Burst? burst, Vector2 position)
    {
        for (var i = 0; i < burst?.Layers.Count && !OldNews.IsTold; i++)
        {
            var emitter = EmitterOf(burst.Layers[i]);
            emitter.Node.Position = position;
            emitter.Emit(emitter.Burst);
        }
    }

    protected override Node Build() => new Node().Sorted(SortingLayer.Effects, 10);

    private ParticleEffect EmitterOf(Func<ParticleEffect> layer)
    {
        if (emitters.TryGetValue(layer, out var emitter))
            return emitter;

        emitters[layer] = emitter = layer();
        (emitter.PlaysWhenEnabled, emitter.StaysBehind) = (false, true);
        return Node.Add(emitter);
    }
}
