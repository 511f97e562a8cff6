namespace Roriv.Game.Figures.Animations;

/// <summary>How a hero uses its weapon.</summary>
internal enum Attack { Shoot, Throw, Swing }

/// <summary>The few numbers that make the shared animations a hero's own.</summary>
/// <param name="Weight">1 is usual; more is slower and sways further.</param>
/// <param name="Bounce">1 is usual; more hops and squashes further.</param>
/// <param name="Tilt">Degrees by which the weapon is drawn pointing upwards.</param>
/// <param name="Hover">How far it floats above the ground.</param>
/// <param name="ArmShare">The arm's share of turning the weapon to the aim; none for a creature that does not aim.</param>
/// <param name="Stride">Degrees that a leg swings in walking.</param>
internal sealed record Manner(
    double Weight = 1, double Bounce = 1, Attack Attack = Attack.Shoot,
    float Tilt = 0, double Hover = 0, float? ArmShare = 0.6f, double Stride = 34)
{
    public bool Somersaults => Weight <= 1.1;
}
