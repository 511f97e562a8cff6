using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Inbox;

namespace Roriv.Game.Cosmetics.Choosing;

/// <summary>What the two choosers share: the list of themes that the player has or can get.</summary>
public abstract class ThemeSelectPopup(string titleKey) : PopUpPage
{
    private const int Columns = 4;
    private const float Gap = 22, Rim = 12;

    private readonly Node content = Grid(Columns, Gap).Padded(Rim);
    private readonly Node loadingObject = Kit.Spinner();
    private List<ThemePopupItem> themePopupItemsList = [];

    protected static Player Player => Data.Instance.SPlayerProfile.player;

    protected abstract int SelectedId { get; }

    /// <summary>A purchase may also have been asked for by an earlier copy of this page.</summary>
    public override void SetPageEvents()
    {
        this.Listen("UpdateCurrencyData", RefreshItems);
        this.Listen(InboxWatch.LookedEvent, RefreshItems);
        this.Listen(RewardSources.Changed, FollowOffer);
    }

    /// <summary>It is shown again after the pass or the event, where a theme may have been won.</summary>
    public override void ShowPage(object? data) => RefreshItems();

    public override void Back() => BackWithSound();

    protected abstract void OnSelectPopupItem(int id);

    protected abstract void OnBuyThemeItemComplete(int id);

    protected virtual bool IsOffered(LobbyThemeModel theme) =>
        theme.Salable || OwnedThemes.Has(theme.Id) || ThemeOffers.IsBattlePassReward(theme.Id);

    protected void SpawnThemeItems()
    {
        themePopupItemsList =
            content.Refill(Offered(), theme => new ThemePopupItem(theme, OnSelectPopupItem, OnBuyThemeItemComplete));
        loadingObject.SetActive(false);
        RefreshItems();
    }

    /// <summary>For an answer, which may find another page on top.</summary>
    protected void Close()
    {
        if (this.IsOnScreen())
            base.Back();
    }

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("Themes", titleKey), Back,
            Group(Kit.Scroll(content), loadingObject)
                .Sized(Columns * (ThemePopupItem.Width + Gap) - Gap + 2 * Rim, 2 * (ThemePopupItem.Height + Rim) + Gap),
            Row(gap: 12,
                ThemePopupItem.Mark("chest-small", 46), Kit.Caption(Strings.Entry("Themes", "HasSecret")), Space(24),
                ThemePopupItem.Mark("music", 46), Kit.Caption(Strings.Entry("Themes", "HasTune"))))
        .Padded(40, 56, 40, 22).At(0, -72).With(new InboxWatch());

    private IEnumerable<LobbyThemeModel> Offered() => VisualDataMenu.Instance.lobbyVisualData.Lobbies
        .Select(row => Data.Instance.SLobbyThemes.GetLobbyThemeData(row.Id)).OfType<LobbyThemeModel>()
        .Where(theme => theme.Id == 0 || (theme.Active && IsOffered(theme)));

    /// <summary>No card is made anew while one waits for its purchase, which could not be shown then.</summary>
    private void FollowOffer()
    {
        var mayChange = themePopupItemsList.Count > 0 && !AccountChange.IsUnderWay("PurchaseLobbyTheme");
        if (mayChange && !Offered().Select(theme => theme.Id).SequenceEqual(themePopupItemsList.Select(item => item.Id)))
            SpawnThemeItems();
    }

    private void RefreshItems() => themePopupItemsList.ForEach(item => item.Refresh(item.Id == SelectedId));
}
