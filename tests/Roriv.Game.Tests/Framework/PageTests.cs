/*
 * Checks the page stack: what the back key brings up, which pages are kept or destroyed, and how a
 * page is set up and shown. The constructor defines the Probe pages and opens Home, so a test
 * starts with Home at the bottom. Tests open further pages by name and walk back through GoBack,
 * while the probes write their set-up and show calls to the shared list.
 */
namespace Roriv.Game.Tests.Framework;

public sealed class PageTests : IDisposable
{
    private readonly Playtest game = Playtest.Empty();
    private readonly List<string> calls = [];

    public PageTests()
    {
        // The length of the name picks the kind: Home and List are full pages, A and B pop-ups.
        foreach (var name in new[] { "Home", "List", "A", "B" })
            PageTemplates.Define(
                name, () => new Probe(calls) { pageType = name.Length > 1 ? PageType.FullPage : PageType.PopUp });
        game.Open("Home");
    }

    private static PageManager Manager => PageManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_page_is_set_up_once_and_before_it_is_shown()
    {
        game.Wait(1);

        Assert.Equal(["Home events", "Home property", "Home show"], calls);
    }

    [Fact]
    public void The_back_key_walks_the_stack_and_asks_before_leaving_the_game()
    {
        game.Open("List").Open("A").Open("B");

        // Three presses uncover A, List and Home. The fourth raises the exit question, and the
        // fifth only closes it again.
        Assert.Equal(["A", "List", "Home", "ExitGamePopUp", "Home"], GoBack(times: 5));
        Assert.Equal(["Home"], Stage.FindAll<Page>(includeInactive: true).Select(page => page.pageName));
        // A was covered and came back, yet its events were set once: the same page was kept and
        // not rebuilt.
        Assert.Single(calls, "A events");

        game.Press(Key.Escape).Wait(0.5f).Click("Leave");
        Assert.True(game.HasQuit);
    }

    [Fact]
    public void A_pop_up_that_waits_in_the_stack_comes_back_over_the_page_that_it_lay_on_and_over_no_other()
    {
        game.Open("A").Open("List").Open("B", saveLast: false);
        // Back from B comes List without A, which waits further down. A returns only when List has
        // gone, over Home where it lay.
        Assert.Equal(["List", "A", "Home"], GoBack(times: 3));

        // The page lies further back too, but it is this showing that the question interrupts.
        game.Open("List").Open("Home").Open("A", saveLast: false).Open("B");
        // The pages lie Home, List, Home, A, B. Going back uncovers A over the second Home, then
        // that Home, List and the first Home.
        Assert.Equal(["A", "Home", "List", "Home"], GoBack(times: 4));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pop_up_that_is_spent_beneath_a_question_goes_with_it(bool isHidden)
    {
        game.Open("A");
        Manager.ShowPageByName("B", saveLast: true, changeBeforePageState: isHidden);
        ((Probe)Manager.GetPageByName("A")!).Spend();

        // One press passes over A, which was spent while it waited. The next check shows that A is
        // destroyed too, not merely skipped.
        Assert.Equal(["Home"], GoBack(times: 1));
        Assert.Equal(["Home"], Stage.FindAll<Page>(includeInactive: true).Select(page => page.pageName));
    }

    [Fact]
    public void Pages_kept_for_the_stack_go_when_it_is_flushed()
    {
        game.Open("A").Open("B");

        Manager.ShowPageByName("List", flushStack: true);

        // Inactive pages are searched as well, so Home and A would be found if the flush had only
        // hidden them.
        Assert.Equal(["List"], Stage.FindAll<Page>(includeInactive: true).Select(page => page.pageName));
    }

    [Fact]
    public void A_deferred_opening_keeps_its_layer_and_a_broken_template_blocks_nothing()
    {
        game.Allow("broken");
        PageTemplates.Define("Broken", () => throw new InvalidOperationException("broken"));
        PageTemplates.Define("Slow", () => new Probe(calls) { delayToActive = 0.3f });

        Manager.ShowPageByName("Broken");
        Manager.ShowPageByName("Slow");
        // Slow still has its 0.3 seconds to wait, so this opening is put off, and its layer must
        // be carried along with it.
        Manager.ShowPageByName("A", showInCostumeLayer: true, sortingLayerName: "Exit");
        game.Wait(1);

        Assert.Equal(("A", SortingLayer.Exit), (game.TopPage, Manager.canvas.Layer));
    }

    [Fact]
    public void A_second_message_in_the_same_pop_up_replaces_the_first_one_s_action()
    {
        game.Open(nameof(DefaultPopUp), new DefaultPopUpModel { confirmCallback = () => calls.Add("first") });
        // The page is already open and is shown a second time, so its callback has to be replaced
        // and not added to the first.
        Manager.GetActivePage()!.ShowPage(new DefaultPopUpModel { confirmCallback = () => calls.Add("second") });

        game.Wait(0.5f).Click("Confirm");

        Assert.Equal(("Home", "second"), (game.TopPage, calls[^1]));
        Assert.DoesNotContain("first", calls);
    }

    [Fact]
    public void A_pop_up_takes_the_keyboard_and_the_field_beneath_keeps_its_text()
    {
        var field = game.Show(Kit.InputField("", characterLimit: 20));
        field.Submitted += _ => calls.Add("submitted");
        field.Focus();
        game.Type("Half").Open("A").Feed.Type("more");
        // Enter and the attempt to take the focus back both come while A is on top, and neither
        // may reach the field.
        game.Press(Key.Enter).InFrame(field.Focus);
        Assert.Equal(("Half", false), (field.Text, field.IsFocused));
        Assert.DoesNotContain("submitted", calls);

        game.Press(Key.Escape).Wait(0.5f).InFrame(field.Focus).Type(" a line");
        Assert.Equal("Half a line", field.Text);
    }

    /// <summary>
    /// Presses Escape the given number of times and returns the top page half a second after each
    /// press, when the change is over. Building the list runs the presses at once, before the
    /// caller's next line.
    /// </summary>
    private List<string?> GoBack(int times) =>
        [.. Enumerable.Range(0, times).Select(_ => game.Press(Key.Escape).Wait(0.5f).TopPage)];

    /// <summary>
    /// Has an empty view, so tests know it by its pageName and by the lines it adds to the test's
    /// own list. Spend cannot be undone.
    /// </summary>
    private sealed class Probe(List<string> calls) : Page
    {
        private bool isSpent;

        public override bool IsSpent => isSpent;

        public void Spend() => isSpent = true;

        public override void SetPageEvents() => calls.Add($"{pageName} events");

        public override void SetPageProperty() => calls.Add($"{pageName} property");

        public override void ShowPage(object? data) => calls.Add($"{pageName} show");

        protected override Node BuildView() => Group();
    }
}
