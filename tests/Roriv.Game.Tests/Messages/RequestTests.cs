using Request = (System.Func<Roriv.Game.Messages.SocketIOController, bool> Send, string Wire);

namespace Roriv.Game.Tests.Messages;

/// <summary>Each request's event and exact payload, in the order of its keys.</summary>
public sealed class RequestTests : ConnectedTest
{
    private const MarketplaceType InGame = MarketplaceType.InGame;
    private const MarketplaceType Wallet = MarketplaceType.Wallet;

    [Fact]
    public void Session_and_catalogues() => AssertRequests(
        (s => s.GetVersion(), "'GetVersion'"),
        (s => s.GetConfig(), "'GetConfig'"),
        (s => s.SignUp("", "", "مهمان"), "'Signup', {GMail:'', GId:'', Name:'مهمان'}"),
        (s => s.Login(), "'Login'"),
        (s => s.CheckGMail("a@b.c", "g"), "'CheckGMail', {GMail:'a@b.c', GId:'g'}"),
        (s => s.SetGMail("a@b.c", "g"), "'SetGMail', {GMail:'a@b.c', GId:'g'}"),
        (s => s.SetPhoneNumber("+98-912", ""), "'SetPhoneNumber', {PhoneNumber:'+98-912', Code:''}"),
        (s => s.GetHeroes(), "'GetHeroes'"),
        (s => s.GetHeroLevels(), "'GetHeroLevels'"),
        (s => s.GetBullets(), "'GetBullets'"),
        (s => s.GetArenaList(), "'GetArenaList'"),
        (s => s.GetEmojisAndSprays(), "'GetEmojisAndSprays'"),
        (s => s.GetNews(2), "'GetNews', {Page:2}"),
        (s => s.SaveJoystickConfig(new()
        {
            AutoFire = true,
            Buttons =
            [
                new() { ButtonName = "Fire", Position = new(-12.5f, 0.00001f), Side = DragSide.Right },
                new() { ButtonName = "Other" },
                new() { ButtonName = "Movement", Scale = 1.25f, Type = JoyStickState.FixOnFinger },
            ],
        }), """
            'SaveJoystickConfig', {AutoFire:true, Buttons:{Movement:{Position:{X:'0', Y:'0'}, Scale:'1.25', Type:1, Side:0},
            Fire:{Position:{X:'-12.5', Y:'0.00001'}, Scale:'1', Type:2, Side:1}}}
            """));

    [Fact]
    public void Profile_and_cosmetics() => AssertRequests(
        (s => s.GetAchievementsList(), "'GetAchievementsList'"),
        (s => s.GetAvatarList(), "'GetAvatarList'"),
        (s => s.GetBannerList(), "'GetBannerList'"),
        (s => s.GetLobbyThemesList(), "'GetLobbyThemesList'"),
        (s => s.GetPlayerAchievements(), "'GetPlayerAchievements'"),
        (s => s.GetPlayerAvatars(), "'GetPlayerAvatars'"),
        (s => s.GetPlayerBanners(), "'GetPlayerBanners'"),
        (s => s.GetPlayerLobbyThemes(), "'GetPlayerLobbyThemes'"),
        (s => s.ClaimAchievement("Win", 2, -1), "'ClaimAchievement', {AchievementId:'Win', AchievementLevel:2, MedalIndex:-1}"),
        (s => s.SetProfileMedal(1, "Win"), "'SetProfileMedal', {AchievementId:'Win', MedalIndex:1}"),
        (s => s.SetBanner(3), "'SetBanner', {BannerId:3}"),
        (s => s.SetAvatar(3), "'SetAvatar', {AvatarId:3}"),
        (s => s.SetLobbyTheme(3, true), "'SetLobbyTheme', {LobbyThemeId:3, IsInTeam:true}"),
        (s => s.SetProfileHero(1, 2), "'SetProfileHero', {HeroId:1, SkinId:2}"),
        (s => s.SetProfileBackground(3), "'SetProfileBackground', {BackgroundId:3}"),
        (s => s.ClaimLobbyThemeReward(3), "'ClaimLobbyThemeReward', {LobbyThemeId:3}"),
        (s => s.Rename("Ali"), "'Rename', {Name:'Ali'}"),
        (s => s.GetProfile(), "'GetProfile'"),
        (s => s.GetOtherPlayerProfile("p"), "'GetOtherPlayerProfile', {PlayerId:'p'}"),
        (s => s.SetProfileVisible(false), "'SetProfileVisible', {Value:false}"),
        (s => s.GetLeaderBoard(), "'GetLeaderBoard'"),
        (s => s.GetWeeklyLeaderBoard(), "'GetWeeklyLeaderBoard'"),
        (s => s.ReportPlayer("p", ReportType.Cheat, ""), "'ReportPlayer', {PlayerId:'p', Violation:'Cheat', Content:''}"));

