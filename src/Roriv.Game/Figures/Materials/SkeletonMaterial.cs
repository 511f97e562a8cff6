namespace Roriv.Game.Figures.Materials;

/// <summary>A way to draw a figure: see-through, filled with a colour, crumbling.</summary>
public sealed class SkeletonMaterial
{
    public const float Dissolved = 0.1f, Whole = 0.5f;

    public float Alpha { get; set; } = 1;

    /// <summary>Laid over the figure, as strongly as its alpha times <see cref="FillPhase"/>.</summary>
    public Color Fill { get; set; }

    public float FillPhase { get; set; } = 1;

    /// <summary>
    /// From <see cref="Dissolved"/> to <see cref="Whole"/>. What is left of the figure glows while it crumbles.
    /// </summary>
    public float DissolveAmount { get; set; } = Whole;

    /// <summary>For a team-mate whom the enemy cannot see.</summary>
    public static SkeletonMaterial Concealed() => new() { Alpha = 0.55f, Fill = Palette.Night.WithAlpha(0.2f) };

    internal void ApplyTo(Node node)
    {
        node.Alpha = Alpha;
        node.Dissolve = Maths.InverseLerp(Whole, Dissolved, DissolveAmount);
        node.Flash = node.Dissolve > 0 ? Palette.Turquoise.Light.WithAlpha(node.Dissolve) : Fill.WithAlpha(Fill.A * FillPhase);
    }
}
