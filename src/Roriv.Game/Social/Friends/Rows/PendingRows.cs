/*
 * Gives the cards of sent and received requests their feet. Cancelling and rejecting go through a
 * Removal, which asks first, while accepting goes straight to AcceptFriend. A confirmed removal
 * changes the stored list and raises its flag, upon which the tab rebuilds its cards.
 */
namespace Roriv.Game.Social.Friends.Rows;

/// <summary>Somebody whom the player has asked.</summary>
public sealed class RequestFriendComponent(RequestFriendModel request) : BaseFriend(request)
{
    private readonly CancelRequest removal = new();

    public void Delete()
    {
        removal.AskToRemove(User);
        AudioManager.Sfx("SFX_Correct_Button");
    }

    protected override Node Foot() => Column(gap: 16,
        ProfileButton(),
        Kit.DangerButton(Strings.Entry("UI", "CancelFriendRequest"), Delete, 72).Wide(ButtonWidth).Named("CancelRequest"))
        .With(removal);
}

/// <summary>Somebody who has asked the player.</summary>
public sealed class InviteFriendComponent(InviteFriendModel invite) : BaseFriend(invite)
{
    private readonly AcceptFriend AcceptFriendComponent = new();
    private readonly RejectInvite removal = new();

    public void Accept()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // No callback is needed, as there is no pop-up to close here, unlike in the search.
        AcceptFriendComponent.Accept(User, callback: null);
    }

    public void Reject()
    {
        removal.AskToRemove(User);
        AudioManager.Sfx("SFX_Correct_Button");
    }

    /// <summary>
    /// The lower row is as wide as the profile button: 84 + 12 of gap + (280 - 96) = 280.
    /// </summary>
    protected override Node Foot() => Column(gap: 16,
        ProfileButton(),
        Row(gap: 12,
            Kit.IconButton("close", Reject, 72, Palette.Pomegranate).Wide(84).Named("Reject"),
            Kit.ClaimButton(Strings.Entry("UI", "ActionAccept"), Accept, 72).Wide(ButtonWidth - 96).Named("Accept")))
        .With(AcceptFriendComponent).With(removal);
}
