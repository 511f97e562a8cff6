using Roriv.Game.Clans.Emblems;
using Roriv.Game.Social.Chat;
using Roriv.Game.Social.Chat.Lists;
using static Roriv.Game.Clans.ClanLook;

namespace Roriv.Game.Clans;

/// <summary>A member's home: the clan's card beside its chat, in which the open requests stand too.</summary>
public sealed class ClanChatTab(ClanPage clanPage, ClanNotificationManager notificationManager) : Page
{
    private readonly ChatModule messageDisplayer = new();
    private readonly ClanCrest crest = new(280);
    private readonly Label clanName = Kit.Title("", 52).Verbatim(), clanBio = Kit.Paragraph("", 28);
    private readonly Label clanScore = Kit.Title("", 34), onlineMembers = Kit.Title("", 34);
    private Animator introAnimator = null!;
    private bool introAnimPlayed;

    /// <summary>A line whose answer was lost with the connection, and the number of the last one before it.</summary>
    private (string Text, int After)? doubtful;

    /// <summary>The role for which the requests' lines were made, with or without their buttons.</summary>
    private Role? role;

    private static SClan Store => Data.Instance.SClan;

    public override void ShowPage(object? data)
    {
        if (!Store.HasData)
            return;

        if (!introAnimPlayed)
            introAnimator.Play("Intro");
        introAnimPlayed = true;

        // Lines that were kept would show the times at which they were hidden.
        messageDisplayer.ResetChatData();
        messageDisplayer.Initialize(ChatData.Clan);
        UpdatePage(Result.Success);
    }

    public override void HidePage(object? data) => notificationManager.SaveClanLastNotification();

    public void ResetAnimator() => introAnimPlayed = false;

    public void ResetChatData()
    {
        messageDisplayer.ResetChatData();
        messageDisplayer.input.messageInput.Text = "";
        ResetAnimator();
    }

    public void OnClickDetailButton() => clanPage.NextPage("ClanDetail");

    protected override void OnCreated()
    {
        base.OnCreated();
        var service = ClanManager.Instance;
        messageDisplayer.OnDisplayMessage += notificationManager.SetLastMessageId;
        messageDisplayer.OnClickSendMessage += SendClanMessageData;
        this.Listen(service, clans => ref clans.OnAcceptJoinRequest, UpdatePage);
        this.Listen(service, clans => ref clans.OnRejectJoinRequest, UpdatePage);
        this.Listen(service, clans => ref clans.OnChangeMemeberRole, UpdatePage);
        this.Listen(service, clans => ref clans.OnClanChanaged, (Result _) => SettleDoubtful());
        this.Listen(service, clans => ref clans.OnClanChanaged, UpdatePage);
    }

    protected override Node BuildView()
    {
        introAnimator = new Animator(new Clip("Intro")
            .Scale(crest, (0, 0.3f), (0.4f, 1, Ease.OutBack)).Rotation(crest, (0, -14), (0.3f, 6), (0.5f, -3), (0.7f, 0)));
        var card = Column(gap: 16,
            crest.InSunset(),
            clanName.Tall(68).FillWidth().Named("ClanName"),
            Row(gap: 16, Figure("trophy", clanScore, 232), Figure("friends", onlineMembers, 232)),
            Motto(clanBio),
            Kit.SecondaryButton(ClanText("ClanDetail"), OnClickDetailButton, 84).Wide(480).Named("Details"));
        var chat = Kit.ClippedPanel(Group(messageDisplayer));
        return Sides(540, card, chat).With(introAnimator);
    }

    /// <summary>
    /// Without a connection it waits for the next one. Once it has gone out it is not repeated, since the server would take
    /// that for another line.
    /// </summary>
    private void SendClanMessageData(string text, MessageType type)
    {
        var (connection, lastMessageId) = (SocketIOController.Instance, 0);
        bool Send()
        {
            lastMessageId = Store.ClanMessages.LastMessageId;
            return connection.SendClanMessage(type, text);
        }

        void Settle(bool isSaid)
        {
            SettleDoubtful();
            messageDisplayer.input.Settle(text, type, isSaid);
        }

        var change = new AccountChange(this, "SendClanMessage", Send)
        {
            WhenBusy = WhenBusy.Queue,
            SurvivesReconnection = () => false,
            Failed = type == MessageType.Text ? () => Doubt(text, lastMessageId) : null,
        };
        change.On(socket => ref socket.SendClanMessageComplete, (status, chat) => change.Take(
            store: () =>
            {
                // An answer without a clan brings an empty chat, which must not take the place of the real one.
                if (status == "ok" && chat.Messages.Count > 0)
                    Store.ClanMessages = chat;
            },
            show: () =>
            {
                Settle(status == "ok");
                UpdatePage(Result.Success);
            },
            unseen: () => Settle(status == "ok"))).Start();
    }

    private void Doubt(string text, int lastMessageId)
    {
        SettleDoubtful();
        doubtful = (text, lastMessageId);
        ClanManager.Instance.GetClanData();
    }

    /// <summary>The chat that has come since tells whether the line was said after all.</summary>
    private void SettleDoubtful()
    {
        if (doubtful is not var (text, after))
            return;

        doubtful = null;
        messageDisplayer.input.Settle(text, MessageType.Text, isSaid: Store.ClanMessages.Messages.Exists(line =>
            line.IsMine && line.MessageId > after && (line.Type, line.Content) == (MessageType.Text, text)));
    }

    private void UpdatePage(Result outcome)
    {
        if (outcome == Result.Fail || !isActivated || ClanManager.Clan is not { } clan)
            return;

        SetClanInfo(clan);
        if (role != ClanManager.OwnRole)
            messageDisplayer.ResetChatData();
        role = ClanManager.OwnRole;
        messageDisplayer.ShowMessages(Store.ClanMessages);
        RemoveJoinRequestMessage(clan);
    }

    private void SetClanInfo(ClanData clan)
    {
        (clanName.Text, clanBio.Phrase) = (clan.Info.Name, MottoOf(clan.Info));
        (clanScore.Text, onlineMembers.Text) = ($"{clan.ClanTotalScore}", Headcount(clan));
        crest.Show(clan.Info);
    }

    private void RemoveJoinRequestMessage(ClanData clan)
    {
        var answered = messageDisplayer.messageList.FindAll(view => view.messageData is { } line
            && ChatModule.IsJoinRequestMessage(line) && !clan.JoinRequests.Exists(request => request.Id == line.SenderId));
        foreach (var view in answered)
        {
            messageDisplayer.messageList.Remove(view);
            view.Node.Destroy();
        }
    }
}
