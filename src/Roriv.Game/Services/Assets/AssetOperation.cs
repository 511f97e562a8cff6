namespace Roriv.Game.Services.Assets;

public enum OperationStatus { Running, Succeeded, Failed }

/// <summary>The handle of something that the catalogue does, perhaps over many frames.</summary>
public sealed class AssetOperation
{
    public OperationStatus Status { get; internal set; }

    public bool IsDone => Status != OperationStatus.Running;

    /// <summary>For a download, its size; for a size query, the answer.</summary>
    public long TotalBytes { get; internal set; }

    public long DownloadedBytes { get; internal set; }

    public int Percent => IsDone ? 100 : (int)(100 * DownloadedBytes / Math.Max(1, TotalBytes));

    /// <summary>Starts the work, which says whether it succeeded.</summary>
    internal static AssetOperation Run(Func<AssetOperation, Task<bool>> work)
    {
        var operation = new AssetOperation();
        operation.Follow(work).Forget();
        return operation;
    }

    private async Task Follow(Func<AssetOperation, Task<bool>> work)
    {
        var succeeded = false;
        try
        {
            succeeded = await work(this);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The asset cache cannot be used: {failure.Message}");
        }
        finally
        {
            Status = succeeded ? OperationStatus.Succeeded : OperationStatus.Failed;
        }
    }
}