    [Fact]
    public void Purchases() => AssertRequests(
        (s => s.GetShop(), "'GetShop'"),
        (s => s.PurchaseShopItem("i", "c", InGame), "'PurchaseShopItem', {ItemId:'i', Category:'c', MarketPlace:0}"),
        (s => s.PurchaseShopItem("i", "c", Wallet, "t", 0, "4"),
            "'PurchaseShopItem', {ItemId:'i', Category:'c', MarketPlace:100, Token:'t', HeroId:0, HeroItemId:'4'}"),
        (s => s.CheckShopBundle("b", "c"), "'CheckShopBundle', {BundleId:'b', Category:'c'}"),
        (s => s.GetInboxNotifications(), "'GetInboxNotifications'"),
        (s => s.GetInbox(), "'GetInbox'"),
        (s => s.ClaimInboxReward("b", 2),
            "'ClaimInboxReward', {ItemIndex:2, SelectedHeroId:-1, SelectedItemId:'', BundleId:'b'}"),
        (s => s.SeeMessages(), "'SeeMessages'"),
        (s => s.ClaimGiftCode("ABc-12I"), "'ClaimGiftCode', {GiftCode:'abc-12i'}"),
        (s => s.GetPiggyBank(), "'GetPiggyBank'"),
        (s => s.PurchasePiggyBankReward(Wallet, "t"), "'PurchasePiggyBankReward', {MarketPlace:100, Token:'t'}"),
        (s => s.GetFortuneWheel(), "'GetFortuneWheel'"),
        (s => s.PurchaseFortuneWheel(true, 4), "'PurchaseFortuneWheel', {IsFreeSpin:true, SpinId:4}"),
        (s => s.BuyHeroSkin(1, 2), "'BuyHeroSkin', {HeroId:1, SkinId:2}"),
        (s => s.PurchaseHero(1, InGame), "'PurchaseHero', {HeroId:1, MarketPlace:0, Token:''}"),
        (s => s.PurchaseLobbyTheme(3, false, InGame), "'PurchaseLobbyTheme', {LobbyThemeId:3, MarketPlace:0, IsInTeam:false}"),
        (s => s.BuyEmojiAndSpray(12, 2, "Spray"), "'BuyEmojiAndSpray', {DeckType:'Spray', DeckIndex:2, Id:12}"),
        (s => s.ChangeEmojiAndSprayDeck(12, 2, "Emoji"), "'ChangeEmojiAndSprayDeck', {DeckType:'Emoji', DeckIndex:2, Id:12}"));

    [Fact]
    public void Progress() => AssertRequests(
        (s => s.GetBattlePass(true), "'GetBattlePass', {SendPass:true}"),
        (s => s.GetPastBattlePasses(), "'GetPastBattlePasses'"),
        (s => s.PurchaseBattlePass(true, Wallet, "t"), "'PurchaseBattlePass', {IsDeluxe:true, MarketPlace:100, Token:'t'}"),
        (s => s.UpgradeBattlePass(InGame), "'UpgradeBattlePass', {MarketPlace:0}"),
        (s => s.SkipBattlePassTier(5), "'SkipBattlePassTier', {NextTier:5}"),
        (s => s.ClaimBattlePassReward(false, SubscriptionType.PremiumPlus, 7, -1, ""),
            "'ClaimBattlePassReward', {IsPrevious:false, RewardLine:'PremiumPlus', Tier:7, "
            + "SelectedHeroId:-1, SelectedItemId:''}"),
        (s => s.ClaimBattlePassReward(true, SubscriptionType.Free, 7, 2, "LastTier", "4"),
            "'ClaimBattlePassReward', {IsPrevious:true, RewardLine:'Free', Tier:'LastTier', "
            + "SelectedHeroId:2, SelectedItemId:'4'}"),
        (s => s.GetTrophyRoad(false), "'GetTrophyRoad', {SendTrophyRoad:false}"),
        (s => s.ClaimTrophyRoadReward(40), "'ClaimTrophyRoadReward', {Milestone:40, SelectedHeroId:-1, SelectedItemId:''}"),
        (s => s.ClaimResetTrophyRoadRewards(), "'ClaimResetTrophyRoadRewards', {}"),
        (s => s.UpgradeHero(1, 2, true), "'UpgradeHero', {HeroId:1, Level:2, UseGem:true}"),
        (s => s.UpgradeHeroItem(1, "7", 2, false), "'UpgradeHeroItem', {HeroId:1, ItemId:'7', Level:2, UseGem:false}"),
        (s => s.DoneTutorialTask("Rate"), "'DoneTutorialTask', {TaskName:'Rate'}"),
        (s => s.GetBattleLogs(), "'GetBattleLogs'"),
        (s => s.GetRewardLogs(), "'GetRewardLogs'"),
        (s => s.GetBattleRewards(), "'GetBattleRewards'"),
        (s => s.OpenBattleRewardsChest("c"), "'OpenBattleRewardsChest', {ChestId:'c'}"),
        (s => s.PutInQueueBattleRewardChest("c"), "'PutInQueueBattleRewardChest', {ChestId:'c'}"),
        (s => s.ClaimBattleRewardsChest("c", true), "'ClaimBattleRewardsChest', {ChestId:'c', UseGem:true}"),
        (s => s.GetPlayerData(), "'GetPlayerData'"));

