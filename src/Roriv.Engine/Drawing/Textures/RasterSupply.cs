namespace Roriv.Engine.Drawing.Textures;

/// <summary>
/// Decides where a picture's pixels come from in this frame: those that are kept, new ones, or another size that stands in
/// while the frame has no time, the size is still changing, or a worker is at it.
/// </summary>
internal sealed class RasterSupply
{
    /// <summary>More pixels than this take too long for the game's thread.</summary>
    private const int LargeArea = 360 * 360;

    /// <summary>A size that has been wanted for this long is taken to stay.</summary>
    private const double RestSeconds = 0.15;

    private readonly RasterBudget budget = new();
    private readonly Dictionary<RasterKey, Order> orders = [];
    private Vector2 screen;
    private double gameTime;
    private double now;
    private double resizedAt;

    public Rasters Kept { get; } = new();

    /// <summary>Whether a picture was left out of this frame.</summary>
    public bool HasHoles => budget.HasLeftGaps;

    private bool IsResizing => Workers.AreProvided && now < resizedAt + RestSeconds;

    public void BeginFrame()
    {
        // The game's time begins anew with each game, and not every frame is drawn. No two frames share a moment.
        var seconds = Math.Clamp(Clock.PreciseTime - gameTime, 1e-6, Runtime.LongestFrame);
        (gameTime, now) = (Clock.PreciseTime, now + seconds);
        if (screen != Screen.Size)
            (screen, resizedAt) = (Screen.Size, now);
        budget.BeginFrame();
        Kept.BeginFrame(seconds, screen);
        CollectOrders();
    }

    /// <summary>The picture in that size, or another size, or nothing.</summary>
    public Raster? Soon(RasterKey key, bool isText)
    {
        if (Kept.Find(key, mayPack: true) is { } known)
            return known;
        var standIn = Kept.FindAny(key.Picture);
        if (standIn is not null && IsResizing)
            return standIn;

        // Texts are drawn with caches that belong to the game's thread.
        if (key.Width * key.Height > LargeArea && !isText && Workers.AreProvided && !budget.IsUnlimited)
        {
            Commission(key, isUrgent: standIn is null);
            if (standIn is not null)
                return standIn;

            // A frame without its backdrop would flash, so that one is made whatever the time.
            var isBackdrop = key.Width * key.Height > screen.X * screen.Y / 2;
            return isBackdrop || budget.HasTimeForNewcomer ? Now(Preview(key), mayPack: false) : Hole();
        }

        if (standIn is null ? budget.HasTimeForNewcomer : budget.HasTime)
            return Make(key, mayPack: true);
        return standIn ?? Hole();
    }

    /// <summary>The picture in a texture of its own, to be repeated.</summary>
    public Raster Tile(RasterKey key) =>
        IsResizing && Kept.FindAny(key.Picture) is { Texture.IsShared: false } standIn ? standIn : Now(key, mayPack: false);

    public Raster Now(RasterKey key, bool mayPack) => Kept.Find(key, mayPack) ?? Make(key, mayPack);

    private Raster Make(RasterKey key, bool mayPack)
    {
        var start = Workers.Watch.GetTimestamp();
        var made = Kept.Keep(new Raster(key), mayPack);
        budget.Spend(Workers.Watch.GetElapsedTime(start));
        return made;
    }

    private Raster? Hole()
    {
        budget.NoteGap();
        return null;
    }

    private void Commission(RasterKey key, bool isUrgent)
    {
        var order = orders.GetValueOrDefault(key) ?? (orders[key] = new Order(now));
        order.IsWanted = true;
        if (isUrgent || now >= order.Since + RestSeconds)
            order.Work ??= Start(key);
    }

    private static Task<Raster> Start(RasterKey key) => Workers.Run(() => new Raster(key));

    /// <summary>A blurred picture for a few frames is noticed less than a missing one.</summary>
    private static RasterKey Preview(RasterKey key)
    {
        var share = Math.Min(1 / 3f, MathF.Sqrt(LargeArea / 2f / (key.Width * key.Height)));
        return key with { Width = (int)MathF.Ceiling(key.Width * share), Height = (int)MathF.Ceiling(key.Height * share) };
    }

    private void CollectOrders()
    {
        foreach (var (key, order) in orders)
        {
            var isOver = order.Work?.IsCompleted ?? !order.IsWanted;
            if (isOver && orders.Remove(key) && order.Work is { } work)
                Adopt(key, work);
            order.IsWanted = false;
        }
    }

    private void Adopt(RasterKey key, Task<Raster> work)
    {
        if (work.Exception is { } failure)
            Log.Error(failure);
        else if (Kept.Find(key, mayPack: true) is null)
            Kept.Keep(work.Result, mayPack: true);
        else
            work.Result.Texture.Dispose();
    }

    /// <summary>A large picture in a size that is not kept yet.</summary>
    private sealed record Order(double Since)
    {
        public bool IsWanted { get; set; }
        public Task<Raster>? Work { get; set; }
    }
}
