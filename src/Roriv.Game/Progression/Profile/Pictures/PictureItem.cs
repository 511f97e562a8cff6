using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Profile.Pictures;

/// <summary>One avatar or banner of a chooser. A locked one that the pass or the calendar event gives leads there.</summary>
public sealed class PictureItem(PictureKind kind, int id, Action<int> onChoice) : Component
{
    private const float Radius = 26, MarkSize = 64;

    private readonly Box frame = new(Color.Clear, Radius) { EdgeWidth = 6 };
    private readonly Node tick = RoadParts.Tick(54);

    public int Id => id;

    public bool IsSeletced { get; private set; }

    public void SetSelected(bool selected)
    {
        IsSeletced = selected;
        tick.SetActive(selected);
        frame.Edge = selected ? Palette.Pistachio.Light : Palette.Night;
    }

    public void OnClickItem()
    {
        if (IsSeletced || kind.IsLocked(id))
            return;
        AudioManager.Sfx("SFX_Correct_Button");
        onChoice(id);
    }

    protected override Node Build()
    {
        var view = Group(new Image(kind.Picture(id)) { Fit = ImageFit.Cover }.Fill()).Fill(2).Clipped(Radius);
        view.Grey = kind.IsLocked(id) ? 0.8f : 0;
        var (mark, onClick) = Way();
        var item = Group(
            view, frame.Fill(), mark?.Sized(MarkSize).Pin(Anchor.BottomRight, -10, -10), tick.Pin(Anchor.TopRight, -12, -12));
        return Kit.Pressable(item.Sized(kind.EntrySize.X, kind.EntrySize.Y).Named($"{kind.Tag} {id}"), onClick).Node;
    }

    private static ImageDownloader EventBadge() => new()
    {
        defaultIcon = Kit.IconPicture("calendar"),
        url = Data.Instance.CalendarEventData.EventData?.ButtonImageUrl,
        activeAfterDownload = true,
    };

    private (IElement? Mark, Action OnClick) Way() => kind.SourcesOf(id) switch
    {
        _ when !kind.IsLocked(id) => (null, OnClickItem),
        { IsBattlePassReward: true } sources => (Kit.Icon("battle-pass", MarkSize), sources.OpenBattlePass),
        { IsCalendarEventReward: true } sources => (EventBadge(), sources.OpenCalendarEventPage),
        _ => (Kit.Icon("lock", MarkSize), OnClickItem),
    };
}
