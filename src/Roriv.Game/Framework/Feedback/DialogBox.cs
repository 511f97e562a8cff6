namespace Roriv.Game.Framework.Feedback;

/// <summary>The side of a bubble that carries the arrow and faces its anchor.</summary>
public enum SideType { Up, Right, Down, Left }

/// <summary>
/// A speech bubble that pops up beside the middle of its parent and closes by itself. It is hidden at first:
/// <c>medal.Holding(hint = new DialogBox(DialogBox.Words(text)) { side = SideType.Down })</c>.
/// </summary>
public sealed partial class DialogBox(IElement content) : Component
{
    private const float PopSeconds = 0.2f;

    public SideType side;

    /// <summary>The room for the content. Without one, the bubble fits itself to the content whenever it opens.</summary>
    public Vector2? size;

    /// <summary>Seconds from the last <see cref="Play"/> until it closes.</summary>
    public float lifeTime = 6;

    /// <summary>Otherwise the arrow stays where its view put it.</summary>
    public bool hasDynamicArrowPositon = true;

    /// <summary>Shifts the arrow on the upper and the lower side.</summary>
    public Vector2 _offset;

    /// <summary>A bubble on the left or right stands above its anchor, with the arrow slanting down from its corner.</summary>
    public bool isRaised;

    private Routine? closeRoutine;

    public bool isOpen { get; private set; }

    /// <summary>Switches it on, which opens it.</summary>
    public void Show() => Node.SetActive(true);

    /// <summary>Closes it at once, without motion or sound.</summary>
    public void Hide() => Node.SetActive(false);

    /// <summary>Opens it; an open one only begins its lifetime anew.</summary>
    public void Play()
    {
        Show();
        if (!IsActiveAndEnabled)
            return;
        if (!isOpen)
        {
            isOpen = true;
            AudioManager.Sfx("SFX_PopUp");
            LayOut();
            Pop(1, Ease.OutBack);
        }

        closeRoutine?.Stop();
        closeRoutine = After(lifeTime, Reset);
    }

    /// <summary>Closes it with its motion.</summary>
    public void Reset()
    {
        isOpen = false;
        closeRoutine?.Stop();
        if (!IsActiveAndEnabled)
            return;
        if (window.Scale.X > 0)
            AudioManager.Instance.Play(AudioType.SFX, "SFX_PopUp", volume: 1, pitch: 0.8f);
        Pop(0, Ease.InBack).OnComplete(Hide);
    }

    public void SetSize(Vector2 newSize)
    {
        size = newSize;
        LayOut();
    }

    protected override void OnEnabled() => Play();

    protected override void OnDisabled()
    {
        Hide();
        isOpen = false;
        Tween.KillAll(this);
        window.Scale = Vector2.Zero;
    }

    /// <summary>A shrinking that went on after it was opened again would hide it.</summary>
    private Tween Pop(float scale, Ease ease)
    {
        Tween.KillAll(this);
        return window.ScaleTo(scale, PopSeconds).Eased(ease).For(this);
    }
}
