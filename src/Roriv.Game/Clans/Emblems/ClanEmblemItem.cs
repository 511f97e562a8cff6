namespace Roriv.Game.Clans.Emblems;

/// <summary>A cell of an emblem picker. A locked one is grey and takes no taps.</summary>
public abstract class ClanEmblemItem<TCell>(bool isLock) : Component
    where TCell : ClanEmblemItem<TCell>
{
    private readonly Node container = Group().Fill(16);
    private readonly Image tickObject = Kit.Icon("check", 48).Pin(Anchor.BottomRight, -8, -8);
    private readonly Image lockObject = Kit.Icon("lock", 48).Pin(Anchor.TopRight, -8, -8);
    private Action<TCell>? onClick;

    public void Initialize(int Id, Action<TCell> onclick, bool isSelected)
    {
        onClick = onclick;
        container.DestroyChildren();
        MakeEmblem(Id, container);
        container.Grey = isLock ? 1 : 0;
        SetLock(isLock);
        SetSelected(isSelected);
    }

    public void SetSelected(bool isSelected) => tickObject.SetActive(isSelected);

    /// <summary>Only the padlock; whether the cell takes taps is fixed when it is made.</summary>
    public void SetLock(bool isShown) => lockObject.SetActive(isShown);

    public void OnClickItem()
    {
        if (!isLock)
            onClick?.Invoke((TCell)this);
    }

    protected abstract void MakeEmblem(int emblemId, Node parent);

    protected override Node Build() =>
        Kit.Pressable(Group(container, tickObject, lockObject).Sized(150).With(Kit.Card()), OnClickItem);
}

/// <summary>A cell of the icon picker.</summary>
public sealed class ClanIconItem(bool isLock = false) : ClanEmblemItem<ClanIconItem>(isLock)
{
    protected override void MakeEmblem(int emblemId, Node parent) =>
        VisualDataMenu.Instance.ClanIconData.InstantiateIcon(emblemId, parent);
}

/// <summary>A cell of the banner picker.</summary>
public sealed class ClanBannerItem(bool isLock = false) : ClanEmblemItem<ClanBannerItem>(isLock)
{
    protected override void MakeEmblem(int emblemId, Node parent) =>
        VisualDataMenu.Instance.ClanBannerData.InstantiateBanner(emblemId, parent);
}
