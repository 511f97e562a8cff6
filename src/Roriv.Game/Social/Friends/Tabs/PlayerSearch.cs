namespace Roriv.Game.Social.Friends.Tabs;

/// <summary>Finds a player by his public id.</summary>
public sealed class PlayerSearch : Component
{
    private const int publicIdSize = 7;

    private readonly InputField searchInput = Kit.InputField(Strings.Entry("UI", "FriendSearchPlaceholder"), characterLimit: 32);

    /// <summary>What was last searched for since the tab was shown.</summary>
    private string? publicId;

    public void Clear() => (searchInput.Text, publicId) = ("", null);

    public void Search()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        var id = searchInput.Text.Trim();
        if (id.Length < publicIdSize)
            Warn();
        else
            SocketIOController.Instance.SearchPublicId(publicId = id);
    }

    protected override Node Build()
    {
        searchInput.Submitted += _ => Search();
        return Row(gap: 12,
            searchInput.Wide(440).Named("SearchInput"),
            Kit.IconButton("magnifier", Search, 76, Palette.Saffron).Wide(104).Named("Search"));
    }

    protected override void OnCreated() =>
        this.Listen(SocketIOController.Instance, socket => ref socket.SearchPublicIdComplete, SearchPublicIdComplete);

    private static void Warn() => Utility.Instance.SetWarningDescription("ErrorTable", "This Public Id is Invalid");

    private void SearchPublicIdComplete(List<FindFriendModel> hits)
    {
        if (publicId is null || !this.IsOnScreen())
            return;

        // The card has it as it is really spelt, also when the answer is to an earlier search.
        hits.ForEach(hit => hit.PublicId = hit.FriendMetaData.PublicId is { Length: > 0 } known ? known : publicId);
        if (hits.Count == 0)
            Warn();
        else
            PageManager.Instance.ShowPageByName(nameof(SearchFriendPopUp), data: hits);
    }
}
