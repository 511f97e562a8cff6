using Roriv.Game.Social.Leaderboards.Rows;
using Roriv.Game.Social.Leaderboards;

namespace Roriv.Game.Unused;

/// <summary>How a recycled list is laid out and filled.</summary>
/// <param name="content">The scrolled node that holds the rows.</param>
/// <param name="ItemSetter">Fills a row for the entry at an index.</param>
public sealed record PoolingData(Node content, Func<IElement> template, Action<IPooledObject, int>? ItemSetter)
{
    public string poolTag = "LeaderBoard";
    public int poolCount = 10;
    public float spaceFromTop = 24, spaceFromBottom = 122, space = 15, rowHeight = BoardRow.Height;
}

/// <summary>A list of any length that keeps only a window of rows around its scroll position.</summary>
public sealed class PoolingLeaderBoard : Component
{
    /// <summary>The rows in use, by their place, which counts from 1.</summary>
    private readonly Dictionary<int, IPooledObject> poolingItems = [];
    private PoolingData poolingData = null!;
    private int itemCount, count;

    private float Pitch => poolingData.rowHeight + poolingData.space;

    /// <summary>It starts the shared pools afresh, so only one such list can live at a time.</summary>
    public void Init(PoolingData data)
    {
        Hide();
        poolingData = data;
        data.content.DestroyChildren();
        ObjectPooling.Start(data.content);
        ObjectPooling.StartPooling(new(data.poolTag, data.template, data.poolCount));
    }

    public void Initialize(int entries)
    {
        Hide();
        (itemCount, count) = (entries, Math.Min(poolingData.poolCount, entries));
        poolingData.content.Tall(poolingData.spaceFromTop + Pitch * entries + poolingData.spaceFromBottom);
        for (var place = 1; place <= count; place++)
            SpawnItem(place);
    }

    public void Hide()
    {
        count = 0;
        Return(_ => true);
    }

    protected override void OnFrame()
    {
        if (count == 0 || poolingData.content.GetInParent<ScrollView>() is not { } scroll)
            return;
        var first = (int)((poolingData.spaceFromTop + scroll.Offset) / Pitch);
        if (first < 0)
            return;

        Return(place => place < first || place > first + count);
        for (var place = Math.Max(1, first); place < first + count && place <= itemCount; place++)
            SpawnItem(place);
    }

    private void SpawnItem(int place)
    {
        if (poolingItems.ContainsKey(place) || ObjectPooling.SpawnFromPool(poolingData.poolTag) is not { } item)
            return;
        poolingItems[place] = item;
        item.Pin(Anchor.Top, 0, poolingData.spaceFromTop + Pitch * (place - 1)).Node.SetActive(true);
        poolingData.ItemSetter?.Invoke(item, place - 1);
    }

    private void Return(Predicate<int> isDone)
    {
        foreach (var (place, item) in poolingItems)
        {
            if (!isDone(place))
                continue;
            poolingItems.Remove(place);
            item.Node.SetActive(false);
            ObjectPooling.AddToPool(poolingData.poolTag, item);
        }
    }
}

/// <summary>Shows the stored weekly board in a recycled list.</summary>
public sealed class LeaderBoardTestCode : Component
{
    private readonly PoolingLeaderBoard list = new();
    private readonly Node contentX = Group().FillWidth();

    public void Show()
    {
        list.Init(new(contentX, () => new WeeklyLeaderBoardItem(), ItemSetter) { spaceFromBottom = 120 });
        Node.SetActive(true);
        list.Initialize(Math.Min(Board.leaderboardItemCount, Data.Instance.SLeaderBoard.WeeklyLeaderBoard.TopNodes.Count));
    }

    /// <summary>It is as high as the window of rows can fill.</summary>
    protected override Node Build() =>
        Group(Kit.Backdrop(), Kit.Scroll(contentX).Sized(1300, 800).Named("Recycled")).Fill().With(list);

    private static void ItemSetter(IPooledObject row, int index) =>
        ((WeeklyLeaderBoardItem)row).Named($"Place {index + 1}").Init(WeeklyLeaderBoardManager.ModelAt(index));
}
