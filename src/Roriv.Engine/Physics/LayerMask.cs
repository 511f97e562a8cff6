/*
 * Holds a set of layers as one bit each, by which casts and triggers pick colliders.
 */
namespace Roriv.Engine.Physics;

/// <summary>A choice of node layers: <c>LayerMask.Of(6, 13)</c>.</summary>
public readonly record struct LayerMask(int Bits)
{
    public static LayerMask All => new(~0);

    public static LayerMask Of(params ReadOnlySpan<int> layers)
    {
        var bits = 0;
        foreach (var layer in layers)
            bits |= 1 << layer;
        return new(bits);
    }

    /// <summary>
    /// Shift counts wrap at 32, so layer 33 would test layer 1's bit.
    /// </summary>
    public bool Has(int layer) => (Bits & (1 << layer)) != 0;
}
