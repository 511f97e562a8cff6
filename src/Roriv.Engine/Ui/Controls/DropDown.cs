using Roriv.Engine.Languages;

namespace Roriv.Engine.Ui.Controls;

/// <summary>One choice out of a list that opens on a click. Subclasses supply the look.</summary>
public abstract class DropDown : Component
{
    private const float BeyondAnyScreen = 10_000;

    private int chosen;
    private Node? openList;

    public event Action<int>? Changed;
    public event Action? Opened;

    public IReadOnlyList<Phrase> Options
    {
        get;
        set
        {
            field = value;
            SetSilently(chosen);
        }
    } = [];

    /// <summary>The index of the chosen option.</summary>
    public int Value
    {
        get => chosen;
        set
        {
            var before = chosen;
            SetSilently(value);
            if (chosen != before)
                Changed?.Invoke(chosen);
        }
    }

    public bool IsOpen => openList is not null;

    protected Phrase Caption => Options.Count > 0 ? Options[chosen] : "";

    /// <summary>Without raising <see cref="Changed"/>.</summary>
    public void SetSilently(int index)
    {
        chosen = Math.Clamp(index, 0, Math.Max(0, Options.Count - 1));
        if (NodeIfBuilt is not null)
            Refresh();
    }

    public void Close()
    {
        openList?.Destroy();
        openList = null;
        Refresh();
    }

    protected void Open()
    {
        var outside = new Button(Close).Sized(BeyondAnyScreen, BeyondAnyScreen);
        openList = Node.Add(Elements.Group(outside, BuildList(Choose)).Fill().Floating().Sorted(Drawing.SortingLayer.Overlay));
        Refresh();
        Opened?.Invoke();
    }

    /// <summary>The open list, placed by its anchors on this node's box. Each row calls back with its index.</summary>
    protected abstract Node BuildList(Action<int> choose);

    /// <summary>The choice changed, or the list opened or closed.</summary>
    protected abstract void Refresh();

    protected override void OnDisabled() => Close();

    private void Choose(int index)
    {
        Close();
        Value = index;
    }
}
