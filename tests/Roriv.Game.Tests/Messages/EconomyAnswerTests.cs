namespace Roriv.Game.Tests.Messages;

/// <summary>The answers about buying, claiming and opening. A total that an answer leaves out arrives as none.</summary>
public sealed class EconomyAnswerTests : ConnectedTest
{
    /// <summary>
    /// Slot a is empty and slot b is filled. The expected lists hold one pack, so an empty slot is
    /// dropped here, unlike in the daily offers, where it keeps its place as an IsEmpty entry with
    /// the Id '-1'.
    /// </summary>
    private const string Pack = "{Slots:{a:{}, b:{Id:'p', Reward:@gold, Price:@price, Discount:12}}}";
    /// <summary>
    /// Has no outer braces, so that a row can wrap it and add fields such as AutoDisplay. The
    /// expiry of one day and two hours is read as 86,400 + 7,200 = 93,600 seconds, and the unknown
    /// reward is dropped, which leaves only the gold.
    /// </summary>
    private const string Bundle = """
        BackgroundURL:'u', ExpireDate:'1-02:00:00', Formation:5, PurchaseLimit:3, PurchaseCount:1, Price:@price,
        Worthiness:{0:'x2', 100:'30%'}, Rewards:[@unknown, @gold]
        """;

    /// <summary>
    /// Places one reward at a time in the answer to BuyHeroSkin, whose second argument is false on
    /// success. Ids arrive as number or text and are brought to one form: HeroId '4' becomes 4,
    /// while ItemId 7 becomes '7'. Numbered kinds become names, so ChestType 2 is MegaBox and
    /// BoxType '1' is Epic. A Type that is not a text gives a null reward, and an unknown reward
    /// nested in Details disappears without costing the chest around it.
    /// </summary>
    [Theory]
    [InlineData("{Type:'PassTokenDoubler', Value:{Count:3}}", "{Is:'PassTokenDoublerRewardModel', Value:{Count:3}, remening:-1}")]
    [InlineData("{Type:'CalendarEventResourceB', Value:{Count:3}}", "{Is:'ResourceBRrwardModel', Type:'CalendarEventResourceB'}")]
    [InlineData("{Type:'ChoosableItemPowerPointEpic', Value:{Count:3}}", "{Type:'ChoosableItemPowerPointEpic', rarity:'Epic'}")]
    [InlineData("{Type:'HeroPowerPoint', Value:{HeroId:'4', Count:3}}", "{Type:'HeroPowerPoint', Value:{HeroId:4, Count:3}}")]
    [InlineData("{Type:'ItemPowerPoint', Value:{HeroId:4, ItemId:7, Count:3}}", "{Value:{HeroId:4, ItemId:'7', Count:3}}")]
    [InlineData("{Type:'Skin', Value:{HeroId:4, SkinId:2}}", "{Type:'Skin', Value:{HeroId:4, SkinId:2}}")]
    [InlineData("{Type:'LobbyTheme', Value:{LobbyThemeId:2}}", "{Type:'LobbyTheme', Value:{Id:2}}")]
    [InlineData("{Type:'CustomChest', Value:{ChestType:2}, Details:[@unknown, {Type:'MysteryBox', Details:[@gold]}]}",
        "{Type:'Chest', Value:{ChestType:'MegaBox', Details:[{Type:'MysteryBox', Value:{Details:[@gold]}}]}}")]
    [InlineData("{Type:'CalendarEventBox', Value:{BoxType:'1', Details:[@gold]}}", "{Value:{Rarity:'Epic', Details:[@gold]}}")]
    [InlineData("{Type:1, Value:{Count:3}}", "null")]
    [InlineData("null", "null")]
    public void Rewards(string reward, string expected) =>
        AssertAnswer("BuyHeroSkin", $"{{Status:'ok', @totals, Reward:{reward}}}", $"{{reward:{expected}}}, false");

