using Roriv.Game.Framework.Animators;

namespace Roriv.Game.Battle;

/// <summary>Moves a tile's picture when it is built, hit, broken or burnt.</summary>
public sealed class TileAnimator() : ClipSetAnimator(Clips)
{
    public const float burningDuration = 3;

    private static readonly Color Soot = Color.Hex(0x5A3A3A);

    private static readonly AnimatorData Clips = new(
        tile => new Clip("Init").Stretch(tile, (0, new Vector2(0.6f, 0)), (0.28f, Vector2.One, Ease.OutBack)),
        tile => new Clip("Hit")
            .Stretch(tile, (0, Vector2.One), (0.04f, new Vector2(1.08f, 0.92f)), (0.2f, Vector2.One, Ease.OutBack)),
        tile => new Clip("Destroying")
            .Stretch(tile, (0, Vector2.One), (0.05f, new Vector2(1.15f)), (0.2f, new Vector2(1.2f, 0.3f)))
            .Alpha(tile, (0.05f, 1), (0.2f, 0)),
        tile => new Clip("Burning")
            .Tint(tile.Get<Image>()!, (0, Color.White), (0.5f, Soot))
            .Scale(tile, (0, 1), (burningDuration, 0.45f))
            .Alpha(tile, (0, 1), (0.5f, 0.6f), (burningDuration, 0)),
        tile => new Clip("Destroyed").Alpha(tile, (0, 0)));

    private TileBurnAnimator? tileBurnAnimator;

    public void PlayInit() => Play("Init");

    /// <summary>A hit during another animation is dropped, and answers false.</summary>
    public bool PlayHit()
    {
        if (GetCurrentAnimation().IsPlaying)
            return false;

        Play("Hit");
        return true;
    }

    public void PlayDestroy()
    {
        Play("Destroying");
        PlayQueued("Destroyed");
    }

    public void PlayBurn()
    {
        Play("Burning");
        PlayQueued("Destroyed");

        // Beside the picture, so that the flames do not shrink and fade with it.
        tileBurnAnimator ??= Node.Parent!.Add(new TileBurnAnimator());
        tileBurnAnimator.PlayBurningVFX();
    }
}

/// <summary>The flames of a burning tile. When the tile is gone they die down one by one.</summary>
public sealed class TileBurnAnimator : Component
{
    private readonly ParticleEffect burningVFX = new("battle/fx/flame-1", "battle/fx/flame-2")
    {
        PlaysWhenEnabled = false,
        Duration = TileAnimator.burningDuration,
        Burst = 2,
        Rate = 5,
        Area = new(0.7f, 0.6f),
        Direction = (80, 100),
        Speed = (0.5f, 1.1f),
        Size = (0.7f, 1.1f),
        Lifetime = (0.45f, 0.7f),
        SizeOverLife = Curve.Arc,
        AlphaOverLife = null,
    };

    public void PlayBurningVFX() => burningVFX.Play();

    protected override Node Build() => Group(burningVFX.At(0, 0.15f));
}