    [Fact]
    public void Matches_and_events() => AssertRequests(
        (s => s.FindMatch(true, false, null, GameMode.Hunt, false),
            "'FindMatch', {Default:true, FirstRequest:false, TournamentId:'', TournamentMode:5, IsCalendarEventMatch:false}"),
        (s => s.CancelFindMatch(), "'CancelFindMatch'"),
        (s => s.FindTryMatch(1, 2), "'FindTryMatch', {HeroId:1, SkinId:2}"),
        (s => s.FindTutorialMatch(), "'FindTutorialMatch'"),
        (s => s.ChangeHero(1, 2, true), "'ChangeHero', {HeroId:1, SkinId:2, IsInTeam:true}"),
        (s => s.GetPlayerMatchData("pub"), "'GetPlayerMatchData', {PlayerPublicId:'pub'}"),
        (s => s.GetAllTournamentsSummary(), "'GetAllTournamentsSummary'"),
        (s => s.GetAllTournaments(), "'GetAllTournaments'"),
        (s => s.JoinTournament("t", InGame, true), "'JoinTournament', {TournamentId:'t', MarketPlace:0, UseGem:true}"),
        (s => s.RechargeTournamentAttempts("t", Wallet, false, "k"),
            "'RechargeTournamentAttempts', {TournamentId:'t', MarketPlace:100, UseGem:false, Token:'k'}"),
        (s => s.GetTournamentDetail("t"), "'GetTournamentDetail', {TournamentId:'t'}"),
        (s => s.ClaimTournamentRewards("t"), "'ClaimTournamentRewards', {TournamentId:'t'}"),
        (s => s.ClaimTournamentRewards("t", "0912"), "'ClaimTournamentRewards', {TournamentId:'t', PhoneNumber:'0912'}"),
        (s => s.GetTournamentInfo("t"), "'GetTournamentInfo', {TournamentId:'t'}"),
        (s => s.GetCalendarEvent(), "'GetCalendarEvent'"),
        (s => s.PurchaseCalendarEventShopItem("i", "Price2", "k"),
            "'PurchaseCalendarEventShopItem', {ItemId:'i', PriceId:'Price2', IdempotencyKey:'k'}"),
        (s => s.PurchaseCalendarEventKeyPack("Big", "", InGame),
            "'PurchaseCalendarEventKeyPack', {PackId:'Big', Token:'', MarketPlace:0}"),
        (s => s.OpenCalendarEventBox(3), "'OpenCalendarEventBox', {BoxId:3}"));

    [Fact]
    public void Friends_and_chats() => AssertRequests(
        (s => s.GetFriendsList(), "'GetFriendsList'"),
        (s => s.SendFriendRequest("p"), "'SendFriendRequest', {PlayerId:'p'}"),
        (s => s.AcceptFriendRequest("p"), "'AcceptFriendRequest', {PlayerId:'p'}"),
        (s => s.RejectFriendRequest("p"), "'RejectFriendRequest', {PlayerId:'p'}"),
        (s => s.DeleteFriendRequest("p"), "'DeleteFriendRequest', {PlayerId:'p'}"),
        (s => s.DeleteFriend("p"), "'DeleteFriend', {PlayerId:'p'}"),
        (s => s.SetReceiveFriendRequest(true), "'SetReceiveFriendRequest', {Value:true}"),
        (s => s.GetFriendsOnlineStatus(), "'GetFriendsOnlineStatus'"),
        (s => s.SearchPublicId("pub"), "'SearchPublicId', {PublicId:'pub'}"),
        (s => s.GetFriendChat("p", 4), "'GetFriendChat', {FriendId:'p', LastMessageId:4}"),
        (s => s.GetFriendsChatNotifications(["a", "", "b"]), "'GetFriendsChatNotifications', {FriendsId:['a', 'b']}"),
        (s => s.GetFriendsChatNotifications([""]), "'GetFriendsChatNotifications', {FriendsId:null}"),
        (s => s.SendFriendMessage("p", 4, MessageType.Emoji, "12"),
            "'SendFriendMessage', {FriendId:'p', Type:2, Message:'MTI=', LastMessageId:4}"),
        (s => s.SendTeamUpMessage(4, MessageType.Emoji, "12"), "'SendTeamUpMessage', {Type:2, Message:'12', LastMessageId:4}"),
        (s => s.GetTeamUpMessages(4), "'GetTeamUpMessages', {LastMessageId:4}"),
        (s => s.SendGameResultMessage(4, MessageType.Text, "سلام"),
            "'SendGameResultMessage', {Type:0, Message:'2LPZhNin2YU=', LastMessageId:4}"),
        (s => s.GetGameResultMessages(4), "'GetGameResultMessages', {LastMessageId:4}"),
        (s => s.CheckSignal(), "'CheckSignal'"),
        (s => s.GetReferralFriendsData(), "'GetReferralFriendsData'"),
        (s => s.SendReferralFriendInviteCode("pub"), "'SendReferralFriendInviteCode', {FriendPublicId:'pub'}"));

