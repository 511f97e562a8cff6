namespace Roriv.Game.Rewards;

/// <summary>The picture, name and colour of a reward, wherever one is shown.</summary>
/// <param name="IsFramed">The picture is a portrait or an item, which wants a card behind it.</param>
public sealed record RewardLook(Picture? Picture, string Name, Color Color, bool IsFramed = false)
{
    private const float WidestView = 2.2f;

    public Tone Tone => new(Color.Lighter(0.4f), Color, Color.Lerp(Color, Palette.Night, 0.5f));

    /// <summary>None for a kind that has no picture of its own.</summary>
    public static RewardLook? Of(BaseRewardModel reward) => reward switch
    {
        HeroRewardModel hero => OfHero(hero.Value.HeroId),
        HeroPowerPointRewardModel points => OfHero(points.Value.HeroId),
        SkinRewardModel { Value: var skin } => OfHero(skin.HeroId, skin.SkinId),
        ItemPowerPointRewardModel points => OfItem(points.Value.HeroId, points.Value.ItemId),
        EmojiRewardModel emoji => Named(VisualDataMenu.Instance.EmojiIcons.GetIcon(emoji.Value.EmojiId), reward, Palette.Saffron),
        SprayRewardModel spray =>
            Named(VisualDataMenu.Instance.SprayIcons.GetIcon(spray.Value.SprayId), reward, Palette.Turquoise),
        AvatarRewardModel avatar => Named(Art.Avatar(avatar.Value.AvatarId), reward, Palette.Turquoise) with { IsFramed = true },
        BannerRewardModel banner => Named(Art.Banner(banner.Value.BannerId), reward, Palette.Turquoise),
        ChestRewardModel chest => OfChest(chest.Value.ChestType),
        RandomHeroRewardModel hero => OfRandomHero((Rarity)hero.Value.HeroRarity),
        LobbyThemeRewardModel theme => OfTheme(theme.Value.Id),
        _ => IconOf(reward.Type) is var (icon, color) ? Named(Kit.IconPicture(icon), reward, color) : null,
    };

    public static RewardLook OfHero(int heroId, int skinId = 0) => new(
        Cast.Hero(heroId)?.Portrait(skinId),
        Data.Instance.SCaches.FindHero(heroId)?.name.Text ?? "",
        ColorOf(Rarity.Common),
        IsFramed: true);

    public static RewardLook OfItem(int heroId, string itemKey)
    {
        var item = Data.Instance.SCaches.FindHero(heroId)?.items.GetValueOrDefault(itemKey) ?? new();
        var icon = VisualDataMenu.Instance.HeroItemsData.GetItemIcon(heroId, item.id, ItemPlace.InMenu);
        return new(icon, item.Name.Text, ColorOf(item.Rarity), IsFramed: true);
    }

    public static RewardLook OfChest(ChestType type) => type switch
    {
        ChestType.MegaBox => new(Kit.IconPicture("chest-mega"), Strings.Get("Reward", "MegaBox"), Palette.Saffron),
        ChestType.BigBox => new(Kit.IconPicture("chest-big"), Strings.Get("Reward", "BigBox"), Palette.Of(Rarity.Epic)),
        _ => new(Kit.IconPicture("chest-small"), Strings.Get("Reward", "SmallBox"), Palette.Sky),
    };

    public static Color ColorOf(Rarity rarity) =>
        Color.TryParse(Data.rarityColors.ElementAtOrDefault((int)rarity), out var color) ? color : Palette.Cream;

    /// <summary>The picture, on its card if it wants one.</summary>
    public Node View(float size) => (IsFramed, Picture is { Size: var own } ? Math.Max(1, own.X / own.Y) : 1) switch
    {
        (true, _) => Kit.Frame(Tone, new Image(Picture), size),
        (_, > WidestView) => Group(Strip(size * WidestView).FillWidth()).Sized(size * WidestView, size),
        (_, var aspect) => new Image(Picture).Sized(size * aspect, size),
    };

    /// <summary>A banner's picture, with a rim.</summary>
    public Node Strip(float width)
    {
        var (rim, radius) = (Math.Clamp(width / 40, 2, 7), width / 16);
        return Group(Group(new Image(Picture) { Fit = ImageFit.Cover }.Fill()).Fill(1.5f * rim).Clipped(radius - rim))
            .With(new Box(Palette.Cream, radius) { Edge = Palette.Night, EdgeWidth = rim * 0.8f })
            .Sized(width, width / 4 + 3 * rim);
    }

    private static RewardLook OfRandomHero(Rarity rarity) =>
        new(Kit.IconPicture("heroes"), Strings.Get("Reward", $"{rarity}Hero"), Palette.Of(rarity), IsFramed: true);

    private static RewardLook OfTheme(int id) => new(
        VisualDataMenu.Instance.lobbyVisualData.GetLobbyVisualModel(id)?.icon ?? Kit.IconPicture("theme"),
        Data.Instance.SLobbyThemes.GetLobbyThemeData(id)?.Name.Text ?? Strings.Get("Reward", "Theme"),
        Palette.Pistachio);

    private static RewardLook Named(Picture? picture, BaseRewardModel reward, Color color) =>
        new(picture, Strings.Get("Reward", $"{reward.Type}"), color);

    private static (string Icon, Color Color)? IconOf(RewardsType type) => type switch
    {
        RewardsType.Gold => ("gold", Palette.Saffron),
        RewardsType.Gem => ("gem", Palette.Of(Rarity.Epic)),
        RewardsType.RewardToken => ("reward-token", Palette.Turquoise),
        RewardsType.PassToken => ("pass-token", Palette.Sky),
        RewardsType.PassTokenDoubler => ("pass-token-doubler", Palette.Sky),
        RewardsType.CalendarEventResourceA => ("event-tulip", Palette.Pomegranate),
        RewardsType.CalendarEventResourceB => ("event-lantern", Palette.Saffron),
        RewardsType.ChoosablePowerPoint => ("hero-card", Palette.Sky),
        RewardsType.ChoosableItemPowerPointCommon => ("item-card-common", Palette.Of(Rarity.Common)),
        RewardsType.ChoosableItemPowerPointRare => ("item-card-rare", Palette.Of(Rarity.Rare)),
        RewardsType.ChoosableItemPowerPointEpic => ("item-card-epic", Palette.Of(Rarity.Epic)),
        RewardsType.MysteryBox => ("mystery-box", Palette.Turquoise),
        RewardsType.BattlePass => ("battle-pass", Palette.Of(Rarity.Epic)),
        _ => null,
    };
}
