/*
 * Walks the tree from the stage's root, parents before children, keeping the best catching node so
 * far and its sort key.
 */
using Roriv.Engine.Drawing;

namespace Roriv.Engine.Inputs;

/// <summary>Finds what a pointer meets, in the order in which things are drawn.</summary>
public struct HitTest
{
    private Vector2 point;
    private int sortedBranches;
    private Node? top;
    private SortKey topKey;

    /// <summary>The uppermost node that catches pointers at that screen point.</summary>
    public static Node? At(Vector2 point)
    {
        Stage.Root.SettleLayout();
        var test = new HitTest { point = point };
        test.Visit(Stage.Root, SortKey.Unsorted, isMasked: false);
        return test.top;
    }

    private void Visit(Node node, SortKey key, bool isMasked)
    {
        if (!node.ActiveInTree || node.IgnoresPointer || (node.Children.Count == 0 && !node.CatchesPointer))
            return;
        // A node with its own sorting gives its subtree a new key and frees it from the clips
        // around it.
        if (node.Sorting is { } sorting)
            (key, isMasked) = (new(sorting, sorting.ByDepth ? node.LocalToScreen().M32 : 0, ++sortedBranches), false);

        if (!isMasked && (node.CatchesPointer || node.Clips))
        {
            var isInside = node.Rect.Contains(node.ScreenToLocal(point));
            // On equal keys the later node wins, so a child beats its parent.
            if (isInside && node.CatchesPointer && (top is null || key.CompareTo(topKey) >= 0))
                (top, topKey) = (node, key);
            // Masked children are still visited, since a sorted descendant lifts the mask.
            isMasked = node.Clips && !isInside;
        }

        for (var i = 0; i < node.Children.Count; i++)
            Visit(node.Children[i], key, isMasked);
    }
}
