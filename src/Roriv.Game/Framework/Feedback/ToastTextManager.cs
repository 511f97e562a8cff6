namespace Roriv.Game.Framework.Feedback;

/// <summary>Short messages that rise and fade over everything else: the place where the player hears of most failures.</summary>
public sealed class ToastTextManager : MonoSingleton<ToastTextManager>
{
    /// <summary>A toast asked for sooner after the last one is dropped, so that hammering a button gives one toast.</summary>
    private const float GateSeconds = 0.5f;
    private const float FadeSeconds = 1;

    /// <summary>Canvas units a second.</summary>
    private const float RisingSpeed = 200;

    private readonly Canvas canvas = new(SortingLayer.Exit, order: 100);
    private readonly List<Toast> toasts = [];
    private bool showTextState = true;

    /// <summary>The toasts on screen, oldest first.</summary>
    public IReadOnlyList<Toast> popups => toasts;

    public void ShowText(string message, TextType type = TextType.Warning)
    {
        if (!showTextState)
            return;
        showTextState = false;
        CallLater(() => showTextState = true, GateSeconds);
        AudioManager.Sfx("SFX_Error_Button");

        canvas.SetActive(true);
        var toast = canvas.Node.Add(new Toast(message, type));
        toasts.Add(toast);
        Tween.Sequence()
            .Insert(0, toast.Ground.Faded(0).FadeTo(1, FadeSeconds))
            .Insert(0, toast.Words.Faded(0).FadeTo(1, FadeSeconds))
            .Insert(0.5f, toast.MoveYTo(toast.Node.Y + RisingSpeed * 1.5f, 1.5f).Eased(Ease.Linear))
            .Insert(1, toast.Words.FadeTo(0, FadeSeconds).Eased(Ease.InQuart))
            .Insert(1.5f, toast.Ground.FadeTo(0, FadeSeconds / 2).Eased(Ease.InQuad))
            .OnComplete(() => RemoveToast(toast));
    }

    protected override Node Build() => Group(canvas.Hidden());

    private void RemoveToast(Toast toast)
    {
        toasts.Remove(toast);
        toast.Node.Destroy();
        canvas.SetActive(toasts.Count > 0);
    }
}
