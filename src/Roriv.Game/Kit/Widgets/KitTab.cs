/*
 * Shows a tab's text on a slab that is enabled only while the tab is selected, so the slab's flag
 * is itself the selection, and ShowState works out the text's look from it and from hovering.
 */
namespace Roriv.Game;

/// <summary>One tab of a <see cref="Kit.TabBar"/>. Whoever owns the bar says which is selected.</summary>
public sealed class KitTab(Phrase text, Action? onClick) : Button(onClick)
{
    private readonly Slab slab = new(Palette.Turquoise) { Enabled = false };

    public Label Label { get; } = Kit.Title(text, 28).Tinted(Palette.Lilac);

    public bool IsSelected
    {
        get => slab.Enabled;
        set
        {
            slab.Enabled = value;
            ShowState();
        }
    }

    protected override Node Build()
    {
        StateChanged += ShowState;
        return Row(gap: 0, Label).Padded(24, 0).Tall(60).WideBetween(170, 380).With(slab);
    }

    private void ShowState()
    {
        Label.Color = IsSelected || IsHovered ? Palette.Cream : Palette.Lilac;
        // Half the lip, 3 units, centres the text on the slab's raised face.
        Label.Node.Y = IsSelected ? Slab.Lip / 2 : 0;
    }
}
