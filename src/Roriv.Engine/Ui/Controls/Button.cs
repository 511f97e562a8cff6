using Roriv.Engine.Inputs;

namespace Roriv.Engine.Ui.Controls;

/// <summary>A control that is clicked.</summary>
public class Button(Action? onClick = null) : Control
{
    public event Action? Clicked = onClick;

    /// <summary>Drops all listeners for this one, or for none.</summary>
    public void SetAction(Action? action) => Clicked = action;

    /// <summary>Does what a click does, as for a key that stands for this button. An unusable button does nothing.</summary>
    public void Click()
    {
        if (!IsUsable)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(Clicked))
            Log.Guard(listener);
    }

    protected override void OnClick(Pointer pointer) => Click();
}
