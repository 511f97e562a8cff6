namespace Roriv.Game.Progression.Story;

/// <summary>Turns a book's pages as a hand would: it drags a lower corner across in an arc, and lets go.</summary>
public sealed class BookFlipTest(Book bookpro) : Component
{
    private const float Seconds = 2;

    /// <summary>The arc's height, as a share of a page's.</summary>
    private const float Lift = 0.3f;

    public void PaperRight() => Flip(1, bookpro.DragRightPageToPoint);

    public void PaperLeft() => Flip(-1, bookpro.DragLeftPageToPoint);

    private void Flip(float side, Action<Vector2> drag)
    {
        if (bookpro.IsTurning)
            return;
        var page = bookpro.PageSize;
        bookpro.Interactable = false;
        DragAt(0);
        Tween.Value(0, 1, Seconds, DragAt).Eased(Ease.InOutSine).For(this).OnComplete(() =>
        {
            bookpro.Interactable = true;
            bookpro.ReleasePage();
        });

        void DragAt(float share) =>
            drag(new(side * page.X * (1 - 2 * share), page.Y * (Lift * MathF.Sin(share * MathF.PI) - 0.5f)));
    }
}
