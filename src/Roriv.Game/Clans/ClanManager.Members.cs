namespace Roriv.Game.Clans;

// What is done to other members, and to those who ask to join.
public sealed partial class ClanManager
{
    public Action<Result>? OnChangeMemeberRole, OnKickPlayer, OnRejectJoinRequest, OnAcceptJoinRequest;

    public void KickPlayer(string playerId, Component asker) => ChangeMember(
        asker, "KickClanMember", () => Socket.KickClanMember(playerId), socket => ref socket.KickClanMemberComplete, status =>
        {
            if (status == "has no permission")
                ClanLook.WarnOf("NoPermissionMessage");
            OnKickPlayer?.Invoke(OutcomeOf(status == "ok"));
        });

    public void ChangeMemberRole(string playerId, int roleId, Component asker) => ChangeMember(
        asker, "ChangeClanMemberRole", () => Socket.ChangeClanMemberRole(playerId, roleId),
        socket => ref socket.ChangeClanMemeberRoleComplete, status => OnChangeMemeberRole?.Invoke(OutcomeOf(status == "ok")));

    public void AcceptJoinRequest(string playerId) => Socket.AcceptClanJoinRequest(playerId);

    public void RejectJoinRequest(string playerId) => Socket.RejectClanJoinRequest(playerId);

    /// <summary>An answer without a clan says nothing about the one that is stored.</summary>
    private static void Conclude(bool isGood, ClanData clan, ChatMessage chat, Action<Result>? listeners)
    {
        if (isGood && clan.ID != "")
            Keep(clan, chat);
        listeners?.Invoke(OutcomeOf(isGood));
    }

    /// <summary>Repeats while the asker is on screen. Late answers to one change aren't taken for the next one's.</summary>
    private void ChangeMember(
        Component asker, string name, Func<bool> send,
        CallbackOf<SocketIOController, ClanMemberAnswer> answer, Action<string> tell)
    {
        var change = new AccountChange(this, name, () => asker.IsOnScreen() && send())
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            WhenBusy = WhenBusy.Replace,
        };
        change.On(answer, (clan, chat, _, status) =>
            change.Take(store: status == "ok" ? () => Keep(clan, chat) : null, show: () => tell(status))).Start();
    }

    private void OnRejectClanRequestComplete(string status, string? error, ClanData clan, ChatMessage chat) =>
        Conclude(status == "ok", clan, chat, OnRejectJoinRequest);

    private void OnAcceptClanRequestComplete(string status, string? error, ClanData clan, ChatMessage chat)
    {
        var isGone = status is "player joined to another clan" or "invalid";
        if (isGone)
            ClanLook.WarnOf("PlayerJoinedAnotherClan");
        else if (status == "clan is full")
            ClanLook.WarnOf("clan is full");
        Conclude(status == "ok" || isGone, clan, chat, OnAcceptJoinRequest);
    }
}
