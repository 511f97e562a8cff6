namespace Roriv.Game.Unused;

/// <summary>
/// Mirrors a row by the order of its children, each time it is enabled in a locale of the other direction. Rows mirror by
/// themselves; this is for one in which only some children change places, or whose texts are aligned left and right.
/// </summary>
/// <param name="childs">The children that change places; none means all.</param>
public sealed class LocalizeDirectionEvent(params Node[] childs) : Component
{
    public bool changeTextAligment;

    private bool lastLanguageIsRTL;

    public static bool CurrentLanguageIsRTL() => Strings.IsRightToLeft;

    public void SwitchChildSiblingIndex()
    {
        var movers = childs.Length > 0 ? childs : [.. Node.Children];
        for (var i = 0; i < movers.Length / 2; i++)
        {
            var (one, other) = (movers[i], movers[^(i + 1)]);
            (one.SiblingIndex, other.SiblingIndex) = (other.SiblingIndex, one.SiblingIndex);
        }
    }

    public void ChangeTextesAlignments()
    {
        foreach (var label in Node.GetAllInChildren<Label>().Where(label => label.Align is TextAlign.Left or TextAlign.Right))
            label.Align = label.Align == TextAlign.Left ? TextAlign.Right : TextAlign.Left;
    }

    /// <summary>The row's own mirroring would undo this one.</summary>
    protected override void OnCreated() => Node.Get<Arrangement>()?.Mirrors = false;

    protected override void OnEnabled()
    {
        if (CurrentLanguageIsRTL() == lastLanguageIsRTL)
            return;
        lastLanguageIsRTL = !lastLanguageIsRTL;
        SwitchChildSiblingIndex();
        if (changeTextAligment)
            ChangeTextesAlignments();
    }
}
