/*
 * Shows one search hit as a row whose last element depends on how the player stands with the
 * person found: a plain state for a friend or somebody already invited, else a button to accept or
 * to add. The buttons pass the request to AcceptFriend or AddFriend, with Close as the callback
 * that leaves the search pop-up. The standing is read when the row is built.
 */
using Roriv.Game.Social.Actions;

namespace Roriv.Game.Social.Friends.Rows;

/// <summary>A player whom the search has found, with the one thing that can be done about him.</summary>
public sealed class FindFriendComponent(FindFriendModel findFriend) : Component
{
    /// <summary>
    /// SearchFriendPopUp works out the height of its scroll from this, so the rows must really be
    /// this tall.
    /// </summary>
    public const float Height = 176;

    private const float MarkerWidth = 310;

    private readonly HeroPortrait portrait = new(136);
    private readonly AddFriend AddFriend = new();
    private readonly AcceptFriend AcceptFriendComponent = new();

    private UserData User => new() { playerId = findFriend.Id, name = findFriend.FriendMetaData.Name };

    public void Invite()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // Close is handed over, not called: the pop-up stays open until AddFriend runs it.
        AddFriend.Add(User, Close);
    }

    public void Accept()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        AcceptFriendComponent.Accept(User, Close);
    }

    protected override Node Build() => Kit.ListRow(
            portrait,
            Column(gap: 0,
                Kit.Title("", 38).Verbatim().Set(name => name.ShowName(findFriend.FriendMetaData)).WideBetween(0, 300),
                Kit.Caption($"ID: {findFriend.PublicId}").Verbatim()).Padded(10, 0).Aligned(Align.Start),
            Spacer(),
            new Amount(Kit.IconPicture("trophy"), $"{findFriend.Trophy}"),
            Space(8),
            Marker())
        .Padded(20, 0).Tall(Height).With(AddFriend).With(AcceptFriendComponent);

    protected override void OnCreated() => portrait.Show(findFriend.LastSelectedHero);

    private static Node State(string icon, Phrase text) =>
        Row(gap: 10, Kit.Icon(icon, 44), Kit.Text(text, 28)).Sized(MarkerWidth, 84).With(Kit.Well());

    /// <summary>A pop-up that the player has just closed is still seen going, and a step back would leave the page too.</summary>
    private void Close()
    {
        // The pattern fails both when the row has no such pop-up above it and when that pop-up is
        // no longer activated, and then no page is left.
        if (Node.GetInParent<SearchFriendPopUp>() is { isActivated: true })
            PageManager.Instance.BackToLastPage();
    }

    /// <summary>
    /// The last arm takes every standing not named above it, so a new one would show the button to
    /// add until it gets an arm of its own.
    /// </summary>
    private Node Marker() => PlayerActions.StandingWith(findFriend.Id) switch
    {
        BoxPopUpItemTypes.Friend => State("friends", Strings.Entry("UI", "ActionFriend")),
        BoxPopUpItemTypes.Invited => State("clock", Strings.Entry("UI", "ActionInvited")),
        BoxPopUpItemTypes.Accept =>
            Kit.ClaimButton(Strings.Entry("UI", "ActionAccept"), Accept, 84).Wide(MarkerWidth).Named("Accept"),
        _ => Kit.PrimaryButton(Strings.Entry("UI", "ActionAdd"), Invite, 84).Wide(MarkerWidth).Named("Invite"),
    };
}
