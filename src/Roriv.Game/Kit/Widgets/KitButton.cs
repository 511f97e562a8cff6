namespace Roriv.Game;

/// <summary>A slab with something on it, which lights up under the mouse, sinks when pressed and greys when it is off.</summary>
public sealed class KitButton(Tone tone, Action? onClick, IElement content) : Button(onClick)
{
    public Slab Slab { get; } = new(tone);

    /// <summary>The first text on it.</summary>
    public Label Label => content.Node.GetInChildren<Label>(includeInactive: true)
        ?? throw new InvalidOperationException($"{Node.Path} has no text.");

    /// <summary>It looks switched off but still takes clicks, so that it can say why it is locked.</summary>
    public bool LooksLocked
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    protected override Node Build()
    {
        StateChanged += ShowState;
        ShowState();
        return Row(gap: 0, content).With(Slab);
    }

    protected override void OnPress(Pointer pointer) => Kit.PlayClick();

    private void ShowState()
    {
        Slab.IsDull = LooksLocked || !Interactable;
        Slab.IsDown = IsPressed;
        Slab.Light = IsPressed ? -0.08f : IsHovered ? 0.16f : 0;
        content.Node.Y = (IsPressed || Slab.IsDull ? -Slab.Lip : Slab.Lip) / 2;
        content.Node.Grey = Slab.IsDull ? 0.85f : 0;
        content.Node.Alpha = Slab.IsDull ? 0.8f : 1;
    }
}
