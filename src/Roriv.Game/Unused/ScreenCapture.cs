namespace Roriv.Game.Unused;

/// <summary>Takes a picture of the whole screen.</summary>
public sealed class ScreenCapture : MonoSingleton<ScreenCapture>
{
    /// <summary>Calls back at the end of this frame.</summary>
    public void CapturePhoto(Action<Picture> captureCallback) =>
        After(Wait.EndOfFrame, () => captureCallback(Picture.FromImage(Renderer.Capture())));
}
