using Roriv.Game.Progression.Profile.Reports;
using Roriv.Game.Social.Friends;

namespace Roriv.Game.Battle;

/// <summary>A participant's name, numbers and honours, with the buttons to befriend or report the player.</summary>
public sealed partial class GameResultPlayerStat(BattleSummary summary, Seat seat) : Component
{
    private readonly MatchMakePlayer player = summary.Find(seat.Pid) ?? new MatchMakePlayer();
    private readonly ResultPlayers? statistics = summary.Result.resultPlayers.Find(entry => entry.pid == seat.Pid);

    private static FriendsListModel Lists => Data.Instance.SFriends.FriendsList;
    private bool IsMe => player.playerId == Data.Instance.SPlayerProfile.player.id;
    private UserData User => new() { playerId = player.playerId, name = player.playerMetaData.Name };

    /// <summary>The details of the power open towards the middle where the screen's edge may be near.</summary>
    private int DetailsPosition => summary.IsRanked
        ? seat.Side switch { 1 => 1, > 4 => 2, _ => 0 }
        : seat.Side switch { < 0 => 1, > 0 => 2, _ => 0 };

    /// <summary>Speech bubbles open away from the middle, so that no two of them meet.</summary>
    private bool IsOnTheLeft => summary.IsRanked ? seat.Side <= summary.Heroes.Count / 2 : !seat.IsMirrored;

    protected override void OnCreated()
    {
        this.Listen(GameResultManager.NextEvent, FadeOut);
        NameGradient.instance.Add(playerName, player.playerMetaData.GetBattlePassSubscriptionType());
        playerClanDataSet.SetClan(player.playerMetaData);
        heroPowerController.Initial(
            HeroPowerLevels.Of(player.heroId, player.heroLevel, player.itemLevels), hasDetailsPage: true, DetailsPosition);
        dialoguePopup.SetPlayerData(player.playerId);
        dialoguePopup.SetSide(IsOnTheLeft);
        chatButton.SetActive(IsMe);
        SetAddFriendState();
        this.Listen(SocketIOController.Instance, socket => ref socket.GetFriendsListComplete,
            (FriendsListAnswer)((_, _, _) => SetAddFriendState()));

        Node.FadeTo(1, BaseResult.HeroFadeDuration).Delayed(BaseResult.HeroFadeDelay);
        rankObject?.FadeTo(1, BaseResult.HeroFadeDuration)
            .Delayed(BaseResult.HeroFadeDelay + BaseResult.HeroPlaceDelay * seat.Side);
    }

    private void SetAddFriendState()
    {
        var isOffered = !IsMe && summary.Mode.addFriendStateInResult && statistics is not null;
        var isFriend = Lists.Friends.Exists(IsThisPlayer);
        var isAsked = isFriend || Lists.Requests.Exists(IsThisPlayer);
        friendState.Phrase = Strings.Entry("FinishPanel", isFriend ? "Friend" : "Requested");
        invitedFriend.SetActive(isOffered && isAsked);
        addFriend.SetActive(isOffered && !isAsked);
        block.SetActive(isOffered);
    }

    private bool IsThisPlayer(BaseFriendModel entry) => entry.Id == player.playerId;

    private void AddFriend()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if (Lists.Invites.Exists(IsThisPlayer))
            (Node.Get<AcceptFriend>() ?? Node.Attach(new AcceptFriend())).Accept(User, SetAddFriendState);
        else
            (Node.Get<AddFriend>() ?? Node.Attach(new AddFriend())).Add(User, SetAddFriendState);
    }

    private void Report()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        PageManager.Instance.ShowPageByName(nameof(ConfirmReportPopUp), saveLast: true, data: new ReportUser
        {
            userData = User,
            reportTypes =
            [
                new() { reportType = ReportType.InvalidName, reportValue = User.name },
                new() { reportType = ReportType.Cheat },
            ],
        });
    }

    private void FadeOut()
    {
        Node.IgnoresPointer = true;
        chatButton.SetActive(false);
        Node.FadeTo(0, BaseResult.HeroFadeDuration).OnComplete(() => Node.SetActive(false));
    }
}
