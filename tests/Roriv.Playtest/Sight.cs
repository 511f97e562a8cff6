namespace Roriv.Playtesting;

/// <summary>What a player can see of a node, and where a player can click it.</summary>
public static class Sight
{
    private const float FaintestAlpha = 0.02f;

    /// <summary>The shares of a box at which a click is tried: the middle first, then around it.</summary>
    private static readonly Vector2[] Aims =
        [new(0.5f), new(0.2f, 0.5f), new(0.8f, 0.5f), new(0.5f, 0.2f), new(0.5f, 0.8f), new(0.04f), new(0.96f)];

    extension(Node node)
    {
        /// <summary>Switched on and not faded out, wherever it lies.</summary>
        public bool IsShown =>
            node.ActiveInTree && node.AndAncestors.Aggregate(1f, (alpha, each) => alpha * each.Alpha) > FaintestAlpha;

        /// <summary>Shown, on the screen, and not masked away. Something may still lie over it.</summary>
        public bool IsVisible =>
            node.IsShown && node.Window.Overlaps(node.ScreenRect()) && node.LocalToScreen().GetDeterminant() != 0;

        public IEnumerable<Node> AndAncestors => node.Parent == null ? [node] : node.Parent.AndAncestors.Prepend(node);

        /// <summary>The masks that it lies in.</summary>
        public IEnumerable<Node> Masks =>
            node.AndAncestors.TakeWhile(each => each.Sorting == null).Select(each => each.Parent).OfType<Node>()
                .Where(outer => outer.Clips);

        /// <summary>The part of the screen that its masks leave.</summary>
        public Rect Window => node.Masks.Aggregate(Screen.Rect, (window, mask) => window.Intersect(mask.ScreenRect()));

        /// <summary>A screen point at which a click reaches the control that this node is, lies in or holds.</summary>
        public Vector2? ClickPoint
        {
            get
            {
                var box = node.ScreenRect().Intersect(node.Window);
                if (box.Width <= 0 || box.Height <= 0)
                    return null;
                foreach (var point in Aims.Select(aim => box.Min + box.Size * aim))
                {
                    if (Control.At(point) is { IsUsable: true } control && node.IsServedBy(control))
                        return point;
                }

                return null;
            }
        }

        public string WhyNotClickable
        {
            get
            {
                var middle = node.ScreenRect().Center;
                if (!node.Window.Contains(middle))
                    return $"{node.Path} is off the screen or masked";
                if (Control.At(middle) is { IsUsable: false } control && node.IsServedBy(control))
                    return $"{node.Path} is not interactable";
                return HitTest.At(middle) is { } top && !top.IsWithin(node) && !node.IsWithin(top)
                    ? $"{node.Path} is covered by {top.Path}"
                    : $"{node.Path} has no control that takes clicks";
            }
        }

        /// <summary>Its own control if it has one; else one inside it, or the one that it is a part of.</summary>
        private bool IsServedBy(Control control) => node.Get<Control>() != null
            ? control.Node == node
            : control.Node.IsWithin(node) || (control == node.GetInParent<Control>() && control is not ScrollView);
    }
}
