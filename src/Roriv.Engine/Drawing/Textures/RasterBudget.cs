namespace Roriv.Engine.Drawing.Textures;

/// <summary>
/// The time that a frame may spend on new pictures. It starts small, so that a new thing in a battle costs no frame, and
/// doubles while pictures are left waiting, so that a new page is complete before it has faded in.
/// </summary>
internal sealed class RasterBudget
{
    private const double LeastMilliseconds = 1.5;
    private const double MostMilliseconds = 12;

    private double allowed;
    private double spent;
    private string? scene;

    public bool HasTime => spent < allowed;

    /// <summary>What has no other size to stand in for it would blink, so it gets a little more.</summary>
    public bool HasTimeForNewcomer => spent < allowed + 2 * LeastMilliseconds;

    public bool IsUnlimited => double.IsPositiveInfinity(allowed);

    public bool HasLeftGaps { get; private set; }

    public void BeginFrame()
    {
        allowed = HasLeftGaps ? Math.Min(2 * allowed, MostMilliseconds) : LeastMilliseconds;

        // The old scene's last frame stays in the window for as long as the new one's first takes.
        if (scene != Stage.ActiveScene)
            allowed = double.PositiveInfinity;
        (scene, spent, HasLeftGaps) = (Stage.ActiveScene, 0, false);
    }

    public void Spend(TimeSpan time) => spent += time.TotalMilliseconds;

    public void NoteGap() => HasLeftGaps = true;
}