    [Fact]
    public void Parties_and_clans()
    {
        var form = new ClanCreateData
        {
            name = "Lions",
            description = "hi",
            membershipType = "request",
            minimumRequiredTrophy = 100,
            iconId = 1,
            BannerId = 2,
            locationId = 3,
        };
        const string formWire =
            "{Name:'Lions', Description:'aGk=', MembershipType:'request', MinimumTrophyRequired:100, IconId:1, BannerId:2, "
            + "LocationId:3}";
        AssertRequests(
            (s => s.SendTeamupInviteToPlayer("p"), "'SendTeamupInviteToPlayer', {FriendId:'p'}"),
            (s => s.AcceptRejectTeamupInvite(true, false),
                "'AcceptRejectTeamupInvite', {Accept:true, DenyReceiveFromInviter:false}"),
            (s => s.KickTeamupPlayer("p"), "'KickTeamupPlayer', {FriendId:'p'}"),
            (s => s.LeaveTeam(), "'LeaveTeam'"),
            (s => s.SetAllowReceiveTeamupRequest(true), "'SetAllowReceiveTeamupRequest', {Value:true}"),
            (s => s.SendTeamupJoinRequestToPlayer("p"), "'SendTeamupJoinRequestToPlayer', {FriendId:'p'}"),
            (s => s.AcceptRejectTeamupJoinRequest(false, true, "p"),
                "'AcceptRejectTeamupJoinRequest', {Accept:false, DenyReceiveFromInviter:true, FriendId:'p'}"),
            (s => s.SetTeamupReady(true), "'SetTeamupReady', {IsReady:true}"),
            (s => s.FindTeamMatch(), "'FindTeamMatch'"),
            (s => s.CancelFindTeamMatch(), "'CancelFindTeamMatch'"),
            (s => s.EndTeamupMatch(), "'EndTeamupMatch'"),
            (s => s.GetClanConfig(), "'GetClanConfig'"),
            (s => s.CreateClan(form), $"'CreateClan', {formWire}"),
            (s => s.EditClan(form), $"'EditClan', {formWire}"),
            (s => s.GetClan(), "'GetClan'"),
            (s => s.GetClanByID("c"), "'GetClanById', {ClanId:'c'}"),
            (s => s.JoinClan("c"), "'JoinClan', {ClanId:'c'}"),
            (s => s.KickClanMember("p"), "'KickClanMember', {TargetPlayerId:'p'}"),
            (s => s.ChangeClanMemberRole("p", 2), "'ChangeClanMemberRole', {Role:2, TargetPlayerId:'p'}"),
            (s => s.LeaveClan(), "'LeaveClan'"),
            (s => s.AcceptClanJoinRequest("p"), "'AcceptClanJoinRequest', {TargetPlayerId:'p'}"),
            (s => s.RejectClanJoinRequest("p"), "'RejectClanJoinRequest', {TargetPlayerId:'p'}"),
            (s => s.GetSuggestedClans(), "'GetSuggestedClans'"),
            (s => s.SendClanMessage(MessageType.Text, "hi"), "'SendClanMessage', {Type:0, Message:'aGk='}"),
            (s => s.GetClanLeaderBoard(), "'GetClanLeaderboard'"));
    }

    private void AssertRequests(params Request[] requests)
    {
        Assert.All(requests, request => Assert.True(request.Send(Socket)));
        AssertSent([.. requests.Select(request => request.Wire)]);
    }
}
