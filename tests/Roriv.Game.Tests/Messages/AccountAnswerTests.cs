/*
 * Feeds answers about the account, the catalogues and the profile to the client as raw events and
 * checks what reaches its callbacks or its stored data. Most cases are rows of an event name, an
 * answer and the expected callback arguments, which AssertAnswer of the base class pushes and
 * compares. Both texts use a loose JSON notation in which names after an @ stand for shared pieces
 * such as a price or a reward. A comparison covers the fields that the expectation names, so a
 * field left out there is not checked. The last two tests look at what good and bad answers do to
 * data already held.
 */
namespace Roriv.Game.Tests.Messages;

/// <summary>The answers about the session, the catalogues and the profile.</summary>
public sealed class AccountAnswerTests : ConnectedTest
{
    /// <summary>
    /// Has no braces of its own, so it can be spliced into an answer and its expectation alike; a
    /// field changed here changes on both sides.
    /// </summary>
    private const string Account = "Id:'p', Name:'Ali', PublicId:'pub', AuthCode:'code'";
    /// <summary>
    /// Used for the default and the ultimate weapon of one hero. It has no damages, reload speed or
    /// hold, so the default weapon shows what is filled in for them, with one damage for each of
    /// the three shots.
    /// </summary>
    private const string Weapon =
        "MinAngle:-5, MaxAngle:5, Range:7.5, ShotCount:3, DelayBetweenShots:0.1, IsBouncy:true, Width:0.5, DamageRadius:2";

    private const string NewPlayer = """
        Id:'p', Name:'<#ff0000>\u0639\u0644ی', PublicId:'pub', GMail:'', Gem:7.9, Gold:16777217, Resources:{Cash:5, Note:'x'},
        Tags:{BattlePass:0, 'Medal-1':'Win-3', List:[]}, SelectedLobbyThemeId:4, Skins:{1:[0, 2]}, Emojis:[3.9, -3.9],
        Profile:{RenameCost:30, RenameTimer:60, Visibility:true, Trophy:8, MaxTrophy:9, GemGrab_Victories:1,
        Deathmatch_Victories:2}, Heroes:{Selected:1, 1:{Cards:4, Level:2, SelectedSkin:2, Items:{4:{Level:3, Cards:5}}},
        99:{Cards:0, Level:1, SelectedSkin:0, Items:{}}}
        """;

    /// <summary>
    /// Runs before each case. The catalogue knows only hero 1, so hero 99 of NewPlayer is unknown:
    /// the login row expects it to be left out, the sign-up row to be kept.
    /// </summary>
    public AccountAnswerTests() => Data.Instance.SCaches.herodata = [new() { id = 1 }];

