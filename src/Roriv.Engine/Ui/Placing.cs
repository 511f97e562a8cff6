using Roriv.Engine.Drawing;

namespace Roriv.Engine.Ui;

/// <summary>Chained settings for writing a view as one expression. Each returns what it was given, with its type.</summary>
public static class Placing
{
    extension<T>(T element) where T : IElement
    {
        /// <summary>Tests click by this name.</summary>
        public T Named(string name) => element.Do(node => node.Name = name);

        /// <summary>Attaches a component to the same node: a background, a button, an effect.</summary>
        public T With(Component component) => element.Do(node => node.Attach(component));

        /// <summary>Anything that has no setting of its own here.</summary>
        public T Set(Action<T> change)
        {
            change(element);
            return element;
        }

        /// <summary>A fixed size, which ends both stretching and fitting the content.</summary>
        public T Sized(float width, float height) => element.Wide(width).Tall(height);

        public T Sized(float side) => element.Sized(side, side);

        public T Wide(float width)
        {
            Unstretched(element.Node, axis: 0).Width = width;
            return element;
        }

        public T Tall(float height)
        {
            Unstretched(element.Node, axis: 1).Height = height;
            return element;
        }

        /// <summary>As wide as its content, within these limits.</summary>
        public T WideBetween(float least, float most) => element.Do(node =>
            (node.AutoSize, node.SizeDelta, node.MaxWidth) = (node.AutoSize | Axes.X, node.SizeDelta with { X = least }, most));

        /// <summary>An offset from where it would lie; y points up.</summary>
        public T At(float x, float y)
        {
            element.Node.Position = new(x, y);
            return element;
        }

        /// <summary>
        /// Fixes it to a point of its parent's box, outside any row or column. The numbers are margins from the edges
        /// that it touches; along an axis on which it is centred they are plain offsets.
        /// </summary>
        public T Pin(Vector2 anchor, float x = 0, float y = 0) => element.Floating().Do(node =>
        {
            var stretches = node.AnchorSpan;
            node.AnchorMin = anchor * (Vector2.One - stretches);
            node.AnchorMax = node.AnchorMin + stretches;
            node.Pivot = Vector2.Lerp(anchor, node.Pivot, stretches);
            node.Position = Vector2.Lerp(new(anchor.X == 1 ? -x : x, anchor.Y == 1 ? -y : y), node.Position, stretches);
        });

        /// <summary>The point about which it turns and scales, and which lies at its position.</summary>
        public T Pivoted(Vector2 pivot) => element.Do(node => node.Pivot = pivot);

        /// <summary>Covers its parent's box but for a margin; in a row or column, it takes the room that is left.</summary>
        public T Fill(float margin = 0) => element.Fill(margin, margin);

        public T Fill(float x, float y) => element.Fill(x, y, x, y);

        public T Fill(float left, float top, float right, float bottom) =>
            element.Stretch(0, left, right).Stretch(1, bottom, top);

        public T FillWidth(float margin = 0) => element.Stretch(0, margin, margin);

        public T FillHeight(float margin = 0) => element.Stretch(1, margin, margin);

        /// <summary>Placed by its anchors although its parent is a row, column or grid.</summary>
        public T Floating() => element.Do(node => node.IgnoresLayout = true);

        /// <summary>Pinned on the opposite side in a right-to-left locale.</summary>
        public T Mirrored() => element.Do(node => node.Mirrors = true);

        public T Scaled(float scale) => element.Do(node => node.Scale = new(scale));

        public T Turned(float degrees) => element.Do(node => node.Rotation = degrees);

        public T Faded(float alpha) => element.Do(node => node.Alpha = alpha);

        public T Hidden() => element.Do(node => node.SetActive(false));

        public T Clipped(float radius = 0) => element.Do(node => (node.Clips, node.ClipRadius) = (true, radius));

        /// <summary>Keeps pointers from whatever lies beneath its box.</summary>
        public T Blocking() => element.Do(node => node.CatchesPointer = true);

        public T Sorted(SortingLayer layer, int order = 0, bool byDepth = false) =>
            element.Do(node => node.Sorting = new(layer, order, byDepth));

        /// <summary>Room inside the edges of a row, column or grid.</summary>
        public T Padded(float all) => element.Padded(all, all);

        public T Padded(float x, float y) => element.Padded(x, y, x, y);

        public T Padded(float start, float top, float end, float bottom) =>
            element.Do(node => LayoutOf<Arrangement>(node).Padding = new(start, top, end, bottom));

        /// <summary>Where the children lie across a row or column.</summary>
        public T Aligned(Align align) => element.Do(node => LayoutOf<Flow>(node).Align = align);

        /// <summary>Where the children lie along a row or column that is longer than they are.</summary>
        public T Justified(Align align) => element.Do(node => LayoutOf<Arrangement>(node).Justify = align);

        /// <summary>A row, column or grid that runs from the left in every locale.</summary>
        public T Unmirrored() => element.Do(node => LayoutOf<Arrangement>(node).Mirrors = false);

        private T Stretch(int axis, float low, float high) => element.Do(node =>
        {
            node.AnchorMin = node.AnchorMin.WithElement(axis, 0);
            node.AnchorMax = node.AnchorMax.WithElement(axis, 1);
            node.SizeDelta = node.SizeDelta.WithElement(axis, -low - high);
            node.Position = node.Position.WithElement(axis, float.Lerp(low, -high, node.Pivot[axis]));
            node.AutoSize &= axis == 0 ? Axes.Y : Axes.X;
        });

        private T Do(Action<Node> change)
        {
            change(element.Node);
            return element;
        }
    }

    // Not in the block above: the first compilers of .NET 10 misread nulls in the "params" of its members.
    public static T Holding<T>(this T element, params IEnumerable<IElement?> children) where T : IElement
    {
        foreach (var child in children)
            child?.Node.SetParent(element.Node);
        return element;
    }

    public static T Tinted<T>(this T graphic, Color color) where T : Graphic
    {
        graphic.Color = color;
        return graphic;
    }

    private static Node Unstretched(Node node, int axis)
    {
        if (node.AnchorSpan[axis] > 0)
            (node.AnchorMin, node.AnchorMax) = (node.AnchorMin.WithElement(axis, 0.5f), node.AnchorMax.WithElement(axis, 0.5f));
        return node;
    }

    private static TLayout LayoutOf<TLayout>(Node node) where TLayout : Arrangement =>
        node.Get<TLayout>() ?? throw new InvalidOperationException($"{node.Path} is not laid out by a {typeof(TLayout).Name}.");
}
