/*
 * Checks which rasters a RasterSupply keeps, moves, drops or draws again as frames go by. Tests
 * build keys with Keys, have them made through Now or Soon, and let time pass with Draw, which
 * steps the game, begins a frame on the supply and asks for what is shown. The constructor wires
 * the shared state: works holds a worker's jobs until a test runs them, watch is a clock that is
 * moved by hand, and made lists keys in the order they were made. A key that stands twice in made
 * was drawn again.
 */
using Roriv.Engine.Drawing.Textures;
using SkiaSharp;

namespace Roriv.Engine.Tests.Drawing;

/// <summary>What is kept of pictures' pixels, and what stands in for those that are not there yet.</summary>
public sealed class RasterCacheTests : EngineTest
{
    private readonly RasterSupply supply = new();
    private readonly Queue<Action> works = new();
    private readonly Stopwatch watch = new();
    private readonly List<RasterKey> made = [];

    public RasterCacheTests()
    {
        Runtime.Provide(new Workers(works.Enqueue, watch));
        supply.Kept.Made += made.Add;
        Draw(0.5f);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1440)]
    public void Eight_screens_of_large_pictures_are_kept_and_then_the_longest_unused_goes(int width, int height)
    {
        Screen.Size = new(width, height);
        var backdrops = Keys(9, width, height);
        // Showing the first backdrop again leaves the second as the longest unused, which is why
        // the ninth pushes out index 1 and not index 0.
        foreach (var backdrop in backdrops[..8].Append(backdrops[0]))
            Show(backdrop);
        Assert.All(backdrops[..8], backdrop => Assert.Single(made, backdrop));

        Show(backdrops[8]);
        Assert.Equal((true, false), (IsKept(backdrops[0]), IsKept(backdrops[1])));

        void Show(RasterKey key)
        {
            supply.Now(key, mayPack: true);
            Draw(0.1f);
        }
    }

    [Theory]
    [InlineData(60)]
    [InlineData(144)]
    public void Pages_outlast_a_fight_at_any_frame_rate_and_go_once_they_have_long_been_idle(int hertz)
    {
        var (small, constant) = (Keys(250, 150, 150), Keys(1, 50, 50)[0]);
        Array.ForEach([constant, .. small], key => supply.Now(key, mayPack: true));

        // These 45 seconds are 2,700 frames at 60 hertz but 6,480 at 144, more than the 5,700
        // after which the pages must be gone at 60, so idleness has to be measured in time and not
        // in frames.
        Draw(45, hertz, constant);
        Assert.Equal(3, supply.Kept.Atlas.PageCount);

        Draw(50, hertz, constant);
        Assert.Equal((1, false), (supply.Kept.Atlas.PageCount, IsKept(small[0])));
        Assert.Single(made, constant);
    }

    [Fact]
    public void Too_many_pages_are_given_up_but_for_what_is_on_screen()
    {
        var small = Keys(700, 150, 150);
        Array.ForEach(small, key => supply.Now(key, mayPack: true));

        Draw(10, hertz: 60, small[0], small[150]);

        Assert.Equal(new RasterLimits(1280 * 720).MostPages, supply.Kept.Atlas.PageCount);
        // With 700 entries in made, the two pictures on screen kept their pixels while pages went;
        // losing one would have added an entry.
        Assert.Equal(small.Length, made.Count);
    }

    [Fact]
    public void Of_too_many_small_pictures_the_longest_unused_go()
    {
        var random = new Random(1);
        // ToArray and ToList fix the keys once. A lazy query would create new pictures on each
        // pass, and the lookups at the end would ask for keys that were never made. The seed gives
        // the same sizes in each run.
        var visits = Enumerable.Range(0, 8).Select(_ => Enumerable.Range(0, 500)
            .Select(_ => Keys(1, random.Next(10, 220), random.Next(10, 100))[0]).ToArray()).ToList();
        foreach (var visit in visits)
        {
            Array.ForEach(visit, key => supply.Now(key, mayPack: true));
            Draw(4, hertz: 4);
        }

        Draw(10, hertz: 4);
        Assert.Equal(new RasterLimits(1280 * 720).MostPages, supply.Kept.Atlas.PageCount);
        Assert.All(visits[^2..].SelectMany(visit => visit), key => Assert.True(IsKept(key)));
        Assert.DoesNotContain(visits[0], IsKept);
    }

    [Fact]
    public void A_page_that_is_given_up_opens_no_other_for_what_is_off_screen()
    {
        var (earlier, shown) = (Keys(400, 150, 150), Keys(70, 150, 150));
        Array.ForEach(earlier, key => supply.Now(key, mayPack: true));
        Draw(0.25f, hertz: 4, [.. earlier.Where((_, index) => index % 5 < 2)]);
        Draw(6, hertz: 4);

        Array.ForEach(shown, key => supply.Now(key, mayPack: true));
        Draw(1, hertz: 4, shown);

        Assert.Equal(new RasterLimits(1280 * 720).MostPages, supply.Kept.Atlas.PageCount);
        Assert.All(shown, key => Assert.Single(made, key));
    }

    [Fact]
    public void Pictures_of_all_sizes_fill_most_of_a_page_and_never_overlap()
    {
        var (random, free, taken) = (new Random(1), new FreeSpace(2048), new List<SKRectI>());
        SKSizeI size;
        // The size is assigned inside the condition so that the body places the very size that was
        // asked for. The loop ends at the first size for which Take gives null, even if a smaller
        // one would still fit.
        while (free.Take((size = new(random.Next(10, 220), random.Next(10, 220))).Width, size.Height) is { } corner)
        {
            var place = SKRectI.Create(corner, size);
            Assert.True(SKRectI.Create(2048, 2048).Contains(place) && !taken.Any(place.IntersectsWith));
            taken.Add(place);
        }

        Assert.InRange(taken.Sum(place => place.Width * place.Height) / (2048f * 2048), 0.75f, 1);
    }

    [Theory]
    [InlineData(10, 1)]
    [InlineData(2, 3)]
    public void What_is_on_screen_is_gathered_on_one_page_if_it_fits(int every, int pages)
    {
        var small = Keys(250, 150, 150);
        Array.ForEach(small, key => supply.Now(key, mayPack: true));
        var shown = small.Where((_, index) => index % every == 0).ToArray();

        // Every tenth picture makes 25, which end up on one page; every second makes 125, which
        // stay spread over three. The unchanged count in made shows that gathering moves pixels
        // without drawing the pictures again.
        Draw(3, hertz: 60, shown);

        Assert.Equal(pages, shown.Select(key => supply.Soon(key, isText: false)!.Texture).Distinct().Count());
        Assert.Equal((3, small.Length), (supply.Kept.Atlas.PageCount, made.Count));
    }

    [Fact]
    public void A_new_large_picture_is_blurred_until_a_worker_has_made_it()
    {
        var backdrop = Keys(1, 1280, 720)[0];
        Assert.InRange(Draw(0.5f, hertz: 60, backdrop)!.Size.X, 200, 500);

        // Single returns the one queued job and the last parentheses run it. One frame (0.02 × 60,
        // rounded) is then enough to get the sharp picture.
        Assert.Single(works)();
        Assert.Equal(new Vector2(1280, 720), Draw(0.02f, hertz: 60, backdrop)!.Size);
    }

    [Fact]
    public void While_the_size_changes_the_old_one_stands_in_and_only_the_last_is_made()
    {
        var (backdrop, icon) = (Keys(1, 1280, 720)[0], Keys(1, 64, 64)[0]);
        var old = supply.Now(backdrop, mayPack: true);
        supply.Now(icon, mayPack: true);
        for (var step = 1; step <= 60; step++)
        {
            Screen.Size = new(1280 + step, 720);
            (backdrop, icon) = (backdrop with { Width = 1280 + step }, icon with { Width = 64 + step });
            Assert.Same(old, Draw(1 / 60f, hertz: 60, icon, backdrop));
        }

        Assert.Equal((2, 0), (made.Count, works.Count));
        // Half a second at a steady size lets both be made: the icon within a frame, the backdrop
        // by the queued job, hence their order in made. The backdrop is passed last because Draw
        // returns what the last key got.
        Draw(0.5f, hertz: 60, icon, backdrop);
        Assert.Single(works)();
        Draw(0.1f, hertz: 60, icon, backdrop);
        Assert.Equal([icon, backdrop], made[2..]);
    }

    [Fact]
    public void A_frame_leaves_what_it_has_no_time_for_to_the_next_ones()
    {
        var slow = Keys(20, 10, 10, costMilliseconds: 1);
        Draw(1 / 60f, hertz: 60, slow);
        Assert.Equal((5, true), (made.Count, supply.HasHoles));

        // The first frame made 5 of the 20, so these two make 15 between them, and at least one of
        // them makes more than five.
        Draw(2 / 60f, hertz: 60, slow);
        Assert.Equal((20, false), (made.Count, supply.HasHoles));
    }

    [Fact]
    public void The_pages_of_a_lost_graphics_card_are_made_again()
    {
        var icon = Keys(1, 64, 64)[0];
        Draw(0.1f, hertz: 60, icon);
        supply.Kept.KeepOn(graphics: null);
        Assert.NotNull(Draw(0.1f, hertz: 60, icon));
        Assert.Equal([icon, icon], made);
    }

    private bool IsKept(RasterKey key) => supply.Kept.Find(key, mayPack: true) is not null;

    /// <summary>
    /// Each key gets a picture of its own, so keys of equal size still count as different. The cost
    /// is added to watch while the picture is being drawn, which is how a test simulates slow
    /// drawing.
    /// </summary>
    private RasterKey[] Keys(int count, int width, int height, int costMilliseconds = 0) =>
    [
        .. Enumerable.Range(0, count).Select(_ => new RasterKey(Picture.Drawn(Vector2.One, canvas =>
        {
            watch.Milliseconds += costMilliseconds;
            canvas.DrawColor(SKColors.Red);
        }), width, height)),
    ];

    /// <summary>Gives what the last frame got for the last of them.</summary>
    private Raster? Draw(float seconds, int hertz = 60, params RasterKey[] shown)
    {
        Raster? last = null;
        for (var left = Maths.RoundToInt(seconds * hertz); left > 0; left--)
        {
            Game.Step(1f / hertz);
            supply.BeginFrame();
            foreach (var key in shown)
                last = supply.Soon(key, isText: false);
        }

        return last;
    }

    private sealed class Stopwatch : TimeProvider
    {
        public long Milliseconds { get; set; }

        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => Milliseconds;
    }
}
