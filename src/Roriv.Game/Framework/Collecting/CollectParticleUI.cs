namespace Roriv.Game.Framework.Collecting;

/// <summary>A counter that flying rewards feed.</summary>
public sealed class CollectParticleUI
{
    public string name = "";

    /// <summary>Shows the amount gained.</summary>
    public required Label value;

    /// <summary>The number of objects that fly.</summary>
    public int count = 10;
    public required CollectParticleManager collectParticleManager;

    /// <summary>Shakes the counter when they land.</summary>
    public Animator? animator;
}
