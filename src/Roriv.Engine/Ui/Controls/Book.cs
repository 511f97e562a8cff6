using Roriv.Engine.Drawing;
using Roriv.Engine.Inputs;
using Roriv.Engine.Tweens;

namespace Roriv.Engine.Ui.Controls;

/// <summary>
/// An open book whose pages curl over when a lower corner is dragged. Points count from the middle of its spine. Only the
/// pages in sight exist: <paramref name="makePages"/> makes the two that face each other at a paper.
/// </summary>
public sealed class Book(Vector2 pageSize, Func<int, (IElement Left, IElement Right)> makePages) : Control
{
    private const float SettleSeconds = 0.3f;

    private Spread? open;
    private Turn? turn;
    private Tween? settling;
    private Vector2 grip;

    public event Action? TurnStarted;

    /// <summary>The page has come to rest, on either side.</summary>
    public event Action? TurnEnded;

    public Vector2 PageSize => pageSize;
    public int PaperCount { get; private set; }
    public int CurrentPaper { get; private set; }
    public bool IsTurning => turn is not null;

    public void Open(int paperCount, int paper)
    {
        settling?.Kill();
        Node.DestroyChildren();
        (PaperCount, CurrentPaper, turn) = (paperCount, paper, null);
        open = Make(paper);
    }

    public void DragRightPageToPoint(Vector2 point) => Drag(1, point);

    public void DragLeftPageToPoint(Vector2 point) => Drag(-1, point);

    /// <summary>The page falls to the side of the spine that its corner is on.</summary>
    public void ReleasePage()
    {
        if (turn is not { } held || settling is { IsAlive: true })
            return;
        var turnsOver = held.Corner.X * held.Side < 0;
        var rest = CornerOf(turnsOver ? -held.Side : held.Side);
        var seconds = SettleSeconds * Math.Min(1, Vector2.Distance(held.Corner, rest) / (pageSize.X / 2));
        settling = Tween.Value(() => held.Corner, Fold, rest, seconds).For(this).OnComplete(() => Finish(held, turnsOver));
    }

    protected override Node Build() => new Node().Sized(2 * pageSize.X, pageSize.Y);

    protected internal override bool TakesDrag(Pointer pointer) => !IsTurning;

    protected internal override void OnDragStart(Pointer pointer) => grip = Node.ScreenToLocal(pointer.Start);

    // The corner moves further than the hand, so that a page can be turned from wherever it is taken.
    protected internal override void OnDrag(Pointer pointer)
    {
        var side = grip.X < 0 ? -1 : 1;
        Drag(side, CornerOf(side) + (pointer.In(Node) - grip) * new Vector2(1.6f, 1));
    }

    protected internal override void OnDragEnd(Pointer pointer) => ReleasePage();

    private Vector2 CornerOf(int side) => new(side * pageSize.X, -pageSize.Y / 2);

    private Spread Make(int paper)
    {
        var (left, right) = makePages(paper);
        return new(Leaf(left, -1), Leaf(right, 1));

        // Each page has a holder in the book's own space, which the fold cuts.
        Node Leaf(IElement page, int side) =>
            Node.Add(new Node().Holding(page.Sized(pageSize.X, pageSize.Y).At(side * pageSize.X / 2, 0)));
    }

    private void Drag(int side, Vector2 point)
    {
        if (turn is null && open is not null && CurrentPaper + side >= 0 && CurrentPaper + side < PaperCount)
            Begin(side, open);
        if (turn?.Side == side && settling is not { IsAlive: true })
            Fold(point);
    }

    private void Begin(int side, Spread from)
    {
        var next = Make(CurrentPaper + side);
        from.On(side).BringToFront();
        var shadow = Node.Add(new FoldShade(pageSize, side, isOnBack: false));
        next.On(-side).BringToFront();
        turn = new(side, next, shadow, Node.Add(new FoldShade(pageSize, side, isOnBack: true)));
        TurnStarted?.Invoke();
    }

    /// <summary>The fold lies halfway between the corner's rest and where it is. The back is the page mirrored in it.</summary>
    private void Fold(Vector2 point)
    {
        var (held, rest) = (turn!, CornerOf(turn!.Side));

        // Paper does not stretch, so the corner stays within reach of both ends of the spine.
        var (foot, head) = (new Vector2(0, -pageSize.Y / 2), new Vector2(0, pageSize.Y / 2));
        point = foot + (point - foot).ClampedTo(pageSize.X);
        held.Corner = point = head + (point - head).ClampedTo(pageSize.Length());

        var normal = Vector2.Distance(point, rest) < 0.5f ? new(-held.Side, 0) : (point - rest).Normalized();
        var fold = new HalfPlane((point + rest) / 2, normal);
        var (front, back) = (open!.On(held.Side), held.Next.On(-held.Side));
        (front.Cut, back.Cut) = (fold, fold);
        (held.Shadow.Fold, held.Sheen.Fold) = (fold, fold);
        back.Children[0].Position = fold.Reflect(new(held.Side * pageSize.X / 2, 0));
        back.Children[0].Rotation = 2 * normal.Angle();
    }

    private void Finish(Turn held, bool turnsOver)
    {
        var (kept, dropped) = turnsOver ? (held.Next, open!) : (open!, held.Next);
        Array.ForEach([dropped.Left, dropped.Right, held.Shadow.Node, held.Sheen.Node], node => node.Destroy());
        foreach (var side in (int[])[-1, 1])
        {
            kept.On(side).Cut = null;
            kept.On(side).Children[0].At(side * pageSize.X / 2, 0).Turned(0);
        }

        (open, turn) = (kept, null);
        CurrentPaper += turnsOver ? held.Side : 0;
        TurnEnded?.Invoke();
    }

    private sealed record Spread(Node Left, Node Right)
    {
        public Node On(int side) => side < 0 ? Left : Right;
    }

    /// <param name="Side">1 for the right page, -1 for the left.</param>
    private sealed record Turn(int Side, Spread Next, FoldShade Shadow, FoldShade Sheen)
    {
        public Vector2 Corner { get; set; }
    }
}
