/*
 * Shows suggested clans or the result of a search, in two columns under one scroll view. ShowPage
 * returns to the suggestions and requests them while receivedData is false; their answer comes
 * through the listener set in OnCreated. A search runs from SearchClan to OnSearchComplete, which
 * hides the suggestions and fills the other column. Cancelling clears isSearching, and that makes
 * a late search answer count for nothing.
 */
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans.Search;

/// <summary>The clans that the server suggests, or in their place the one with a typed id.</summary>
public sealed class SearchClanTab : Page
{
    private const int publicIdSize = 8;

    private readonly InputField idInputField = Kit.InputField(ClanText("SearchHint"), characterLimit: 24, height: 80);
    private readonly Node suggestedClans = Column(gap: 12).FillWidth(), searchedClans = Column(gap: 12).FillWidth();
    private readonly Node heading = Kit.Heading(ClanText("Suggested")), loading = Kit.Spinner();
    private Button cancelSearchButton = null!;
    private ScrollView scroll = null!;
    private bool receivedData, isSearching;

    public override void ShowPage(object? data)
    {
        OnClickCancelSearch();
        loading.SetActive(!receivedData);
        GetSuggestedClans();
    }

    public override void HidePage(object? data) => searchedClans.DestroyChildren();

    /// <summary>They were made for a player with another clan, or with none.</summary>
    public void ForgetSuggestions()
    {
        // With the flag down, the next ShowPage asks for suggestions again.
        receivedData = false;
        suggestedClans.DestroyChildren();
    }

    public void OnClickCancelSearch()
    {
        (idInputField.Text, isSearching) = ("", false);
        // Comes after the text is emptied, because the field's Changed handler shows this button.
        cancelSearchButton.SetActive(false);
        ShowSuggestedClans(true);
    }

    public void SearchClan()
    {
        var publicId = idInputField.Text.Trim();
        // Spaces around the id do not count, so seven characters and a blank still bring the
        // warning.
        if (publicId.Length < publicIdSize)
        {
            Utility.Instance.SetWarningDescription("ErrorTable", "This Public Id is Invalid");
            return;
        }

        isSearching = true;
        ClanManager.Instance.GetClanByID(publicId, this, OnSearchComplete);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        idInputField.Changed += _ => cancelSearchButton.SetActive(true);
        idInputField.Submitted += _ => SearchClan();
        this.Listen(ClanManager.Instance, clans => ref clans.OnGetSuggestedClans, OnGetSuggestedClansComplete);
        // A request may be lost with the connection, so it is repeated on reconnecting.
        // GetSuggestedClans ignores the call when the page is not active or the suggestions are
        // already in.
        this.Listen(SocketIOController.Instance, socket => ref socket.Reconnected, GetSuggestedClans);
    }

    protected override Node BuildView() => Column(gap: 8,
        Row(gap: 16,
                Row(gap: 0, heading).FillWidth(),
                cancelSearchButton = Kit.IconButton("close", OnClickCancelSearch, 80, Palette.Pomegranate).Named("CancelSearch"),
                idInputField.Wide(560).Named("IdInput"),
                Kit.Button(Palette.Saffron, SearchClan, 80, Kit.Icon("magnifier", 48), Kit.Title(ClanText("Search"), 32))
                    .Named("Find"))
            .Padded(30, 4).FillWidth(),
        Group(scroll = Kit.Scroll(Column(gap: 0, searchedClans, suggestedClans).Padded(30, 12)), loading).Fill());

    private void GetSuggestedClans()
    {
        if (isActivated && !receivedData)
            ClanManager.Instance.GetSugesstedClans();
    }

    private void ShowSuggestedClans(bool show)
    {
        searchedClans.DestroyChildren();
        suggestedClans.SetActive(show);
        heading.SetActive(show);
    }

    private void OnSearchComplete(Result outcome, ClanData? clan)
    {
        if (!isSearching)
            return;

        ShowSuggestedClans(false);
        // A search can be answered while the suggestions are still awaited, and the spinner would
        // then stay over the result.
        loading.SetActive(false);
        scroll.Offset = 0;
        // Tested before the outcome, so a missing clan brings the warning whatever the result
        // says.
        if (clan is null)
            WarnOf("ClanNotFounded");
        else if (outcome == Result.Success)
            searchedClans.Add(new ClanSlotItem(
                new() { Id = clan.ID, Info = clan.Info, MemberCount = clan.NumberOfMembers, Score = clan.ClanTotalScore }));
    }

    private void OnGetSuggestedClansComplete(List<ClanOveralDataModel> clans, Result outcome)
    {
        loading.SetActive(false);
        if (outcome == Result.Fail)
            return;

        // A failed answer returns before this, so the next opening or reconnection tries again. An
        // empty list does count as received, and leaves the column as it was.
        receivedData = true;
        // The player's own clan is left out. For a player without one the compared ID is null, so
        // no clan that has an id is dropped.
        if (clans.Count > 0)
            suggestedClans.Refill(clans.Where(clan => clan.Id != ClanManager.Clan?.ID), clan => new ClanSlotItem(clan));
    }
}
