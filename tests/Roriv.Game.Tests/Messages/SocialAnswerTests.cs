namespace Roriv.Game.Tests.Messages;

/// <summary>The answers and signals about friends, chats, parties and clans.</summary>
public sealed class SocialAnswerTests : ConnectedTest
{
    private const string Friend = "Id:'a', LastSelectedHero:2, RequestTime:'-0-00:01:00'";
    private const string Solo = "{TeamPlayers:[{Id:'me'}]}";
    private const string Party = """
        {Id:'t', Leader:'me', State:1, TeamPlayers:[{Id:'me', InviterId:null}, {Id:'a', MetaData:@card, Joined:false, Trophy:1,
        HeroId:2, SkinId:3, HeroLevel:4, IsReady:true, InviterId:'me', IsInvite:false, ItemLevels:{7:5}, LobbyThemeId:6}]}
        """;

    private const string Info = """
        Info:{Description:'aGk=', MembershipType:'request', MinimumScoreRequired:100, Name:'Lions', IconId:1, BannerId:2,
        LocationId:3, MembersLimit:20}
        """;

    private const string Clan = """
        Clan:{Id:'c', Owner:'me', Score:900, Members:{me:{Role:3, Score:80, MetaData:@card}}, LastMessageId:8,
        JoinRequests:{b:{MetaData:@card, Date:'0-00:01:30'}}, Messages:{
        8:{Type:3, Content:'kick', Sender:{Id:'me', MetaData:@card}, Target:{Id:'a', MetaData:@card}, Date:'0-00:00:10'},
        7:{Type:0, Content:'aGk=', Sender:{}, Target:null, Date:'0-00:05:00'}},
        """ + Info + "}";

    private const string ClanChange = "{data:{Status:'ok', " + Clan + "}, error:null}";

