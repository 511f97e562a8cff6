/*
 * Offers the stops for the battle log and the reward log. Battles are really settled on the
 * playtest's server before the log is opened, whereas rewards are written by hand as JSON and
 * given as the answer to GetRewardLogs. The constants hold reward bodies, Entry wraps one with its
 * place and price, and Rewards joins the entries into a whole stop. The JSON is written with
 * single quotes until Rewards turns them into double ones at the very end.
 */
namespace Roriv.Tools.Tour.Stops;

/// <summary>The battle log, and the reward log with every kind of body and of price.</summary>
internal sealed class LogStops : IStops
{
    /// <summary>
    /// Each body is complete by itself, so it can stand as an entry's reward or be nested in a
    /// chest's Details. No text in them may hold an apostrophe, as it would become a double quote
    /// and break the JSON.
    /// </summary>
    private const string Gold = "{'Type':'Gold','Value':{'Count':180}}";
    private const string Gem = "{'Type':'Gem','Value':{'Count':12}}";
    private const string Token = "{'Type':'RewardToken','Value':{'Count':5}}";
    private const string Cards = "{'Type':'HeroPowerPoint','Value':{'HeroId':1,'Count':14}}";
    private const string ItemCards = "{'Type':'ItemPowerPoint','Value':{'HeroId':1,'ItemId':'MainWeapon','Count':3}}";
    private const string Hero = "{'Type':'Hero','Value':{'HeroId':6}}";
    private const string Banner = "{'Type':'Banner','Value':{'BannerId':6}}";

    /// <summary>
    /// Battles settled in a row have a second's wait between them, which gives each a time of its
    /// own in the log.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        new("log-battles", setup => Playtest.InLobby(player => player.Trophies = 400, setup)
            .SettleBattle(GameMode.Fuse, place: 0).Wait(1).SettleBattle(GameMode.KillPoint, place: 2).Wait(1)
            .SettleBattle(GameMode.Hunt, place: 2).Wait(1).SettleBattle(GameMode.Football, place: 1).OpenLog()),
        new("log-battles-actions", setup =>
            Playtest.InLobby(setup).SettleBattle(GameMode.Fuse, place: 1).OpenLog().Click("Participant AI#10")),
        new("log-battles-tournament", Tournament),
        new("log-battles-empty", setup => Playtest.InLobby(setup).OpenLog()),
        new("log-rewards-empty", setup => Playtest.InLobby(setup).OpenLog().Click("RewardsLog")),
        Rewards("chest",
            Entry(Place.BattleReward, $"{{'Type':'Chest','Value':{{'ChestType':2}},'Details':[{Gold},{Gem},{Token},{Cards},"
                + $"{ItemCards},{Hero},{Banner}]}}", CurrencyType.Gem, 24),
            Entry(Place.TrophyRoad, Gold),
            Entry(Place.CharacterSelect, Hero, CurrencyType.SKU, 350)),
        Rewards("cards",
            Entry(Place.Shop, Cards, CurrencyType.Gold, 280),
            Entry(Place.FreeBattlePass, ItemCards),
            Entry(Place.ShopBundle, "{'Type':'Skin','Value':{'HeroId':4,'SkinId':1}}", CurrencyType.Gem, 55),
            Entry(Place.GiftCode, Gem)),
        Rewards("looks",
            Entry(Place.GiftBundle, Banner),
            Entry(Place.Gift, "{'Type':'Avatar','Value':{'AvatarId':7}}"),
            Entry(Place.Shop, "{'Type':'Emoji','Value':{'EmojiId':7}}", CurrencyType.RewardToken, 40),
            Entry(Place.PremiumBattlePass, "{'Type':'Spray','Value':{'SprayId':7}}")),
        Rewards("rest",
            Entry(Place.Shop, "{'Type':'BattlePass','Value':{'SeasonId':1}}", CurrencyType.Gem, 170),
            Entry(Place.CalendarEvent, "{'Type':'LobbyTheme','Value':{'LobbyThemeId':0}}"),
            Entry(Place.FortuneWheel, "{'Type':'PassTokenDoubler','Value':{'Count':200}}"),
            Entry(Place.Tournament, Token)),
    ];

    /// <summary>
    /// Leaving out the price gives currency 0 and value '0', so a free reward still carries a
    /// Price. Enums are written as their numbers, and doubled braces stand for single ones. The
    /// reward is inserted as it is, so it must be valid JSON once the quotes are changed.
    /// </summary>
    private static string Entry(Place place, string reward, CurrencyType currency = default, int price = 0) =>
        $"{{'Place':{(int)place},'Time':'1-03:20:00',"
        + $"'Price':{{'Currency':{(int)currency},'Value':'{price}'}},'Reward':{reward}}}";

    private static Stop Rewards(string name, params string[] newestFirst) => new($"log-rewards-{name}", setup =>
    {
        var game = Playtest.InLobby(setup);
        // Callers list entries in the order they are to be read, newest first, and they are
        // reversed here because the answer carries the oldest first. The quotes are replaced after
        // joining, so that one pass covers the entries and the wrapper alike.
        game.Wires.Answer("GetRewardLogs", $"{{'Result':[{string.Join(',', newestFirst.Reverse())}]}}".Replace('\'', '"'));
        return game.OpenLog().Click("RewardsLog");
    });

    /// <summary>
    /// The battles are settled first and then put under a tournament with a name in three
    /// languages. Only after that is the log opened, so it shows them as tournament battles.
    /// </summary>
    private static Playtest Tournament(Setup setup)
    {
        var game = Playtest.InLobby(setup)
            .SettleBattle(GameMode.Hunt, place: 5).Wait(1).SettleBattle(GameMode.Football, place: 1);
        return game.LogBattlesInTournament("cup", new("Quick cup", "جام سریع", "Hızlı kupa")).OpenLog();
    }
}
