/*
 * Fills a chat row with clan news. Init reads the kind from the message's content, looks the
 * target up among the clan's present members, and puts role and names into a phrase from the Clan
 * table. Build has to run first, since it adds the reject and accept buttons that Init then shows
 * or hides. Both buttons hand the sender's id to ClanManager.
 */
using Roriv.Game.Clans;

namespace Roriv.Game.Social.Chat.Views;

/// <summary>A change among the clan's members, or a request to join with the buttons that answer it.</summary>
public sealed class ClanEventMessage : EventMessageItem
{
    private Node Buttons = null!;

    /// <summary>
    /// A missing role fails the pattern, so a player without one gets no buttons.
    /// </summary>
    public static bool HasAcceptRejectPermission() => ClanManager.OwnRole is { AcceptJoinRequest: true };

    public override void Init(MessageData message, MetaDataModel? friendData, bool showTime, bool setOnTop)
    {
        // The caller's showTime is passed over: clan news asks for its time in every case.
        base.Init(message, friendData, showTime: true, setOnTop);
        var (kind, target) = (ChatData.KindOf(message.Content), Member(message.Target?.ID));
        var sender = (message.Sender?.Metadata ?? friendData)?.Name ?? "";

        // The table's language decides the direction, whatever letters the name at its start has.
        textMessage.RightToLeft = Strings.IsRightToLeft;
        textMessage.Phrase = Line(kind)
            .With("{role}", Strings.Find("ClanRoles", $"{target?.RoleID}") ?? "")
            .With("{target}", message.Target?.Metadata?.Name ?? "")
            .With("{sender}", sender)
            .With("{name}", sender);
        Buttons.SetActive(kind == EventMessageType.JoinRequest && HasAcceptRejectPermission());
        // The pattern covers both kinds before && applies. The role in the line comes from the
        // target's present entry, so once he is no longer a member there is none to name, and the
        // row hides.
        if (kind is EventMessageType.Promote or EventMessageType.Demote && target is null)
            Node.SetActive(false);
    }

    public void AcceptRequest() => ClanManager.Instance.AcceptJoinRequest(messageData!.SenderId);

    public void RejectRequest() => ClanManager.Instance.RejectJoinRequest(messageData!.SenderId);

    protected override Node Build()
    {
        var view = base.Build();
        // The phrase carries the names itself.
        name.SetActive(false);
        Buttons = content.Add(Row(gap: 16,
            Kit.DangerButton(Strings.Entry("UI", "ActionReject"), RejectRequest, 64).Wide(200).Named("Reject"),
            Kit.ClaimButton(Strings.Entry("UI", "ActionAccept"), AcceptRequest, 64).Wide(200).Named("Accept")).Tall(80));
        return view;
    }

    private static ClanMember? Member(string? id) => Data.Instance.SClan.clan?.Members.Find(member => member.Id == id);

    private static Phrase Line(EventMessageType kind) => kind switch
    {
        EventMessageType.Join => Strings.Entry("Clan", "joined to clan"),
        EventMessageType.Left => Strings.Entry("Clan", "left the clan"),
        EventMessageType.Kick => Strings.Entry("Clan", "kicked"),
        EventMessageType.Accepted => Strings.Entry("Clan", "accepted"),
        EventMessageType.Rejected => Strings.Entry("Clan", "rejected"),
        EventMessageType.Promote => Strings.Entry("Clan", "promote"),
        EventMessageType.Demote => Strings.Entry("Clan", "demote"),
        EventMessageType.JoinRequest => Strings.Entry("Clan", "JoinRequested"),
        _ => "",
    };
}
