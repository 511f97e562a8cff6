/*
 * Turns the reward entries of answers into typed models. GetRewardModel chooses the model by
 * "Type" and reads only the keys which that kind needs; Rewards runs it over a list and drops the
 * entries that gave null. Chests and boxes hold rewards of their own, so they come back to the
 * same path through Details. Prizes and Bundle build their records on top of it. An unknown kind
 * is passed over quietly, but a known kind with a missing or malformed value throws, and with it
 * fails the whole list or bundle being read.
 */
namespace Roriv.Game.Messages;

/// <summary>Rewards, alone, in lists and in bundles.</summary>
public static class RewardFormats
{
    /// <summary>None for a reward that is absent or of a kind that this version doesn't know.</summary>
    public static BaseRewardModel? GetRewardModel(this Json reward)
    {
        // The absence test has to come first, since Find throws on an absent value. A reward that
        // is null or not an object passes it, finds no "Type" and gives null as well.
        if (reward.IsAbsent || reward.Find("Type") is not { } type)
            return null;

        // May be absent without harm until a key is looked up in it: "MysteryBox" and "PinPack"
        // never touch it.
        var value = reward["Value"];
        // Chests keep their "Details" beside "Value", the calendar box inside it. Enum.Parse sees
        // only the three names of its arm, so RewardsType must keep members with these names.
        return type.Text switch
        {
            "Gold" => new GoldRewardModel(RewardsType.Gold, Count()),
            "Gem" => new GemRewardModel(RewardsType.Gem, Count()),
            "PassToken" => new PassTokenRewardModel(RewardsType.PassToken, Count()),
            "RewardToken" => new RewardTokenRewardModel(RewardsType.RewardToken, Count()),
            "PassTokenDoubler" => new PassTokenDoublerRewardModel(RewardsType.PassTokenDoubler, Count()),
            "ChoosablePowerPoint" => new ChoosablePowerPointRewardModel(RewardsType.ChoosablePowerPoint, Count()),
            "CalendarEventResourceA" => new ResourceARrwardModel(RewardsType.CalendarEventResourceA, Count()),
            "CalendarEventResourceB" => new ResourceBRrwardModel(RewardsType.CalendarEventResourceB, Count()),
            "ChoosableItemPowerPointCommon" or "ChoosableItemPowerPointRare" or "ChoosableItemPowerPointEpic" =>
                new ChoosableItemPowerPointRewardModel(Enum.Parse<RewardsType>(type.Text), Count()),
            "HeroPowerPoint" => new HeroPowerPointRewardModel(RewardsType.HeroPowerPoint, new(HeroId(), value["Count"].Int)),
            "ItemPowerPoint" => new ItemPowerPointRewardModel(
                RewardsType.ItemPowerPoint, new(HeroId(), value["ItemId"].Text, value["Count"].Int)),
            "Hero" => new HeroRewardModel(RewardsType.Hero, new(HeroId())),
            "RandomHero" => new RandomHeroRewardModel(RewardsType.RandomHero, new(value["HeroRarity"].Int)),
            "Skin" => new SkinRewardModel(RewardsType.Skin, new(HeroId(), value["SkinId"].Int)),
            "Active" => new ActiveRewardModel(RewardsType.Active, new(HeroId(), value["ActiveId"].Int)),
            "Passive" => new PassiveRewardModel(RewardsType.Passive, new(HeroId(), value["PassiveId"].Int)),
            "Chest" or "CustomChest" =>
                new ChestRewardModel(RewardsType.Chest, new((ChestType)value["ChestType"].Int, Details(reward))),
            "MysteryBox" => new MysteryBoxRewardModel(new(Details(reward))),
            "CalendarEventBox" => new CalendarEventBoxRewardModel(
                RewardsType.CalendarEventBox, new((BoxType)value["BoxType"].IntOrText, Details(value))),
            "PinPack" => new PinPackRewardModel(RewardsType.PinPack, new(1)),
            "Event" => new EventRewardModel(RewardsType.Event, new(value["EventId"].Int)),
            "Spray" => new SprayRewardModel(new(value["SprayId"].Number)),
            "Emoji" => new EmojiRewardModel(new(value["EmojiId"].Number)),
            "Avatar" => new AvatarRewardModel(new(value["AvatarId"].Int)),
            "Banner" => new BannerRewardModel(new(value["BannerId"].Int)),
            "LobbyTheme" => new LobbyThemeRewardModel(new(value["LobbyThemeId"].Int)),
            "BattlePass" => new BattlePassRewardModel(RewardsType.BattlePass, new(value["SeasonId"].Int)),
            _ => null,
        };

        // Runs only in the arms that call it. A quoted or fractional count fails.
        BaseValueModel Count() => new(value["Count"].Int);

        // Hero ids come plain or quoted: 12 and "12" both give 12.
        int HeroId() => value["HeroId"].IntOrText;
    }

    /// <summary>The rewards of known kinds, in their order.</summary>
    public static List<BaseRewardModel> Rewards(this IEnumerable<Json> items) =>
        [.. items.Select(GetRewardModel).OfType<BaseRewardModel>()];

    /// <summary>The prizes for a range of places on a leaderboard.</summary>
    public static T Prizes<T>(this Json range)
        where T : LeaderBoardRewards, new() => new()
        {
            // Both places must be whole numbers. A missing "Rewards" fails, while null or [] gives
            // an empty list.
            StartPlace = range["StartPlace"].Int,
            EndPlace = range["EndPlace"].Int,
            Rewards = range["Rewards"].Items.Rewards(),
        };

    /// <summary>What every entry of the inbox has, apart from an id.</summary>
    public static T GetBaseBundleInbox<T>(this Json entry)
        where T : BaseInboxModel, new() =>
        new() { Type = (Place)entry["Type"].Int, Time = entry["Time"].Ago(), Title = entry["Title"].Localized() };

    public static BundleInboxModel Bundle(this Json json, Place place) => json.Bundle<BundleInboxModel>(place);

    /// <summary>
    /// Place is the caller's choice, whereas Type comes from the entry itself.
    /// </summary>
    public static T Bundle<T>(this Json json, Place place)
        where T : BundleInboxModel, new()
    {
        var bundle = json.GetBaseBundleInbox<T>();
        bundle.Id = json["Id"].Text;
        bundle.Place = place;
        // "Items" must be there, though null or [] will do for none.
        bundle.Items = [.. json["Items"].Items.Select(BundleItem)];
        return bundle;
    }

    /// <summary>
    /// Unlike Rewards, this keeps an item of unknown kind, with a null Reward. With an unknown
    /// second item of three, the indexes stay 0, 1, 2 and match the positions in the answer.
    /// </summary>
    private static BundleRewardModel BundleItem(Json item) =>
        new() { itemIndex = item.Index, Claimed = item["Claimed"].Bool, Reward = item["Reward"].GetRewardModel() };

    /// <summary>
    /// Absent or null "Details" gives an empty list. A chest inside a chest is read too, as Rewards
    /// leads back to GetRewardModel.
    /// </summary>
    private static List<BaseRewardModel> Details(Json holder) => holder.OptionalItems("Details").Rewards();
}
