using Roriv.Engine.Device;

namespace Roriv.Game.StartUp;

/// <summary>The cover with the logo: behind start-up, and over everything while a feature changes scene.</summary>
public sealed partial class SplashScreen : MonoSingleton<SplashScreen>
{
    private const string UrlKey = "SplashScreenURL";
    private const string LogoPositionKey = "SplashScreenLogoPosition";
    private const float progressDuration = 4;

    /// <summary>It is the backdrop of start-up, which brings its own bar.</summary>
    public bool autoActive;

    private Routine? caption;

    /// <summary>It is shown.</summary>
    public bool state { get; private set; }

    /// <summary>Remembers the server's picture and logo position. A new picture is shown from the next time on.</summary>
    public static void ChangeSplashScreen(string? url, string logoPosition)
    {
        var preferences = Machine.Preferences;
        if (url is null)
        {
            preferences.DeleteKey(UrlKey);
        }
        else if (url == preferences.GetString(UrlKey))
        {
            preferences.SetString(LogoPositionKey, logoPosition);
            Instance.SetLogoPosition(logoPosition);
        }
        else
        {
            preferences.SetString(UrlKey, url);
            ImageDownloadManager.Instance.DownloadImage(url, _ => preferences.SetString(LogoPositionKey, logoPosition));
        }
    }

    public void Show()
    {
        if (state)
            return;
        StartRoutine(LoadSplashScreen());
        SetState(true);
        progressBar.SetActive(true);
        progressBar.FillTo(1, progressDuration).OnUpdate(ShowPercent);
        SetLoadingValue();
    }

    public void Hide() => SetState(false);

    public void SetDownloadValue() => StartCaption("Downloading");

    public void SetLoadingValue() => StartCaption("Loading");

    /// <summary>From now on it covers the scene, until that hides it.</summary>
    public void DisableAutoActive()
    {
        autoActive = false;
        canvas.Layer = SortingLayer.Overlay;
    }

    protected override void OnCreateSingleton()
    {
        root.SetActive(state = autoActive);
        StartRoutine(LoadSplashScreen());
    }

    private void SetState(bool shown)
    {
        root.SetActive(state = shown);
        caption?.Stop();
        loading.Text = "";
        progressBar.KillTweens();
        progressBar.Value = 0;
        ShowPercent();
        EventManager.Instance.SendGlobalEvent("SplashScreenChangedState", false);
    }

    private void ShowPercent() => progressBar.Label.Text = $"{(int)(progressBar.Value * 100)}%";

    private void StartCaption(string word)
    {
        caption?.Stop();
        caption = StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            for (var dots = 0; ; dots++)
            {
                yield return Wait.Seconds(0.5f);
                if (Data.Instance.GetAddressableState())
                    loading.Phrase = Strings.Entry("UI", word + new string('.', dots % 3 + 1));
            }
        }
    }

    private IEnumerator<Wait> LoadSplashScreen()
    {
        var pictures = ImageDownloadManager.Instance;
        yield return Wait.Until(() => pictures.Initialized);
        var url = Machine.Preferences.GetString(UrlKey);

        // A picture that must be fetched first would replace the one being looked at, so it waits for the next time.
        if (url != "")
            pictures.DownloadImage(url, pictures.FileExists(url) ? ShowServerPicture : _ => { });
    }

    private void ShowServerPicture(Picture? picture)
    {
        if (picture is null)
            return;
        splashImage.Picture = picture;
        SetLogoPosition(Machine.Preferences.GetString(LogoPositionKey, "topLeft"));
    }
}
