/*
 * Exercises the components that fit a view to its language, its content or the screen. Each method
 * makes the nodes, attaches the component under test and files the result in a Sample typed with
 * that component, and ShowSheet lays the samples out. Sizes and Lists end in a WaitUntil whose
 * condition states what the components must have achieved, so these stops double as checks on
 * behaviour.
 */
using Roriv.Game.Framework.Fitting;
using Roriv.Game.Framework.Localizing;
using Roriv.Game.Unused;
using static Roriv.Tools.Tour.Stops.WidgetSheet;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The components that adapt a view to its language, its content and the screen's shape.</summary>
internal sealed class WidgetLayoutStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("widgets-languages", Languages),
        new("widgets-sizes", Sizes),
        new("widgets-lists", Lists),
    ];

    private static Playtest Languages(Setup setup)
    {
        // The icons are kept in variables because they are needed twice, as members of the row and
        // as the nodes handed to the component.
        var (first, last) = (Kit.Icon("trophy", 96), Kit.Icon("shop", 96));
        var fading = Kit.Title(Ui("ExitTitle"), 56).With(new HorizontalTextGradient());
        fading.Gradient = new(Palette.Saffron.Light, Palette.Pomegranate);
        return Playtest.Empty(setup).ShowSheet(
            Sample<LocalizeDirectionEvent>(
                Row(gap: 16, first, Kit.Title(Ui("Confirm")).AlignedTo(TextAlign.Left).Wide(300), last)
                    .With(new LocalizeDirectionEvent(first.Node, last.Node) { changeTextAligment = true })),
            Sample<LocalizeGameObjectEvent>(new LocalizeGameObjectEvent(
                new(LanguageType.English, Logo(Locale.English)), new(LanguageType.Persian, Logo(Locale.Persian)))),
            Sample<LocalizeTextureEvent>(new LocalizeTextureEvent(
                new(LanguageType.English, Kit.IconPicture("news")),
                new(LanguageType.Persian, Kit.IconPicture("quests"))).Sized(200)),
            Sample<LocalizeFontEvent>(Kit.Paragraph(Ui("ExitText"), 44).Wide(340).With(new LocalizeFontEvent())),
            Sample<RTLOrder>(Kit.Title(new(() => $"Deniz: {Ui("ExitStay")}!")).With(new RTLOrder())),
            Sample<HorizontalTextGradient>(fading));

        // The text is fetched for a fixed locale and not for the current one, so each of the two
        // logos keeps its own language whichever of them is shown.
        static Node Logo(Locale locale) => Kit.Title(Strings.Get("SignUp", "Roriv", locale), 110).Node;
    }

    /// <summary>On a wide screen, where the aspect fitters have something to do. The wells show the first sizes.</summary>
    private static Playtest Sizes(Setup setup)
    {
        // Words is called twice because the two setters need a label each. The speech starts at a
        // height of 20, too low for its text, so that its setter has something to do.
        var (title, text, speech) = (Kit.Title(Ui("ExitTitle")), Words(), Words().Tall(20));
        var (icon, filling) = (Kit.Icon("trophy", 200), Kit.Card().Sized(280, 100));
        var cells = Enumerable.Range(0, 6).Select(_ => Kit.Card().Sized(120, 100)).ToList();
        // The screen is 2.33 times as wide as high, or 1.3125 times the shape of 16 by 9. Growth
        // by that factor meets the limits in the wait below: the icon's scale passes 1.3, and a
        // cell goes from 120 to 157.5, which is above 150. Another screen size needs other limits.
        return Playtest.Empty(setup).Resize(new(1680, 720)).ShowSheet(
                Sample<SetSizeBasedOnAnotherObject>(
                    Kit.Card().With(new SetSizeBasedOnAnotherObject(title.Node) { space = new(60, 30) }), title),
                Sample<TextSizeSetter>(Kit.Card().Sized(420, 20).With(new TextSizeSetter(text)), text),
                Sample<DialogueSizeSetter>(Column(gap: 0, speech).Padded(24).With(Kit.Card())
                    .With(new DialogueSizeSetter(speech, SizeAdaptAxis.Height))),
                Sample<FitScaleBasedOnAspect>(Kit.Well().Sized(200), icon.With(new FitScaleBasedOnAspect())),
                Sample<FitScaleBasedOnAspect>(
                    filling.With(new FitScaleBasedOnAspect { setAspectWithParent = true }), Kit.Well().Sized(280, 100)),
                Sample<FitGridLayoutBasedOnAspect>(
                    Kit.Well().Sized(392, 300), Grid(columns: 3, gap: 16, cells).With(new FitGridLayoutBasedOnAspect())))
            .WaitUntil(() => icon.Node.Scale.X > 1.3f && filling.Node.Scale.X == 2 && cells[0].Node.Width > 150);

        static Label Words() => Kit.Paragraph(Ui("ExitText"), 40).Wide(380);
    }

    private static Playtest Lists(Setup setup)
    {
        var game = Playtest.Empty(setup);
        // The row counts serve the conditions at the end. Two rows stay below the minimum count of
        // 3, nine rows with their gaps are 854 high and so exceed the minimum height of 390, and
        // the list with none is filled from the pool.
        var (few, many, dragged, searched, recycled) = (List(2), List(9), List(9), List(9), List(0));
        var helper = new ScrollComponentHelper(searched) { spaceFromTop = 0 };
        // The third card gets a name so that the drag below can begin on it. The list must then
        // scroll although the finger is on a card that has a component of its own.
        dragged.Content.Children[2].Named("Grip").With(new ScrollRectRaycast());
        // The asset has to be defined before the next line loads it by its short name.
        AssetCatalogue.Define("ScriptableObjects/Ranks", () => new RankColorData());
        var bands = game.Await(LoadScriptableObject.Instance.Load<RankColorData>("Ranks"))!.ranks;
        game.ShowSheet(
            Sample<PreventScrollWhenElemntIsLow>(new PreventScrollWhenElemntIsLow(few) { minCountForScroll = 3 }.Named("Few")),
            Sample<PreventScrollWhenElemntIsLow>(new PreventScrollWhenElemntIsLow(many)
            {
                preventType = PreventScrollerType.BasedOnContentSize,
                minContentHeightSize = 390,
            }),
            Sample<ScrollRectRaycast>(dragged),
            Sample<ScrollComponentHelper>(helper),
            Sample<PoolManager>(recycled),
            Sample<LoadScriptableObject>(Row(gap: 12, bands.Select(band => new Box(band.rankColor, radius: 18).Sized(90)))));

        // Runs after the list is on the sheet. Index 4 is the fifth card.
        helper.ScrollToTarget(searched.Content.Children[4]);
        // The pool starts with three stars and puts them into the empty list. Six are asked for in
        // all, but the list must still hold three at the end, which works out only if returned
        // stars are handed out again.
        var pool = PoolManager.Instance.CreatePoolSystem<RankColor>(
            "Rank", () => new RankColor(110), recycled.Content, count: 3)!;
        // The first three go back, so the three that stay are the same ones again.
        for (var rank = 1; rank <= 6; rank++)
        {
            // A star that went back was switched off first, so ranks 4 to 6 must switch theirs on
            // again; this is why SetActive is called in both cases.
            var star = pool.GetItem().Set(star => star.Rank = rank);
            star.SetActive(rank > 3);
            if (rank <= 3)
                pool.AddItem(star);
        }

        // Both drags cover the same distance, so the outcome depends on the components: the short
        // list must not move and the one under the grip must. The long list is not dragged, and
        // just has to be enabled and at its start.
        return game.Drag("Few", new(0, 60)).Drag("Grip", new(0, 60)).WaitUntil(() =>
            few.Offset == 0 && many is { Enabled: true, Offset: 0 } && dragged.Offset > 0
            && recycled.Content.Children.Count == 3);

        static ScrollView List(int rows) => Kit.Scroll(Column(gap: 10, Enumerable.Range(1, rows).Select(number =>
            Kit.Card().Sized(500, 86).Holding(Kit.Title($"{number}"))))).Fill();
    }
}
