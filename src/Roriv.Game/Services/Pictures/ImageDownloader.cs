namespace Roriv.Game.Services.Pictures;

/// <summary>Shows the picture of a URL. Used as an element, its node is that of its <see cref="icon"/>.</summary>
public sealed class ImageDownloader(Image? target = null) : Component
{
    public readonly Image icon = target ?? new Image();

    /// <summary>Shown when no picture can be had.</summary>
    public Picture? defaultIcon;

    /// <summary>The last request. One that is set beforehand is made when the component is first enabled.</summary>
    public string? url;

    public bool activeAfterDownload;
    public Action<bool>? callback;

    private bool isDownloading;
    private int requests;

    /// <summary>Whether the last request gave a picture.</summary>
    public bool downloaded { get; private set; }

    public void Download(string? url, bool activeAfterDownload = false, Action<bool>? callback = null)
    {
        isDownloading = true;
        (this.url, this.activeAfterDownload, this.callback) = (url, activeAfterDownload, callback);
        var request = ++requests;
        if (string.IsNullOrEmpty(url))
            Show(null);
        else
            ImageDownloadManager.Instance.DownloadImage(url, ShowIfLatest);

        // A slow answer to an earlier request must not replace the picture of a later one.
        void ShowIfLatest(Picture? picture)
        {
            if (request == requests)
                Show(picture);
        }
    }

    protected override Node Build() => icon.Node;

    protected override void OnEnabled()
    {
        if (!isDownloading)
            Download(url, activeAfterDownload, callback);
    }

    private void Show(Picture? picture)
    {
        if (!Exists || !icon.Exists)
            return;
        downloaded = picture != null;
        if ((picture ?? defaultIcon) is { } shown)
        {
            icon.Picture = shown;
            if (activeAfterDownload)
                icon.SetActive(true);
        }

        icon.Enabled = true;
        callback?.Invoke(downloaded);
    }
}
