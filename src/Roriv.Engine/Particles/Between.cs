namespace Roriv.Engine.Particles;

/// <summary>A number that each particle draws for itself. Written as <c>(0.3f, 0.6f)</c>, or as one number for all.</summary>
public readonly record struct Between(float Min, float Max)
{
    public static implicit operator Between(float value) => new(value, value);

    public static implicit operator Between((float Min, float Max) range) => new(range.Min, range.Max);

    public float Draw() => Min == Max ? Min : Chance.Range(Min, Max);
}
