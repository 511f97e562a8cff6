/*
 * Keeps a column of entries in a scroll view, with a note that stands in when the column is empty
 * and a shade at the top that shows while the list is scrolled. Build makes the scroll view and
 * the note, so Show, Remove and ScrollToTop need it to have run. Changes of the offset come back
 * through OnValueChanged, which fades the shade.
 */
namespace Roriv.Game;

/// <summary>A scrolling list of entries, which says so kindly when it has nothing.</summary>
/// <param name="emptyKey">The key of that <see cref="Kit.EmptyNote"/>.</param>
public class EntryList(string emptyIcon, string emptyKey) : Component
{
    private const float FadeSeconds = 0.2f;

    private readonly Node content = Column(gap: 20).Padded(14, 12);
    private readonly Node headerLight = new Box(new Gradient(Palette.Night.WithAlpha(0.75f), Palette.Night.WithAlpha(0)));
    private ScrollView scroll = null!;
    private Node emptyNote = null!;
    private bool isScrolled;

    /// <summary>Replaces the entries, and goes back to the top.</summary>
    public void Show(IEnumerable<IElement> entries)
    {
        emptyNote.SetActive(content.Refill(entries, entry => entry).Count == 0);
        ScrollToTop();
    }

    public void ScrollToTop() => scroll.Offset = 0;

    public void Remove(IElement entry)
    {
        entry.Node.Destroy();
        // Counts only children that still exist, so the entry destroyed above cannot keep the note
        // hidden.
        emptyNote.SetActive(!content.Children.Any(other => other.Exists));
    }

    protected override Node Build()
    {
        scroll = Kit.Scroll(content);
        scroll.Changed += OnValueChanged;
        return Group(
            scroll,
            headerLight.Tall(44).FillWidth(-Kit.Margin).Pin(Anchor.Top, 0, -20).Faded(0).Named("HeaderLight"),
            emptyNote = Kit.EmptyNote(emptyIcon, emptyKey).Hidden());
    }

    protected override void OnDisabled()
    {
        if (Exists)
            ScrollToTop();
    }

    private void OnValueChanged(float position)
    {
        // Goes on only when the offset leaves or reaches 0: from 0 to 5 starts a fade, from 5 to 9
        // returns here.
        if (isScrolled == scroll.Offset > 0)
            return;
        isScrolled = !isScrolled;
        headerLight.KillTweens();
        headerLight.FadeTo(isScrolled ? 1 : 0, FadeSeconds);
    }
}
