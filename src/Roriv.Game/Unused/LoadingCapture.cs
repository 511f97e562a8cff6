namespace Roriv.Game.Unused;

/// <summary>Covers a change of scene with a still of the last frame, and then fades it away.</summary>
public sealed class LoadingCapture : MonoSingleton<LoadingCapture>
{
    private readonly Image captureImage = new() { Fit = ImageFit.Stretch };

    public bool isActive { get; private set; }

    public void Init(Picture sprite)
    {
        // The fade of an earlier still would end by destroying this one.
        captureImage.KillTweens();
        captureImage.Faded(1).Picture = sprite;
        isActive = true;
    }

    public void Hide()
    {
        if (isActive)
            captureImage.FadeTo(0, 0.5f).OnComplete(DestroyLoading);
        else
            DestroyLoading();
    }

    public void DestroyLoading()
    {
        isActive = false;
        Destroy();
    }

    protected override Node Build() => new Canvas(SortingLayer.Overlay, order: 90).Holding(captureImage.Fill());
}
