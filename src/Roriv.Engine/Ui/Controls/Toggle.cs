using Roriv.Engine.Inputs;

namespace Roriv.Engine.Ui.Controls;

/// <summary>A control that each click switches on or off.</summary>
public class Toggle : Control
{
    private bool isOn;

    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            SetSilently(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Without raising <see cref="Changed"/>.</summary>
    public void SetSilently(bool on)
    {
        isOn = on;
        ReportStateChange();
    }

    protected override void OnClick(Pointer pointer) => IsOn = !IsOn;
}