    /// <summary>
    /// The payloads show the defaults as well as the values: a bundle without AutoDisplay is
    /// displayed, and a price without Value costs '0'. Both bundles send Formation 5, yet the one
    /// under arenaBundle_3 is read as Arena and the other as OneHero. Status is compared with its
    /// case, so 'already' makes CheckShopBundle true and 'Ok' makes it false. Mind the order of the
    /// totals, which differs between callbacks: PurchaseShopItem passes gold, gem, token as 1, 2,
    /// 3, whereas PurchasePiggyBankReward passes gem first, as 2, 1, 3.
    /// </summary>
    [Theory]
    [InlineData("GetShop", $$$"""
        {DailyOfferPacks:{ExpireTime:'0-01:00:00', Slots:{a:{Id:'d', Reward:@gold, Price:@price, Claimed:true}, b:[],
        c:{Id:7, Price:{Currency:1}, Claimed:false} } }, GemPacks:{{{Pack}}}, CoinPacks:{Slots:{} }, BoxPacks:{Slots:{} },
        MysteryBoxPacks:{{{Pack}}}, PassTokenDoublerPacks:{Slots:{} }, ChoosableItemPowerPointRarePacks:{{{Pack}}},
        AlreadyPurchasedGemPack:true, BundlePacks:{arenaBundle_3:{ {{{Bundle}}} }, b:{ {{{Bundle}}}, AutoDisplay:false} } }
        """, """
        {DailyOfferPacks:{ExpireTime:3600, DailySlots:[{Id:'d', Category:'DailyOfferPacks', Reward:@gold, Price:@Price,
        Claimed:true}, {IsEmpty:true, Id:'-1'}, {Id:'7', Reward:null, Price:{Currency:'Gold', Value:'0'}}]}, GemPacks:[{Id:'p',
        Category:'GemPacks', Discount:12, Reward:@gold, Price:@Price}], RewardTokenPacks:[],
        MysterBoxPacks:[{Category:'MysteryBoxPacks'}], ChoosableItemPowerPointRarePacks:[{Is:'CardPack'}],
        AlreadyPurchasedGemPack:true, BundlePacks:[{Id:'arenaBundle_3', Category:'BundlePacks', Formation:'Arena',
        AutoDisplay:true, ExpireDate:93600, PurchaseLimit:3, PurchaseCount:1, Rewards:[@gold],
        Worthiness:[{MarketplaceType:'InGame', WorthinessValue:'x2'}, {MarketplaceType:'Wallet'}]}, {Formation:'OneHero',
        AutoDisplay:false}]}
        """)]
    [InlineData("PurchaseShopItem", "{Status:'already', Items:[@gold], @totals, Cash:4, Id:'i', Category:'c'}",
        "[@gold], {Id:'', Place:'ShopBundle', Items:[]}, 1, 2, 3, 4, 'i', 'c', 'already', 0")]
    [InlineData("PurchaseShopItem",
        "{Status:'ok', Items:[], Bundle:{Type:11, @bundle}, @totals, Cash:4, Id:'i', Category:'c', PaidPurchaseCount:5}",
        "[], {@Bundle}, 1, 2, 3, 4, 'i', 'c', 'ok', 5")]
    [InlineData("CheckShopBundle", "{Status:'already'}", "true")]
    [InlineData("CheckShopBundle", "{Status:'Ok'}", "false")]
    [InlineData("GetPiggyBank", "{Active:false}", "{state:false}")]
    [InlineData("PurchasePiggyBankReward",
        "{Status:'ok', Active:true, Min:5, Max:9, Value:7, Locked:null, Reward:@gold, "
        + "UnlockTime:'0-00:30:00', Price:@price, @totals}",
        "{state:true, min:5, max:9, currentValue:7, reward:@gold, expireTime:0, unlockedTime:1800, "
        + "price:@Price}, 2, 1, 3, null, 0")]
    [InlineData("PurchasePiggyBankReward", "{Status:'ok', Active:false, @totals}", "{state:false}, null, null, null, null, -1")]
    [InlineData("GetFortuneWheel", "{UnlockFreeSpinTime:'0-00:01:00', RewardList:[@gold, @unknown], Price:@price, SpinId:4}",
        "{unlockFreeSpinTime:60, rewards:[@gold], price:@Price, spinId:4}")]
    [InlineData("PurchaseFortuneWheel",
        "{Status:'ok', UnlockFreeSpinTime:'0-00:01:00', Price:@price, @totals, SpinId:5, Order:6}",
        "{status:true, gold:1, gem:2, rewardToken:3, cash:null, spinId:5, order:6, rewards:[]}")]
    [InlineData("PurchaseFortuneWheel", "{Status:'no'}", "{status:false, gold:null}")]
    public void Shop(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    /// <summary>
    /// 'already' counts as success like 'ok', so a repeated request still delivers its rewards and
    /// totals. A refusal still reaches the callback, but with nulls, and with -1 for PurchaseHero
    /// where success without a count gives 0.
    /// </summary>
    [Theory]
    [InlineData("PurchaseHero", "{Status:'already', Rewards:[@gold], @totals}", "[@gold], 2, 1, 3, null, 0")]
    [InlineData("PurchaseHero", "{Status:'no'}", "null, null, null, null, null, -1")]
    [InlineData("BuyHeroSkin", "{Status:'ok', @totals}", "{gold:1, gem:2, rewardToken:3, cash:null}, false")]
    [InlineData("BuyHeroSkin", "{Status:'no'}", "{gold:null}, true")]
    [InlineData("UpgradeHero", "{Status:'ok', HeroId:4, Cards:5, HeroLevel:6, @totals, Items:{4:{Level:1, Cards:0}}}",
        "{HeroId:4, Cards:5, HeroLevel:6, Gold:1, Gem:2, Cash:null, Items:{4:{Level:1, Cards:0}}}")]
    [InlineData("UpgradeHero", "{Status:'not enough'}", "null")]
    [InlineData("UpgradeHeroItem", "{Status:'already', HeroId:4, ItemId:'7', ItemLevel:6, @totals, Cash:0, Items:{}}",
        "{Status:'already', HeroId:4, ItemId:'7', ItemLevel:6, Cash:0}")]
    public void Heroes(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    /// <summary>
    /// Flags must be real booleans: HasReward:'true' and IsInQueue:'true' are read as false, though
    /// the number in Remaining:'90' is accepted as text. The inbox merges bundles and messages with
    /// the newest first, so the message of five seconds ago leads, and the bundle that has only a
    /// Type is dropped. A log entry with an empty reward is dropped too. A C# null in the last
    /// column is not the text "null", which describes one null argument, nor "", which describes
    /// none.
    /// </summary>
    [Theory]
    [InlineData("GetInboxNotifications", "{Notifications:2, HasReward:'true'}", "2, false")]
    [InlineData("GetInbox", """
        {Bundles:[{Type:13}, {Type:15, @bundle}, {Type:12, @bundle, Description:{EN:'d'}}],
        Messages:[{Type:7, Time:'0-01:00:00', Seen:true}, {Type:9, Time:'0-00:00:05', Description:{EN:'m'}, Seen:false}]}
        """, """
        {inboxData:[{Type:'PersonalMessage', Description:{EN:'m'}}, {Place:'Tournament', @Bundle},
        {Is:'GiftInboxModel', Type:'Gift', Place:'ShopBundle', Description:{EN:'d'}}, {Type:'SystemMessage', Seen:true}]}
        """)]
    [InlineData("ClaimInboxReward", "{Status:'already', ItemIndex:4, BundleId:'b', Gem:2, Gold:1}", "4, 'b', [], 2, 1, null")]
    [InlineData("ClaimInboxReward", "{Status:'no'}", null)]
    [InlineData("SeeMessages", "{}", "")]
    [InlineData("ClaimGiftCode", "{Status:'ok', Bundle:{Type:10, @bundle}}", "{Place:'GiftCode', @Bundle}")]
    [InlineData("ClaimGiftCode", "{Status:'already', Bundle:{Type:10, @bundle}}", "null")]
    [InlineData("GetBattleRewards", "{ChestSlots:[{Remaining:'90', Id:'c', ChestType:'1', Opening:true, IsInQueue:'true'}]}",
        "[{id:'c', remaining:90, remaningSeconds:90, chestType:'BigBox', opening:true, isInQueue:false}]")]
    [InlineData("OpenBattleRewardsChest", "{Status:'ok', ChestId:'c', Remaining:3599}", "'c', 3600")]
    [InlineData("PutInQueueBattleRewardChest", "{Status:'already', ChestId:'c'}", "'c'")]
    [InlineData("ClaimBattleRewardsChest", "{Status:'ok', Items:[@gold], @totals, ChestId:'c'}", "[@gold], 1, 2, 'c'")]
    [InlineData("ClaimBattleRewardsChest", "{Status:'not ready'}", "null, null, null, 'not ready'")]
    [InlineData("GetRewardLogs",
        "{Result:[{Place:5, Time:'1-00:00:00', Price:@price, Reward:@gold}, {Place:5, Time:'0-00:00:00', "
        + "Price:@price, Reward:{}}]}",
        "[{Place:'Shop', Time:-86400, Price:@Price, Reward:@gold}]")]
    public void Inbox_and_chests(string name, string answer, string? expected) => AssertAnswer(name, answer, expected);

    /// <summary>
    /// An answer without a Status is refused with 'error', as the row with {} shows; otherwise the
    /// callbacks that take an argument receive the server's own word, such as 'poor'.
    /// </summary>
    [Theory]
    [InlineData("PurchaseShopItem", nameof(Socket.PurchaseShopItemFailed), "{Status:'no'}", "")]
    [InlineData("PurchasePiggyBankReward", nameof(Socket.PurchasePiggyBankFailed), "{}", "'error'")]
    [InlineData("PurchaseBattlePass", nameof(Socket.PurchaseBattlePassFailed), "{Status:'poor'}", "'poor'")]
    [InlineData("UpgradeBattlePass", nameof(Socket.UpgradeBattlePassFailed), "{Status:'poor'}", "'poor'")]
    [InlineData("ClaimTournamentRewards", nameof(Socket.ClaimTournamentRewardsFailed), "{Status:'no'}", "")]
    public void A_refusal_goes_to_the_failure_callback_while_someone_waits_for_success(
        string name, string failure, string answer, string expected)
    {
        // Only the failure callback is watched for the first push, which must stay silent. The
        // same answer is then repeated through AssertAnswer, and this time the refusal has to
        // arrive.
        Watch(failure);
        Push(name + "Complete", answer);
        Assert.Empty(calls);

        AssertAnswer(name, answer, expected);
    }
}
