/*
 * Shows how far start-up has come, on a bar and its label. The steps in the other part of the
 * class set a target through SetProgress, which starts a tween. OnFrame then writes the label from
 * the bar's moving value, or from the byte counts while downloadState is set. progressValue is the
 * target in percent, so it can be ahead of what the bar shows.
 */
namespace Roriv.Game.StartUp;

// The bar and its label. The picture behind them is the SplashScreen.
public sealed partial class Loading
{
    /// <summary>Where the bar stands when the data is loaded and the connection begins.</summary>
    private const int defaultLoadingValue = 20;

    /// <summary>
    /// Largest first, because Conv takes the first unit the total reaches: 3145728 bytes miss GB
    /// and stop at MB, as 3.
    /// </summary>
    private static readonly (long Bytes, string Name)[] Units = [(1 << 30, "GB"), (1 << 20, "MB"), (1 << 10, "KB")];

    private ProgressBar progressBar = null!;
    private int progressValue;
    private bool downloadState;
    private long currentDownloadedBytes;
    private long totalDownloadBytes;
    /// <summary>
    /// No percentage is -1, so the first frame writes the label.
    /// </summary>
    private (bool, long) shownProgress = (false, -1);

    /// <summary>Such as "1.5/3MB".</summary>
    public static string Conv(long totalBytes, long downloadedBytes) =>
        Array.Find(Units, unit => totalBytes >= unit.Bytes) is ( > 0 and var size, var name)
            ? $"{(float)downloadedBytes / size:0.##}/{(float)totalBytes / size:0.##}{name}"
            : $"{downloadedBytes}/{totalBytes}Bytes";

    protected override Node Build() => new Canvas(SortingLayer.UI).Holding(progressBar = SplashScreen.Bar());

    protected override void OnFrame()
    {
        var percent = Maths.RoundToInt(progressBar.Value * 100);
        var progress = (downloadState, Amount: downloadState ? currentDownloadedBytes : percent);
        if (progress == shownProgress)
            return;
        shownProgress = progress;
        progressBar.Label.Text = downloadState ? Conv(totalDownloadBytes, currentDownloadedBytes) : $"{progress.Amount}%";
    }

    private void SetProgress(int endValue, float duration)
    {
        progressValue = endValue;
        // An earlier tween still running would pull the bar towards its old target.
        progressBar.KillTweens();
        progressBar.FillTo(endValue / 100f, duration);
    }

    private void AddToProgress(int amount) => SetProgress(progressValue + amount, 0.5f);
}
