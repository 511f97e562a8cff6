/*
 * Lays out samples of the kit in two columns, buttons and controls in one, panels and lists in the
 * other. Each group method returns a plain sequence of elements, which Section joins into a column
 * and BuildView sets on the backdrop. Most samples have no handler, but the back button and the
 * language list are live: choosing a language there sets Strings.Locale for the whole game.
 */
namespace Roriv.Game;

/// <summary>Every piece of the kit on one page, to be looked at after a change and copied from.</summary>
public sealed class KitSheet : Page
{
    /// <summary>
    /// Pistachio is not among these; the ClaimButton sample shows it.
    /// </summary>
    private static readonly Tone[] ButtonTones = [Palette.Saffron, Palette.Turquoise, Palette.Pomegranate, Palette.Iris];

    private static Phrase Confirm => Strings.Entry("UI", "Confirm");

    private static Phrase Cancel => Strings.Entry("UI", "Cancel");

    protected override Node BuildView() => Group(
        Kit.Backdrop(),
        Row(gap: 56, Section(Buttons(), Controls()), Section(Panels(), Lists())).Unmirrored().Fill(Kit.Margin));

    /// <summary>
    /// The groups are flattened in order, so the gap of 24 is the same between two groups as within
    /// one.
    /// </summary>
    private static Node Section(params IEnumerable<IElement>[] groups) =>
        Column(gap: 24, groups.SelectMany(group => group)).Fill();

    /// <summary>
    /// Not static like the other groups, because the back button needs the page's own Back. The
    /// heights also show how captions scale: at 72 the caption is 72 × 0.4 = 28.8, while at 54 it
    /// would be 21.6 and is held at 24.
    /// </summary>
    private IEnumerable<IElement> Buttons() =>
    [
        Kit.Heading("Buttons"),
        Row(gap: 20, ButtonTones.Select(tone => Kit.Button(tone, Confirm, null, height: 72).Wide(200))),
        Row(gap: 20,
            Kit.PrimaryButton(Confirm, null).Named("Confirm"),
            Kit.PrimaryButton(Cancel, null, height: 72).Set(button => button.Interactable = false),
            Kit.ClaimButton(Confirm, null, height: 54),
            Kit.Button(Palette.Turquoise, null, height: 64, Amount.Of(CurrencyType.Gem, 80, height: 42))),
        Row(gap: 24,
            Kit.BackButton(Back),
            Kit.CloseButton(null),
            Kit.RoundButton("team-up", null),
            Kit.TileButton("shop", "Shop", null).Holding(Kit.Badge(Kit.Text("3", 24)).Pin(Anchor.TopRight, -12, -12)),
            Kit.TileButton("clan", "Clan", null).Set(tile => tile.LooksLocked = true)
                .Holding(Kit.Icon("lock", 44).Pin(Anchor.TopRight, -10, -10)),
            Kit.Spinner(72)),
    ];

    /// <summary>
    /// The language list works by position: its options, the index set at the start and the lookup
    /// in Changed must all follow the order of Locale.All. The current language is set before
    /// Changed is attached.
    /// </summary>
    private static IEnumerable<IElement> Controls() =>
    [
        Kit.Heading("Controls"),
        Tabs(),
        Row(gap: 28,
            Kit.Switch(true, null).Named("Switch"),
            Kit.Switch(false, null),
            Kit.Slider(0, 1, 0.6f, null).Named("Slider")),
        Row(gap: 24,
            Kit.InputField("Name · نام · İsim", characterLimit: 40).Named("Field"),
            new KitDropDown { Options = [.. Locale.All.Select(locale => (Phrase)locale.Name)] }.Named("Language")
                .Set(list => list.SetSilently(Locale.All.ToList().IndexOf(Strings.Locale)))
                .Set(list => list.Changed += index => Strings.Locale = Locale.All[index])),
        Row(gap: 24,
            new ProgressBar(Palette.Sky).Set(bar => bar.Show(65, 100)),
            new ProgressBar(Palette.Saffron, height: 22) { Value = 0.4f },
            Kit.Dot(),
            Kit.Badge(Kit.Text("99+", 24)),
            Kit.Pill(52, Kit.Text("6/13", 28))),
    ];

    private static Node Tabs()
    {
        var tabs = new List<KitTab>();
        // Each handler captures the list itself, so it also reaches tabs added after its own. A
        // press selects the tab whose caption equals the locale's name and clears the rest; it
        // does not change the language.
        foreach (var locale in Locale.All)
            tabs.Add(new KitTab(locale.Name, () => tabs.ForEach(tab => tab.IsSelected = tab.Label.Text == locale.Name)));
        // Needs at least one locale, since an empty list would throw here.
        tabs[0].IsSelected = true;
        return Row(gap: 28, Kit.TabBar(tabs), Kit.Subtitle("Subtitle"));
    }

    /// <summary>
    /// The empty onClose is deliberate: with null the pop-up would have no close button. The
    /// paragraph mixes writing directions, Turkish letters, a colour tag and a line break in one
    /// sample.
    /// </summary>
    private static IEnumerable<IElement> Panels() =>
    [
        Space(24),
        Kit.PopUp(Strings.Entry("UI", "ExitTitle"), onClose: () => { },
            Kit.Paragraph(
                "آرش با Roriv در 3 نبرد <color=#FFD766>120 جام</color> برد!\nŞimşek çağrısı, güçlü İzmir · The quick fox",
                30).Wide(680)),
        Row(gap: 90,
            Kit.Ribbon("Victory", Palette.Saffron, 56),
            Kit.Ribbon("Draw", Palette.Turquoise, 56),
            Kit.Ribbon("Defeat", Palette.Pomegranate, 56)),
    ];

    /// <summary>
    /// The icons have size 0 because RarityFrame stretches its content to fill the frame. The
    /// trophy counts fall by 180 a rank, from 4820 at rank 1 to 2840 at rank 12.
    /// </summary>
    private static IEnumerable<IElement> Lists() =>
    [
        Row(gap: 20, Enum.GetValues<Rarity>().Where(rarity => rarity != Rarity.All)
            .Select(rarity => Kit.RarityFrame(rarity, Kit.Icon("heroes", 0)))),
        Kit.Scroll(Column(gap: 12, Enumerable.Range(1, 12).Select(rank => Kit.ListRow(
            Kit.StarBadge(Kit.Title($"{rank}", 26), Palette.Saffron, 56),
            Column(gap: 0, Kit.Title("Deniz", 28).Verbatim(), Kit.Caption("Night Owls", 22)).Aligned(Align.Start),
            Spacer(),
            new Amount(Kit.IconPicture("trophy"), $"{5000 - 180 * rank}", height: 44),
            Kit.SecondaryButton(Confirm, null, height: 54)))).Padded(12, 0)).Named("List"),
    ];
}
