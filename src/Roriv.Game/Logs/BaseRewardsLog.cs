/*
 * Builds the visual body of one reward, choosing the layout from the reward's runtime type. Most
 * kinds become a Chip, a small tile with an amount, while chests, heroes, skins, items and
 * uncounted mystery box contents get wider rows made by Beside. A mystery box is judged by its
 * first content alone, and one without contents falls through to null. Names and descriptions are
 * looked up by id in Data.Instance while the body is built, so the caches must be filled by then.
 */
using Roriv.Game.Inbox;
using Roriv.Game.Rewards;

namespace Roriv.Game.Logs;

/// <summary>The body of an entry of the reward log. It only shows: nothing here is applied or reported.</summary>
public static class BaseRewardsLog
{
    private const float Height = 112;
    private const float HeroHeight = 200;
    /// <summary>
    /// Applies to the chips that are really drawn, so together with InALine a chest fills two lines
    /// at the most.
    /// </summary>
    private const int limitCountToShow = 10;
    private const int InALine = 5;

    /// <summary>None for a kind that has no body.</summary>
    public static Node? Of(BaseRewardModel reward) => reward switch
    {
        ChestRewardModel chest => Chest(chest.Value),
        MysteryBoxRewardModel { Value.Details: [var content, ..] } =>
            content is CountRewardModel ? Chip(content) : MysteryBox(content),
        HeroRewardModel hero => Hero(reward, hero.Value.HeroId, skinId: null),
        SkinRewardModel skin => Hero(reward, skin.Value.HeroId, skin.Value.SkinId),
        ItemPowerPointRewardModel points => ItemPoints(points),
        GoldRewardModel or GemRewardModel or RewardTokenRewardModel or PassTokenDoublerRewardModel or HeroPowerPointRewardModel
            or SprayRewardModel or EmojiRewardModel or LobbyThemeRewardModel or BattlePassRewardModel => Chip(reward),
        _ => null,
    };

    /// <summary>
    /// Null when RewardLook has no look for the reward, which makes the whole entry disappear if
    /// the chip is its body.
    /// </summary>
    private static Node? Chip(BaseRewardModel reward, float height = Height, float width = 380)
    {
        // The amount scales with the tile: 112 high gives a title of 44.8, and a chest's 84 gives
        // 33.6. A reward without an amount gets a chip without a title.
        var count = EntryLook.AmountOf(reward) is { } amount ? Kit.Title(amount, height * 0.4f) : null;
        return RewardLook.Of(reward) is { } look ? EntryLook.Chip(look, count, height, width) : null;
    }

    /// <summary>
    /// Parts may be null, so callers can pass a picture or text that wasn't found without testing
    /// it first.
    /// </summary>
    private static Node Beside(params IEnumerable<IElement?> parts) => Row(gap: 24, parts).Justified(Align.Start).FillWidth();

    private static Label Description(Phrase text) =>
        Kit.Paragraph(text, 28).Tinted(Palette.Lilac).AlignedTo(TextAlign.Start).FillWidth();

    private static Node Chest(ChestValueModel chest)
    {
        // Contents without a look drop out before the limit counts, so they take no place. Of 13
        // contents with 2 lacking a look, 10 of the remaining 11 are shown, in two lines of five.
        var contents = RewardData.SortChestRewards(chest.Details)
            .Select(content => Chip(content, height: 84, width: 256)?.Named("Content")).OfType<Node>().Take(limitCountToShow);
        return Beside(
            new Rig(Props.Chest(chest.ChestType)).Sized(176).Set(rig => rig.Play("fixed")),
            Column(gap: 8, contents.Chunk(InALine).Select(line => Row(gap: 8, line))).Aligned(Align.Start));
    }

    /// <summary>
    /// Avatars and banners are described by a text for their type, other contents by the name of
    /// their look.
    /// </summary>
    private static Node MysteryBox(BaseRewardModel content) => Beside(
        RewardLook.Of(content)?.View(Height),
        Description(content is AvatarRewardModel or BannerRewardModel
            ? Strings.Entry("LogDescription", $"{content.Type} Description")
            : RewardLook.Of(content)?.Name));

    private static Node Hero(BaseRewardModel reward, int heroId, int? skinId)
    {
        // An id that the catalogue lacks gives a blank Hero, so the lines below needn't test for
        // null.
        var hero = Data.Instance.SCaches.FindHero(heroId) ?? new();
        // A null skinId equals no skin's id, so a plain hero reward leaves skin null and falls
        // back to the hero's own role and description.
        var skin = hero.skins.Find(other => other.skinId == skinId);
        var kind = skinId is null ? Strings.Entry("HeroRoles", $"{hero.role}") : skin?.name.Text;
        return Beside(
            Group(Kit.Glow(Palette.Sky.Light.WithAlpha(0.6f), 260), HeroFigure.Of(reward, HeroHeight)).Sized(HeroHeight),
            Column(gap: 6,
                    Row(gap: 20, Kit.Title(hero.name.Text, 44).Tinted(Palette.Saffron.Light), Kit.Pill(44, Kit.Text(kind, 24))),
                    Description((skin?.description ?? hero.description).Text))
                .Aligned(Align.Start).FillWidth());
    }

    /// <summary>The body stays bare for an item that the player doesn't have.</summary>
    private static Node ItemPoints(ItemPowerPointRewardModel points)
    {
        var (heroId, itemKey, _) = points.Value;
        // Comparing with true covers both cases at once: the hero isn't owned, or he is owned
        // without this item.
        if (OwnedHeroes.Find(heroId)?.Items.ContainsKey(itemKey) != true)
            return Beside(Kit.Icon("item-card-common", Height));
        var item = Data.Instance.SCaches.FindHero(heroId)?.items.GetValueOrDefault(itemKey);
        return Beside(Chip(points), RewardLook.OfHero(heroId).View(Height * 0.8f), Description(item?.Description.Text));
    }
}