    /// <summary>
    /// Without a test server the local address and port are expected. In the exchange table, Gold
    /// takes its base from key 0 and its goal from key 1, while Gem takes them the other way round;
    /// the empty entry is dropped, and Skin:3 turns into the rarity Mythic. Joystick numbers may
    /// come as text with Persian digits, a decimal comma or an exponent, so '3,25' is 3.25 and
    /// '1E-01' is 0.1. The match data 'null' yields a player count of -1, and an account without
    /// its other fields yields an empty Id.
    /// </summary>
    [Theory]
    [InlineData("GetVersion", "{Version:{Major:'1.2', Minor:3}}",
        "{VersionConfigs:{Major:'1.2', Minor:3}, TestServerConfigs:{URl:'127.0.0.1', Port:7350}}")]
    [InlineData("GetVersion", "{Version:{Major:2, Minor:0}, TestServer:{URL:'test', Port:81}, ResetAndConnectToMainServer:true}",
        "{VersionConfigs:{Major:'2'}, TestServerConfigs:{URl:'test', Port:81}, ResetAndConnectToMainServer:true}")]
    [InlineData("GetConfig", """
        {URLs:{instagram:'i', whatsapp:'w'}, SKUToCash:{pack:20.5}, SplashScreen:{ImageURL:' u '},
        ExchangeTable:{Gold:{0:10, 1:1}, Gem:{0:12, 1:1}, Other:{}, ChestTime:{1:0.5}, 'Skin:3':{1:80}},
        BattlePass:{NormalPrice:@price, DeluxePrice:{Currency:4, Value:'9'}, UpgradePrice:{Currency:0, Value:5}, SkipTier:30}}
        """, """
        {UrlConfigs:{instagram:'i', whatsapp:'w'}, SKUToCash:{pack:20}, SplashScreenConfig:{ImageURL:'u', LogoPosition:'Left'},
        ExChangeConfigs:[{baseType:'Gold', baseValue:10, goalType:'Gem', goalValue:1},
        {baseType:'Gem', baseValue:1, goalType:'Gold', goalValue:12}, {baseType:'ChestTime', baseValue:1, goalValue:0.5},
        {baseType:'Skin', rarity:'Mythic', goalValue:80}],
        BattlePassConfigs:{Normal:@Price, Deluxe:{Currency:'Cash', Value:'9'}, Upgrade:{Value:'5'}, SkipTier:30}}
        """)]
    [InlineData("Login", "{" + NewPlayer + """
        , Tel:'+98-9', RewardToken:6, EmojiDeck:[3], MatchData:'null', TutorialTasks:{Rate:{Done:true, Order:2}},
        JoystickConfig:{AutoFire:true, Buttons:{Fire:{Position:{X:'-۱۲٫۵', Y:'3,25'}, Scale:'1E-01', Type:1, Side:1}}}}
        """, """
        {id:'p', name:'علی', PublicId:'pub', phoneNumber:'+98-9', gem:7, gold:16777217, rewardToken:6, resources:{Cash:5},
        tags:{BattlePass:0}, medalDeck:[{id:''}, {id:'Win', level:3}, {id:''}], selectedHero:1, SelectedLobbyThemeId:4,
        heroes:[{heroid:1, cards:4, level:2, selectedSkin:2, Items:{4:{Level:3, Cards:5}}}], skins:[{heroId:1, skins:[0, 2]}],
        emojis:[3, -3], sprays:[], emojiDeck:[3], profile:{renameCost:30, renameTimer:60, visibility:true, trophy:8,
        maxTrophy:9}}, {playersCount:-1}, [{Name:'Rate', Done:true, Order:2}], {AutoFire:true, Buttons:[{ButtonName:'Fire',
        Position:{X:-12.5, Y:3.25}, Scale:0.1, Type:'FixOnFinger', Side:'Right'}]}
        """)]
    [InlineData("Signup", "{" + NewPlayer + ", AuthCode:'code', JoystickConfig:null}",
        "{heroes:[{heroid:1}, {heroid:99}]}, 'code', [], null")]
    [InlineData("CheckGMail", "{" + Account + ", GMail:'m'}", "{" + Account + ", GMail:'m', Status:'Success'}")]
    [InlineData("SetGMail", "{Status:0, Player:{Id:'p'}}", "{Status:'Success', Id:''}")]
    [InlineData("SetPhoneNumber", "{Status:1, Player:{" + Account + "}}", "{Status:'Switchable', " + Account + "}")]
    [InlineData("SetPhoneNumber", "{Status:6, ExpireTime:90.7}", "{Status:'CodeSended', CodeExpireTime:90}")]
    [InlineData("SaveJoystickConfig", "null", "")]
    public void Session(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    /// <summary>
    /// The release time '-1-02:03:04' is minus one day, two hours, three minutes and four seconds,
    /// or -(86400 + 7200 + 180 + 4) = -93784. A backslash and n in a name become a line break, and
    /// a missing language an empty text. Card costs add up per rarity: 10 and 20 give 10 and 30
    /// used, with 30 needed in both rows. Bullets are sorted by id. An arena without an end is
    /// dropped, yet the next one keeps index 2. An emoji's release date changes sign, a spray's
    /// does not.
    /// </summary>
    [Theory]
    [InlineData("GetHeroes", $$$"""
        {data:{4:{IsComingSoon:'true', IsHidden:false, ReleaseTime:'-1-02:03:04', Role:2, IsHealer:false, MoveSpeed:2.5,
        Health:3000, Name:{EN:'a\\nb', FA:'ژینا'}, Price:@price, ChestConfig:{IsAvailable:true, MinimumRequiredArena:2},
        DefaultWeapon:{ {{{Weapon}}} },
        UltimateWeapon:{ {{{Weapon}}}, Pass:true, Damages:[9], ReloadSpeed:2, Hold:{StepCount:3, StepTime:0.5} },
        Skins:{1:{Rarity:4, ReleaseDate:-5, AvailableDate:60,
        Changes:{Visual:true, VFX:false, Animations:true, Voices:false, Pet:true} } },
        Items:{11:{IsActive:'true', Rarity:1, Properties:[]}, MainWeapon:{IsActive:true, Rarity:0,
        Properties:[{Type:0}, {Type:1, Values:[1.5], CanLevelup:true, LevelupAmountSource:1}]} } } } }
        """, """
        [{id:4, comingSoon:true, isHidden:false, releaseTime:-93784, role:'Tank', moveSpeed:2.5, health:3000,
        name:{EN:'a\nb', FA:'ژینا', TR:''}, price:@Price, chestConfig:{isAvailable:true, minimumRequiredArena:2},
        defaultWeapon:{minAngle:-5, maxAngle:5, range:7.5, shotCount:3, delayBetweenShots:0.1, isBouncy:true, width:0.5,
        DamageRadius:2, damages:[800, 800, 800], reloadSpeed:0.5, Hold:{Hold:false}},
        ultimateWeapon:{pass:true, damages:[9], reloadSpeed:2, Hold:{Hold:true, StepCount:3, StepTime:0.5}},
        skins:[{skinId:1, rarity:'Legendary', releaseDate:-5, availableDate:60, changes:{visual:true, vfx:false, pet:true}}],
        items:{11:{id:5, IsActive:false, Rarity:'Rare'}, MainWeapon:{id:1, IsActive:true,
        Properties:[{type:'Damage', values:[1.5], canLevelUp:true, levelUpAmountSource:'Amount2'}]}}}]
        """)]
    [InlineData("GetHeroLevels", """
        {2:[{CardRequired:10, GoldRequired:5, LevelupAmount1:1, LevelupAmount2:1.5},
        {CardRequired:20, GoldRequired:9, LevelupAmount1:1.1, LevelupAmount2:2}]}
        """, """
        {Epic:[{level:1, cardUsed:10, cardNeededToFull:30, goldRequired:5, levelupAmount2:1.5},
        {level:2, cardRequired:20, cardUsed:30, cardNeededToFull:30, levelupAmount1:1.1}]}
        """)]
    [InlineData("GetBullets", """
        {data:[{Id:3, Radius:1, BounceCount:0, CanPassWall:false, MovementAtAltitude:true, LifeTime:1, MaxCollisionCount:1,
        Speed:1}, {Id:1, Radius:0.2, BounceCount:2, CanPassWall:true, MovementAtAltitude:false, LifeTime:3, MaxCollisionCount:4,
        Speed:9}]}
        """, """
        [{bulletId:1, radius:0.2, bounceCount:2, canPassWall:true, lifeTime:3, maxCollisionCount:4, speed:9},
        {bulletId:3, movementAtAltitude:true}]
        """)]
    [InlineData("GetArenaList", "{Arenas:[{Start:0, End:99}, {Start:100}, {Start:200, End:299}]}",
        "[{arenaIndex:0, endArenaTrophy:99}, {arenaIndex:2, startArenaTrophy:200}]")]
    [InlineData("GetArenaList", "{}", null)]
    [InlineData("GetEmojisAndSprays",
        "{Emojis:[{Id:1, Name:'a', ReleaseDate:3600}], Sprays:[{Id:2, Name:'b', ReleaseDate:3600}]}",
        "[{id:1, name:'a', releaseDate:-3600}], [{id:2, name:'b', releaseDate:3600}]")]
    [InlineData("GetNews", """
        {Page:1, LastBuildVersion:'1.1', Result:[{Id:5, Title:{EN:'t'}, BuildNumber:8, Version:'1.1', Redirect:'u', IsForce:true,
        Img_1:'a', Img_2:'b', Date:'2026-03-02T11:00:00Z', Features:[{EN:'f'}]}]}
        """, """
        {page:1, lastBuildVersion:'1.1', news:[{Id:5, Title:{EN:'t'}, BuildNumber:8, RedirectState:true, IsForce:true, Img_1:'a',
        Img_2:'b', Date:-3600, Features:[{EN:'f'}]}]}
        """)]
    public void Catalogues(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    /// <summary>
    /// The streak in the match result comes from HighestWinStreak, 3, and not from WinStreak, 5. A
    /// join date of one day turns into -86400 seconds. Mode keys may be a name or a number, as 10
    /// gives Football, but the lower-case hunt and the hero key x are dropped. An unknown reward
    /// stays as null in an achievement level, where it belongs to that level, but vanishes from a
    /// leaderboard's list. A profile without metadata still calls back, with null. The weekly
    /// board's own row gets the id me from the profile that the base class sets up.
    /// </summary>
    [Theory]
    [InlineData("Rename", "{NewName:'Ali', Gem:2, RenameTimer:60, NextRenameCost:30}", "'Ali', 2, 60, 30")]
    [InlineData("GetProfile", """
        {MetaData:{Name:'Ali', Clan:{Id:'c', Name:'Lions', IconId:2}}, Win:1, Lose:2, Draw:3, MVP:4, Kill:5, HighestWinStreak:3,
        WinStreak:5, LoseStreak:6, JoinDate:'1-00:00:00', Modes:{Hunt:{Win:7, Kill:8}, hunt:{}, 10:{}}, Heroes:{2:{MVP:9}, x:{}},
        BoardsData:{Main:{Rank:4, BestRank:2}}, AchievementsValue:{Win:{Value:5, Level:1}}, HighestTrophy:70, Trophy:60}
        """, """
        {PlayerMetaData:{Name:'Ali', Clan:{Id:'c', Name:'Lions', IconId:2}}, JoinDate:-86400, HighestTrophy:70, Trophy:60,
        MatchResult:{Win:1, Lose:2, Draw:3, MVP:4, Kill:5, WinStreak:3, LoseStreak:6}, ModesStat:[{mode:'Hunt',
        modeResult:{Win:7, Kill:8}}, {mode:'Football'}], HeroResults:[{heroId:2, heroMatchResult:{MVP:9}}],
        CurrentLeaderboardsResult:{Main:{Rank:4, BestRank:2}, Weekly:null}, PlayerAchievements:{achievements:[{id:'Win',
        value:5}]}}
        """)]
    [InlineData("GetOtherPlayerProfile",
        "{MetaData:@card, SelectedHeroItemsLevel:{7:2}, SelectedHeroLevel:8, SelectedHeroSkin:1}",
        "{selectedHeroItemLevels:{MainWeapon:0, UltimateWeapon:0, 4:0, 7:2, 11:0}, SelectedHeroLevel:8, SelectedHeroSkin:1}")]
    [InlineData("GetOtherPlayerProfile", "{Visibility:true}", "null")]
    [InlineData("SetProfileVisible", "{Value:true}", "true")]
    [InlineData("SetProfileHero", "{HeroId:1, SkinId:2, Status:'ok'}", "1, 2, 'ok'")]
    [InlineData("SetProfileBackground", "{BackgroundId:3, Status:'ok'}", "3, 'ok'")]
    [InlineData("ReportPlayer", "5", "")]
    [InlineData("GetAchievementsList", "{Win:{Levels:[{MaxValue:10, Reward:@gold}, {MaxValue:20, Reward:@unknown}]}}",
        "[{id:'Win', levels:[{maxValue:10, reward:@gold}, {maxValue:20, reward:null}]}]")]
    [InlineData("GetPlayerAchievements",
        "{AchievementsValue:{Win:{Value:25, Level:2}, Kill:{Value:0, Level:0}}, UnclaimedAchievements:{Win:{1:{}, 2:{}}}}",
        "{achievements:[{id:'Win', value:25, level:2, unclaimedLevels:[1, 2]}, {id:'Kill', unclaimedLevels:[]}]}")]
    [InlineData("ClaimAchievement",
        "{AchievementId:'Win', AchievementLevel:2, Status:'ok', Reward:@gold, @totals, Cash:4, MedalIndex:-1}",
        "{AchievementId:'Win', AchievementLevel:2, Reward:@gold, Coin:1, Gem:2, RewardToken:3, Cash:4, medalIndex:-1}")]
    [InlineData("SetProfileMedal", "{MedalIndex:1, AchievementId:'Win', AchievementLevel:2, Status:'ok'}",
        "{index:1, id:'Win', level:2}, 'ok'")]
    [InlineData("GetLeaderBoard", """
        {PlayerRank:9, Score:80, MetaData:@card, TopNodes:[{MetaData:@card, Id:'a', Score:99}],
        ResetRewards:[{StartPlace:1, EndPlace:3, Rewards:[@unknown, @gold]}]}
        """, """
        {PlayerRank:9, PlayerScore:80, MyPlayerMetaData:@card, TopNodes:[{Is:'LeaderBoardItemModel', PlayerId:'a', Score:99}],
        PrevTopPlayers:[], LeaderBoardRewards:[{StartPlace:1, EndPlace:3, Rewards:[@gold]}]}
        """)]
    [InlineData("GetWeeklyLeaderBoard", """
        {ExpireTime:600, PlayerRank:2, Win:5, TopNodes:[{MetaData:@card, Id:'a', Score:9, Win:1, Lose:2, Draw:3}],
        PrevTopPlayers:[{MetaData:@card, Id:'b', Score:7}]}
        """, """
        {EndDate:600, MyPlayer:{PlayerId:'me', isMe:true, rank:2, Win:5}, TopNodes:[{PlayerId:'a', Win:1, Lose:2, Draw:3}],
        PrevTopPlayers:[{PlayerId:'b', Score:7}]}
        """)]
    public void Profile(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    /// <summary>
    /// A missing claim time and one that is null mean different things: the first stays null, the
    /// second reads 'never'. Times change sign, so 60 in the theme list gives -60, and -60 in the
    /// claimed reward gives 60. A refusal such as 'not enough' reaches the callback like a success,
    /// with its status as the last argument. A purchase without a deck yields an empty list, while
    /// the emojis it does not mention stay null.
    /// </summary>
    [Theory]
    [InlineData("SetAvatar", "{AvatarId:3, Status:'ok'}", "3, 'ok'")]
    [InlineData("SetBanner", "{BannerId:3, Status:'no'}", "3, 'no'")]
    [InlineData("SetLobbyTheme", "{SelectedLobbyTheme:3, status:'ok'}", "3, 'ok'")]
    [InlineData("GetLobbyThemesList",
        "{2:{Name:{EN:'Snow'}, Active:true, Salable:false, BundleId:'', Reward:@gold, Price:@price, HasMusic:true}}",
        "[{Id:2, Name:{EN:'Snow'}, Active:true, Salable:false, Reward:@gold, Price:@Price, HasReward:false, HasMusic:true}]")]
    [InlineData("GetPlayerLobbyThemes", "{LobbyThemes:{1:{}, 2:{ClaimTime:null}, 3:{ClaimTime:60}}}",
        "[{Id:1, claimTime:null}, {Id:2, claimTime:'never'}, {Id:3, claimTime:-60}]")]
    [InlineData("ClaimLobbyThemeReward", "{@totals, Cash:4, Status:'ok', ClaimTime:-60}", "1, 2, 3, 4, 60, 'ok'")]
    [InlineData("PurchaseLobbyTheme", "{LobbyThemeId:9, @totals, Cash:4, Status:'not enough'}", "9, 1, 2, 3, 4, 'not enough'")]
    [InlineData("ChangeEmojiAndSprayDeck", "{Status:'ok', DeckType:'Emoji', DeckIndex:1, Deck:[4, 5]}",
        "{status:'ok', deckType:'Emoji', deckIndex:1, deck:[4, 5]}")]
    [InlineData("BuyEmojiAndSpray", "{Status:'ok', DeckType:'Spray', DeckIndex:1, Sprays:[4], @totals}",
        "{deckType:'Spray', deck:[], emojis:null, sprays:[4], @totals, Cash:null}")]
    public void Cosmetics(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    /// <summary>
    /// The expectation names all four stored lists, in the order avatars, banners, the player's
    /// avatars, the player's banners, so an answer written to the wrong list fails the row.
    /// </summary>
    [Theory]
    [InlineData("GetAvatarList", "{2:{Name:'Owl', Active:true, Salable:false}}",
        "[[{ID:2, Name:'Owl', IsActive:true}], [], [], []]")]
    [InlineData("GetBannerList", "{2:{Name:'Sea', Active:false, Salable:true}}", "[[], [{ID:2, IsSalable:true}], [], []]")]
    [InlineData("GetPlayerAvatars", "{Avatars:[1, 2]}", "[[], [], [1, 2], []]")]
    [InlineData("GetPlayerBanners", "{Banners:[3]}", "[[], [], [], [3]]")]
    public void A_stored_list_is_replaced_by_a_good_answer_and_survives_a_bad_one(string name, string answer, string expected)
    {
        // The broken third answer is expected to cause a message with this text, so it is allowed
        // before anything is pushed.
        game.Allow("GetError");
        Watch(name + "Complete");
        Push(name + "Complete", answer);
        // The same answer again: a list that was added to instead of replaced would now hold its
        // entries twice.
        Push(name + "Complete", answer);
        // Lacks the Active and Salable flags of a catalogue entry, and the Avatars or Banners key
        // of a player's list, so it is bad for all four rows.
        Push(name + "Complete", "{7:{Name:'Half'}}");

        var (data, player) = (Data.Instance, Data.Instance.SPlayerProfile.player);
        // Three answers but two calls, because the bad one must not reach the callback.
        Assert.Equal(2, calls.Count);
        Notation.AssertLike(
            expected, new object[] { data.SAvatars.Avatars, data.SBanners.banners, player.avatrs, player.banners });
    }

    [Fact]
    public void A_sign_up_forgets_the_old_account_only_once_it_is_read()
    {
        game.Allow("AuthCode is missing");
        // Stands for the account signed in before; whether it is still there tells if the sign-up
        // has cleared the saved data.
        SaveManager.Save("id", "old");
        game.Preferences.SetString("TestServerIP", "test:81");
        Watch("SignupComplete");

        // Has no AuthCode and so cannot be used. Had the old data been cleared before the answer
        // was read, the player would now be left without any account.
        Push("SignupComplete", "{" + NewPlayer + "}");
        Assert.Equal("old", SaveManager.Load<string>("id"));

        Push("SignupComplete", "{" + NewPlayer + ", AuthCode:'code'}");
        Assert.Null(SaveManager.Load<string>("id"));
        // The chosen test server is a setting of the device and not of the account, so it has to
        // outlive the clearing.
        Assert.Equal("test:81", game.Preferences.GetString("TestServerIP"));
    }
}
