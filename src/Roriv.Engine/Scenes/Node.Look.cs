using Roriv.Engine.Drawing;

namespace Roriv.Engine.Scenes;

// Each of these holds for the node and everything below it.
public sealed partial class Node
{
    /// <summary>Multiplies down the tree.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>From 0, in colour, to 1, all grey.</summary>
    public float Grey { get; set; }

    /// <summary>The <see cref="Grey"/> of the nodes above does not reach it.</summary>
    public bool KeepsColor { get; set; }

    /// <summary>A colour laid over the shapes; its alpha is the strength.</summary>
    public Color Flash { get; set; }

    /// <summary>From 0, whole, to 1, crumbled away.</summary>
    public float Dissolve { get; set; }

    public Sorting? Sorting { get; set; }

    /// <summary>A mask: nothing below is drawn or hit outside this node's box, unless it has a sorting of its own.</summary>
    public bool Clips { get; set; }

    /// <summary>The corner radius of the mask.</summary>
    public float ClipRadius { get; set; }

    /// <summary>Nothing below is drawn outside this half of the node's space. The innermost one holds.</summary>
    public HalfPlane? Cut { get; set; }

    /// <summary>False switches off the controls in the branch; they still keep pointers from what lies beneath.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>True lets pointers pass through the whole branch.</summary>
    public bool IgnoresPointer { get; set; }

    /// <summary>Pointers stop at this node's box. Controls set it; so should anything that covers other controls.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>
    /// Its scale changes the unit of length rather than being a passing motion, so pictures are made to suit it.
    /// </summary>
    internal bool ScalesUnits { get; set; }
}
