namespace Roriv.Game.Figures.Materials;

/// <summary>
/// Draws a rig with another material while it is switched on. It owns the alpha, flash and dissolve of the rig's node.
/// </summary>
public class SkeletonMaterialReplacement(Rig skeletonAnimation, SkeletonMaterial replacementMaterial) : Component
{
    public readonly Rig skeletonAnimation = skeletonAnimation;
    public SkeletonMaterial originalMaterial = new();
    public SkeletonMaterial replacementMaterial = replacementMaterial;

    /// <summary>A change takes effect in the next frame.</summary>
    public bool replacementEnabled = true;

    private bool previousEnabled;

    /// <summary>Switches it at once.</summary>
    public void ReplaceMaterial(bool enabled)
    {
        previousEnabled = replacementEnabled = enabled;
        (enabled ? replacementMaterial : originalMaterial).ApplyTo(skeletonAnimation.Node);
    }

    /// <summary>Applies <see cref="replacementEnabled"/> now.</summary>
    public void SetReplacementEnabled() => ReplaceMaterial(replacementEnabled);

    // The material is applied in every frame while it is on, because tweens change its values.
    protected override void OnLateFrame()
    {
        if (replacementEnabled || previousEnabled)
            SetReplacementEnabled();
    }
}

/// <summary>The replacement for a rig in the UI, whose fill follows <see cref="phase"/>.</summary>
public sealed class SkeletonUIMaterialReplacement(Rig skeletonAnimation, SkeletonMaterial replacementMaterial)
    : SkeletonMaterialReplacement(skeletonAnimation, replacementMaterial)
{
    public float phase = 1;

    protected override void OnLateFrame()
    {
        replacementMaterial.FillPhase = phase;
        base.OnLateFrame();
    }
}
