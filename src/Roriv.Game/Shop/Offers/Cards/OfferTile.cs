using Roriv.Game.Shop.Items;

namespace Roriv.Game.Shop.Offers.Cards;

/// <summary>A card or a frame of cards on the offer tab, marked until its bundles have been seen.</summary>
public abstract class OfferTile : BaseShopItem
{
    public const float RowWidth = 1480;

    /// <summary>A card alone in its row grows only so far.</summary>
    private const float MostStretch = 1.6f;

    private readonly NotificationManager notificationManager = new();
    private float stretch = 1;

    /// <summary>False where nothing marks it, and seeing it counts for nothing.</summary>
    public bool hasNotification { get; init; } = true;

    protected abstract float LeastWidth { get; }

    protected abstract IEnumerable<BundlePacks> Bundles { get; }

    protected virtual Vector2 MarkCorner => Anchor.TopRight;

    protected float Width => MathF.Floor(LeastWidth * stretch);

    /// <summary>Breaks tiles that are not built yet into rows, in their order, and widens them to fill each.</summary>
    public static List<List<OfferTile>> InRows(IEnumerable<OfferTile> tiles)
    {
        List<List<OfferTile>> rows = [];
        foreach (var tile in tiles)
        {
            if (rows is not [.., var last] || last.Sum(placed => placed.LeastWidth + ShopLook.Gap) + tile.LeastWidth > RowWidth)
                rows.Add([]);
            rows[^1].Add(tile);
        }

        foreach (var row in rows)
        {
            var share = (RowWidth - ShopLook.Gap * (row.Count - 1)) / row.Sum(tile => tile.LeastWidth);
            row.ForEach(tile => tile.stretch = Math.Min(share, MostStretch));
        }

        return rows;
    }

    /// <summary>Notes the bundle as seen once its card is on screen. The mark stays until the card is shown anew.</summary>
    protected static VisibilityChecker SeenMarker(BundlePacks bundle) =>
        new() { hasBeenSeen = !VisitedBundles.AnyIsNew(bundle), onSeenAction = () => VisitedBundles.Add(bundle.Id) };

    protected override Node Build()
    {
        var node = base.Build();
        root.Holding(notificationManager.Pin(MarkCorner, -10, -14).Mirrored());
        return node;
    }

    protected override void OnEnabled()
    {
        if (hasNotification && VisitedBundles.AnyIsNew(Bundles))
            notificationManager.ShowNew();
        else
            notificationManager.Hide();
    }
}
