namespace Roriv.Game.Clans;

// What is done to other members, and to those who ask to join. Each request goes out once.
public sealed partial class ClanManager
{
    public Action<Result>? OnChangeMemeberRole, OnKickPlayer, OnRejectJoinRequest, OnAcceptJoinRequest;

    public void KickPlayer(string playerId) => Socket.KickClanMember(playerId);

    public void ChangeMemberRole(string playerId, int roleId) => Socket.ChangeClanMemberRole(playerId, roleId);

    public void AcceptJoinRequest(string playerId) => Socket.AcceptClanJoinRequest(playerId);

    public void RejectJoinRequest(string playerId) => Socket.RejectClanJoinRequest(playerId);

    /// <summary>An answer without a clan says nothing about the one that is stored.</summary>
    private static void Conclude(bool isGood, ClanData clan, ChatMessage chat, Action<Result>? listeners)
    {
        if (isGood && clan.ID != "")
            Keep(clan, chat);
        listeners?.Invoke(OutcomeOf(isGood));
    }

    private void ListenToMemberAnswers()
    {
        this.Listen(Socket, socket => ref socket.KickClanMemberComplete, (ClanMemberAnswer)OnKickPlayerComplete);
        this.Listen(Socket, socket => ref socket.AcceptClanJoinRequestComplete, (ClanJoinRequestAnswer)OnAcceptComplete);
        this.Listen(Socket, socket => ref socket.ChangeClanMemeberRoleComplete,
            (ClanMemberAnswer)((clan, chat, _, status) => Conclude(status == "ok", clan, chat, OnChangeMemeberRole)));
        this.Listen(Socket, socket => ref socket.RejectClanJoinRequestComplete,
            (ClanJoinRequestAnswer)((status, _, clan, chat) => Conclude(status == "ok", clan, chat, OnRejectJoinRequest)));
    }

    private void OnKickPlayerComplete(ClanData clan, ChatMessage chat, string? error, string status)
    {
        if (status == "has no permission")
            ClanLook.WarnOf("NoPermissionMessage");
        Conclude(status == "ok", clan, chat, OnKickPlayer);
    }

    private void OnAcceptComplete(string status, string? error, ClanData clan, ChatMessage chat)
    {
        var isGone = status is "player joined to another clan" or "invalid";
        if (isGone)
            ClanLook.WarnOf("PlayerJoinedAnotherClan");
        else if (status == "clan is full")
            ClanLook.WarnOf("clan is full");
        Conclude(status == "ok" || isGone, clan, chat, OnAcceptJoinRequest);
    }
}
