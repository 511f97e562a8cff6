/*
 * Lays out the holiday's gifts in rows beside a greeting. Init throws away all the cards and makes
 * new ones, both when the page is shown and on each HolidayWatch.Changed, because a card reads its
 * state only at construction. The content node itself is kept, so the scroll built around it stays
 * valid.
 */
using static Roriv.Game.Events.Festive;

namespace Roriv.Game.Events.Holidays;

/// <summary>The page "HolidayDailyBundle": a gift for each day of the holiday.</summary>
public sealed class HolidayDailyBundleManager : Page
{
    public const string PageName = "HolidayDailyBundle";

    private const int DaysInARow = 4;
    private const float Gap = 22;

    private readonly Node content = Column(gap: Gap).Padded(0, 8);
    private ScrollView scroll = null!;

    public override void SetPageEvents() => this.Listen(HolidayWatch.Changed, () => Init());

    public override void ShowPage(object? data)
    {
        // Only opening the page resets the scroll; Init, which also runs after a gift is taken,
        // does not set it.
        scroll.NormalizedPosition = 1;
        Init();
    }

    public override void Back() => BackWithSound();

    public void Init()
    {
        content.DestroyChildren();
        // Chunks of four turn the seven days into a row of four and a row of three, the last of
        // which is the wide epic card.
        content.Holding(HolidayData.Current.holiday.holidayConfigs.Chunk(DaysInARow)
            .Select(days => Row(gap: Gap, days.Select(day => new HolidayBundleItem(day, this)))));
    }

    protected override Node BuildView()
    {
        var greeting = Column(gap: 18,
            Group(Kit.Rays(Palette.Saffron.Light.WithAlpha(0.4f), 760), Kit.Glow(Palette.Saffron.Base.WithAlpha(0.6f), 460),
                Kit.Image(Drawing("holiday"), 330)).Sized(360),
            Kit.Title(HolidayText("Greeting"), 46).Tinted(Palette.Saffron.Light).Sized(400, 70),
            Kit.Paragraph(HolidayText("Explanation"), 28).Wide(370));
        scroll = new ScrollView(content).Sized(1400, 830);
        return Kit.FullPage(HolidayText("Title"), Back, Row(gap: 30, greeting.Wide(400), scroll).Padded(0, 36, 0, 0))
            .Holding(Bunting().Pin(Anchor.Top, 0, Kit.HeaderHeight - 14));
    }
}