    [Theory]
    [InlineData("GetFriendsList", $$$"""
        {ActiveReceiveRequest:true, AllowReceiveTeamupRequest:false, MAX_FRIENDS:50, MAX_REQUESTS:20, MAX_INVITES:10,
        Friends:[{ {{{Friend}}}, Trophy:9, MetaData:@card, IsInTeam:true, OnlineState:{Status:'online', Place:'menu'} }],
        Requests:[{ {{{Friend}}} }], Invites:[], Team:null, FriendsTeams:[{{{Solo}}}, {{{Party}}}]}
        """, """
        {ActiveReceiveRequest:true, AllowReceiveTeamupRequest:false, MAX_FRIENDS:50, MAX_REQUESTS:20, MAX_INVITES:10,
        Friends:[{Id:'a', LastSelectedHero:2, RequestTime:-60, Trophy:9, FriendMetaData:@card, AllowReceiveTeamupRequest:true,
        IsInTeam:true, IsTeamupUnlocked:false, OnlineState:{Place:'menu'}}], Requests:[{Id:'a'}], Invites:[]},
        {TeamPlayers:[]}, [{Id:'t'}]
        """)]
    [InlineData("GetFriendsList", "{Status:'resettrophy'}", null)]
    [InlineData("SendFriendRequest", "{" + Friend + "}", "{Id:'a'}, ''")]
    [InlineData("AcceptFriendRequest", "{" + Friend + ", Trophy:9}", "{Id:'a', Trophy:9}, ''")]
    [InlineData("AcceptFriendRequest", "{Error:'full'}", "null, 'full'")]
    [InlineData("RejectFriendRequest", "{Error:'gone'}", "'', 'gone'")]
    [InlineData("DeleteFriendRequest", "{Id:'a'}", "'a', ''")]
    [InlineData("DeleteFriend", "{Id:'a'}", "'a', ''")]
    [InlineData("SetReceiveFriendRequest", "{Value:false}", "false")]
    [InlineData("GetFriendsOnlineStatus",
        "{Result:[{Id:'a', LastSelectedHero:2, OnlineState:{Status:'Online', LastSeen:'0-00:00:30'}}]}",
        "[{Id:'a', LastSelectedHero:2, OnlineState:{Place:'', LastSeen:-30}}]")]
    [InlineData("SearchPublicId", "{}", "[]")]
    [InlineData("GetReferralFriendsData", """
        {HasInviter:'true', TotalIncome:9, MaxTrophyIncome:8, SetInviterRemainingTime:90,
        Invites:{a:{MetaData:@card, TrophyIncome:1, PurchaseCommision:2, TelIncome:3}}}
        """, """
        {HasInviter:false, TotalIncome:9, MaxTrophyIncome:8, SetInviterExpiretime:90,
        Invites:[{PlayerId:'a', MetaData:@card, TrophyIncome:1, PurchaseCommision:2, TelIncome:3}]}
        """)]
    [InlineData("SendReferralFriendInviteCode", "{Status:'Ok', Reward:@gold, Coin:5}",
        "{Status:'Ok', Reward:@gold, Coin:5, Gem:null}")]
    public void Friends(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    [Theory]
    [InlineData("GetFriendChat", """
        {Id:'a', Seen:3, Messages:{5:{Sender:'a', Type:2, Text:'MTI=', Date:'0-00:00:30'}, 4:{Sender:'me', Text:'?',
        Date:'0-00:01:00'}}}
        """, """
        {Id:'a', Seen:3, LastMessageId:5, Messages:[{MessageId:5, Sender:{ID:'a'}, Type:'Emoji', Content:'12', Date:-30},
        {Type:'Text', Content:''}]}
        """)]
    [InlineData("SendFriendMessage", "{Id:'a', MessageId:40, Messages:{38:{Sender:'a', Text:'', Date:'0-00:00:30'}}}",
        "{Seen:40, LastMessageId:40}")]
    [InlineData("GetFriendsChatNotifications", "{Result:[{Id:'a', Notifications:2, Date:'0-00:00:30'}]}",
        "[{Id:'a', Notifications:2, Date:-30}]")]
    [InlineData("GetTeamUpMessages", "{MessageId:40, Members:{a:@card}, Messages:{41:{Sender:'a', Type:2, Content:'12'}}}",
        "{a:@card}, {Id:'', Seen:41, LastMessageId:41, Messages:[{Content:'12', Date:0}]}")]
    [InlineData("SendTeamUpMessage", "{MessageId:1, Members:{}, Messages:{}}", "{}, {LastMessageId:1}")]
    [InlineData("SendGameResultMessage", "{MessageId:1, Messages:{1:{Sender:'a', Type:'x', Content:'2LPZhNin2YU='}}}",
        "{Messages:[{Type:'Text', Content:'سلام'}]}")]
    [InlineData("GetGameResultMessages", "{LastMessageId:6, Messages:{}}", "{LastMessageId:6}")]
    public void Chats(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    [Theory]
    [InlineData("SendTeamupInviteToPlayer", "{Team:" + Party + "}", """
        {Id:'t', Leader:'me', State:'MatchMake', TeamPlayers:[{Id:'me', Joined:true, IsInvite:true, InviterId:null},
        {TeamMetaData:@card, Joined:false, Trophy:1, HeroId:2, SkinId:3, HeroLevel:4, IsReady:true, InviterId:'me',
        IsInvite:false, ItemLevels:{7:5}, LobbyThemeId:6}]}, ''
        """)]
    [InlineData("AcceptRejectTeamupInvite", "{Error:'full', Team:" + Party + "}", "{TeamPlayers:[]}, 'full'")]
    [InlineData("SendTeamupJoinRequestToPlayer", "{}", "{TeamPlayers:[]}, ''")]
    [InlineData("AcceptRejectTeamupJoinRequest", "{Team:" + Solo + "}", "{TeamPlayers:[]}, ''")]
    [InlineData("SetTeamupReady", "{Team:" + Party + "}", "{Id:'t'}, ''")]
    [InlineData("KickTeamupPlayer", "{FriendId:'a', Team:null}", "{Id:''}, 'a', ''")]
    [InlineData("LeaveTeam", "{Team:" + Solo + ", NewFriendTeam:" + Party + "}", "{Id:''}, {Id:'t'}, ''")]
    [InlineData("SetAllowReceiveTeamupRequest", "{Value:true}", "true")]
    [InlineData("EndTeamupMatch", "{Team:" + Party + "}", "{Id:'t'}")]
    public void Parties(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    [Theory]
    [InlineData("GetClanConfig", """
        {CreateClanPrice:@price, data:{Permissions:{2:['Edit', 'Kick 3', 'ChangeRole 3 to 2', 'Fly'], 3:['AcceptJoinRequest']},
        ResetRewards:[{StartRank:1, EndRank:2, Rewards:[{StartPlace:4, EndPlace:10, Rewards:[@gold]}]}]}}
        """, """
        [{RoleId:2, Edit:true, AcceptJoinRequest:false, KickMembers:true, rolesAllowedToKick:[3], ChangeRole:true,
        ChangeRolePermission:[{FromRole:3, ToRole:2}]}, {Edit:false, AcceptJoinRequest:true}], @Price,
        [{StartPlace:1, EndPlace:2, TotalAmount:350, clanRewards:[{StartPlace:4, EndPlace:10}]}]
        """)]
    [InlineData("GetClan", "{Status:'ok', " + Clan + "}", """
        'ok', {ID:'c', OwnerID:'me', ClanTotalScore:900, Members:[{Id:'me', RoleID:3, Score:80, MetaData:@card}],
        JoinRequests:[{Id:'b', RequestDate:-90}], Info:{Description:'hi', MembershipStatus:'request', MinimumScoreRequired:100,
        Name:'Lions', IconId:1, BannerId:2, LocationId:3, MembersLimit:20}},
        {LastMessageId:8, Messages:[{MessageId:7, Content:'hi', Sender:null, Target:null},
        {MessageId:0, Type:'Event', Content:'joinRequest', Sender:{ID:'b', Metadata:@card}}, {Content:'kick', Target:{ID:'a'}}]}
        """)]
    [InlineData("JoinClan", "{Status:'clan is full', Clan:null}", "'clan is full', null, {Messages:[]}")]
    [InlineData("CreateClan", "{Status:'ok', Gem:2, Gold:1, " + Clan + "}", "'ok', {ID:'c'}, 2, 1, null, null")]
    [InlineData("EditClan", "{Status:'invalid'}", "'invalid'")]
    [InlineData("LeaveClan", "{Status:'ok'}", "'ok'")]
    [InlineData("GetClanById", "{Status:'ok', Clan:{Id:'c', Owner:'a', Score:1, Members:null, " + Info + "}}",
        "'ok', {Members:[], JoinRequests:[]}")]
    [InlineData("KickClanMember", ClanChange, "{ID:'c'}, {LastMessageId:8}, null, 'ok'")]
    [InlineData("ChangeClanMemberRole", ClanChange, "{ID:'c'}, {LastMessageId:8}, null, 'ok'")]
    [InlineData("RejectClanJoinRequest", ClanChange, "'ok', null, {ID:'c'}, {LastMessageId:8}")]
    [InlineData("AcceptClanJoinRequest", "{data:{Status:'no'}, error:'full'}", "'no', 'full', {ID:''}, {Messages:[]}")]
    [InlineData("SendClanMessage", ClanChange, "'ok', {LastMessageId:8}")]
    [InlineData("GetSuggestedClans", "{Status:'ok', Clans:[{Id:'c', Score:9, MembersCount:4, " + Info + "}]}",
        "[{Id:'c', Score:9, MemberCount:4, Info:{Name:'Lions'}}], 'ok'")]
    [InlineData("GetSuggestedClans", "{Status:'resettrophy', Clans:[]}", null)]
    [InlineData("GetClanLeaderboard",
        "{Status:'ok', ClanRank:5, RemainingTime:3600.9, PrevWinners:[{Id:'w', Name:'Owls', Score:7}], "
        + "Leaderboard:[{Id:'c', Score:9, " + Info + "}]}",
        "{TopNodes:[{Id:'c'}], PlayerClanRank:5, EndDate:3600, PrevTopClans:[{Id:'w', Score:7, Info:{Name:'Owls'}}]}, 'ok'")]
    public void Clans(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    [Theory]
    [InlineData("Type:3, Data:'a'", "{Is:'FriendSignal', Type:'DeleteFriend', Id:'a'}")]
    [InlineData("Type:5, Data:'a'", "{Is:'ChatSignal', Id:'a'}")]
    [InlineData("Type:6, Data:{Id:'a', Status:'online', Place:'battle', GameId:'g'}",
        "{Status:'online', Place:'battle', GameId:'g'}")]
    [InlineData("Type:8, Data:{TeamId:'t', Name:'Ali', HeroId:1, SkinId:2}",
        "{Type:'TeamUpJoinRequest', TeamId:'t', PlayerId:'', Name:'Ali', HeroId:1, SkinId:2}")]
    [InlineData("Type:10, Data:{PlayerId:'a', HeroId:1, SkinId:2, HeroLevel:3, ItemLevels:{4:5}}",
        "{PlayerId:'a', HeroId:1, SkinId:2, HeroLevel:3, ItemLevels:{4:5}}")]
    [InlineData("Type:11, Data:{PlayerId:'a', IsReady:true, TeamState:2}", "{IsReady:true, TeamState:'Battle'}")]
    [InlineData("Type:12, Data:{MessageId:4, Message:{Sender:'a', Content:'aGk='}}",
        "{Is:'NewTeamUpMessage', MessageId:4, Message:{Content:'hi'}}")]
    [InlineData("Type:13, Data:{MessageId:4, Message:{Sender:'a', Type:1, Content:'3'}}", "{Is:'NewGameResultMessage'}")]
    [InlineData("Type:14, Data:{PlayerId:'a', LobbyThemeId:3}", "{PlayerId:'a', LobbyThemeId:3}")]
    [InlineData("Type:15", "{Is:'SignalModel', Type:'ClanChanged'}")]
    [InlineData("Type:16", null)]
    public void A_pushed_signal_is_acknowledged_each_time_and_delivered_once(string signal, string? expected)
    {
        Watch("GetSignal");
        Push("GetSignal", $"{{Id:'x', Signal:{{{signal}}}}}");
        Push("GetSignal", $"{{Id:'x', Signal:{{{signal}}}}}");

        Notation.AssertLike(expected is null ? "[]" : $"[[{expected}]]", calls);
        AssertSent("'AckSignal', {Id:'x'}", "'AckSignal', {Id:'x'}");
    }

    [Fact]
    public void A_poll_is_acknowledged_whole_despite_a_broken_signal_but_not_without_a_subscriber()
    {
        const string poll = """
            {Signals:[{Id:'x', Signal:{Type:5, Data:'a'}}, {Id:'y', Signal:{Type:7, Data:{}}}, {}, {Id:'z', Signal:{Type:5,
            Data:'b'}}]}
            """;
        game.Allow("is missing");
        Push("GetSignalsComplete", poll);
        Watch("GetSignalsComplete");
        Push("GetSignalsComplete", poll);
        Push("GetSignalsComplete", "{Signals:[]}");

        Notation.AssertLike("[[{Id:'a'}], [{Id:'b'}]]", calls);
        AssertSent("'AckSignals', {SignalIds:['x', 'y', 'z']}", "'AckSignals', {SignalIds:null}");
    }
}
