using Roriv.Game.Rewards;
using Roriv.Game.Shop;

namespace Roriv.Game.Progression.Roads;

/// <summary>What each kind of reward looks like on a road.</summary>
/// <param name="Picture">Makes the picture, in a square of that side. Heroes are loaded only then.</param>
public sealed record RoadRewardLook(Func<float, IElement?> Picture, Phrase Title, Phrase Caption = default)
{
    /// <summary>None for a kind that has no item.</summary>
    public static RoadRewardLook? Of(BaseRewardModel? reward) => reward switch
    {
        GoldRewardModel or GemRewardModel or RewardTokenRewardModel => Counted(reward, size => Goods.View(reward, size)),
        PassTokenDoublerRewardModel => Counted(reward, Icon("pass-token-doubler")),
        ChoosablePowerPointRewardModel { Value.Count: var count } => new(Icon("hero-card"), $"× {count}", Text("HeroCards")),
        ChoosableItemPowerPointRewardModel cards => new(ItemCards(cards.rarity), $"× {cards.Value.Count}", Text("ItemCards")),
        HeroRewardModel { Value.HeroId: var id } => Figure(id, 0, FindHero(id)?.name, Text("NewHero")),
        SkinRewardModel { Value: var (id, skinId) } =>
            Figure(id, skinId, FindHero(id)?.skins.Find(skin => skin.skinId == skinId)?.name, Text("NewSkin")),
        ChestRewardModel { Value.ChestType: var type } =>
            new(Prop(Props.Chest(type), "fixed"), Strings.Entry("Reward", $"{type}")),
        CalendarEventBoxRewardModel => new(Prop(Props.EventBox, "fixed"), Text("EventBox")),
        MysteryBoxRewardModel => new(Icon("mystery-box"), Text("MysteryBox")),
        BannerRewardModel => new(size => Goods.View(reward, size), NameOf(reward)),
        SprayRewardModel or EmojiRewardModel or AvatarRewardModel =>
            new(size => new Image(RewardLook.Of(reward)?.Picture).Sized(size, size * 0.86f), NameOf(reward)),
        LobbyThemeRewardModel { Value.Id: var id } => Theme(id),
        EventRewardModel { Value.EventId: var id } when FeaturePicture((EventType)id) is { } picture =>
            new(picture, Strings.Entry("TrophyRoad", $"{(EventType)id}"), Text("NewFeature")),
        _ => null,
    };

    private static Phrase Text(string key) => Strings.Entry("TrophyRoad", key);

    private static Phrase NameOf(BaseRewardModel reward) => Strings.Entry("Reward", $"{reward.Type}");

    private static Hero? FindHero(int id) => Data.Instance.SCaches.FindHero(id);

    private static RoadRewardLook Counted(BaseRewardModel reward, Func<float, IElement?> picture) =>
        new(picture, $"{RewardAmount.Of(reward)}", NameOf(reward));

    private static RoadRewardLook Figure(int heroId, int skinId, LocalizeName? name, Phrase caption) => new(
        size => RoadParts.IdleHero(heroId, skinId, size * 1.08f),
        new(() => Strings.Get("UI", "Unlock").Replace("{count}", name?.Text)),
        caption);

    private static RoadRewardLook Theme(int id) => new(
        size =>
            Kit.Image(VisualDataMenu.Instance.lobbyVisualData.GetLobbyVisualModel(id)?.icon ?? Kit.IconPicture("theme"), size),
        Data.Instance.SLobbyThemes.GetLobbyThemeData(id)?.Name.AsPhrase() ?? "");

    private static Func<float, IElement?>? FeaturePicture(EventType feature) => feature switch
    {
        EventType.ModeSwitching => Drawing("progress/unlock-modes"),
        EventType.Quests => Icon("quests"),
        EventType.ShopDailyOffer4 or EventType.ShopDailyOffer5 or EventType.ShopDailyOffer6 => Drawing("progress/unlock-offer"),
        EventType.TeamUp => Icon("team-up"),
        EventType.Tournament => MarketplaceManager.Instance.marketPlaceData.storeConfig.activeLotteryInTournament
            ? Drawing("progress/unlock-lottery")
            : Icon("tournament"),
        EventType.PiggyBank => Prop(Props.Piggy, "idle", loops: true),
        EventType.EmojiSpray => Icon("emoji"),
        EventType.Clan => Icon("clan"),
        _ => null,
    };

    private static Func<float, IElement?> ItemCards(Rarity rarity) =>
        Icon(rarity switch { Rarity.Epic => "item-card-epic", Rarity.Rare => "item-card-rare", _ => "item-card-common" });

    private static Func<float, IElement?> Icon(string name) => size => Kit.Icon(name, size * 0.88f);

    private static Func<float, IElement?> Drawing(string path) =>
        size => Kit.Image(Engine.Drawing.Picture.Load(path), size * 0.88f);

    private static Func<float, IElement?> Prop(Figure figure, string animation, bool loops = false) =>
        size => new Rig(figure) { DefaultMix = 0.2f }.Sized(size * 1.1f).Set(rig => rig.Play(animation, loops));
}
