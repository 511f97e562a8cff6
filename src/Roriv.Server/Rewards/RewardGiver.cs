/*
 * Turns a reward on offer into changes to the player and returns what those changes were. The Give
 * with a choice first makes chosen cards into cards for a certain hero or item, then hands over to
 * the other Give. That one opens containers, calling itself for their contents, and lets Add
 * change the player. When Add reports no use for a reward, Replacement names a substitute, which
 * goes through Give again. This ends because gold is always accepted.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Chests;
using Roriv.Server.Profiles;

namespace Roriv.Server.Rewards;

/// <summary>
/// Adds rewards to a player. It gives back what he really got, which the client then adds to its own copy: a chest comes back
/// opened, a choice as the chosen cards, and what he has no use for as gold.
/// </summary>
internal sealed class RewardGiver(Content content, ChestFiller chests, Random random)
{
    private const int GoldPerSpareCard = 2;
    private const int GoldForSpareCosmetic = 100;
    /// <summary>
    /// These cards go to the hero already owned. If he needs none, they are replaced in turn by 30
    /// * 2 = 60 gold.
    /// </summary>
    private const int CardsForSpareHero = 30;

    /// <returns>Null when the reward needs a choice and this one isn't allowed.</returns>
    public Reward? Give(Player player, Reward reward, Choice choice) => reward.Type switch
    {
        RewardType.ChoosablePowerPoint => GiveChosenCards(player, reward, choice),
        RewardType.ChoosableItemPowerPointCommon => GiveChosenItemCards(player, reward, choice, rarity: 0),
        RewardType.ChoosableItemPowerPointRare => GiveChosenItemCards(player, reward, choice, rarity: 1),
        RewardType.ChoosableItemPowerPointEpic => GiveChosenItemCards(player, reward, choice, rarity: 2),
        _ => Give(player, reward),
    };

    /// <summary>
    /// Contents are given one by one, so each sees what the earlier ones changed: of two equal
    /// emojis in one chest, the second becomes gold. Choosable cards that arrive here without a
    /// choice match no case of Add and become gold too. A chest without Details must have a
    /// ChestType, and a random hero must have a rarity.
    /// </summary>
    public Reward Give(Player player, Reward reward) => reward.Type switch
    {
        RewardType.Chest => reward with
        {
            Details = [.. (reward.Details ?? chests.Fill(player, reward.ChestType!.Value))
                .Select(inside => Give(player, inside))],
        },
        RewardType.MysteryBox => reward with { Details = [Give(player, DrawMystery(player))] },
        RewardType.RandomHero =>
            Give(player, new Reward(RewardType.Hero) { HeroId = DrawHero(player, reward.HeroRarity!.Value) }),
        _ => Add(player, reward) ? reward : Give(player, Replacement(reward)),
    };

    /// <summary>False for all that can be had more than once.</summary>
    public static bool Owns(Player player, Reward reward) => reward switch
    {
        { Type: RewardType.Hero, HeroId: { } hero } => player.Heroes.ContainsKey(hero),
        { Type: RewardType.Skin, HeroId: { } hero, SkinId: { } skin } =>
            player.Skins.GetValueOrDefault(hero)?.Contains(skin) == true,
        { Id: { } id } => CollectionOf(player.Profile, reward.Type)?.Owned.Contains(id) == true,
        _ => false,
    };

    /// <returns>False when the player has no use for it.</returns>
    private bool Add(Player player, Reward reward)
    {
        // A missing count adds nothing, yet a currency still counts as given.
        int count = reward.Count ?? 0;
        int heroId = reward.HeroId ?? 0;
        switch (reward.Type)
        {
            case RewardType.Gold:
                player.Gold += count;
                return true;
            case RewardType.Gem:
                player.Gems += count;
                return true;
            case RewardType.RewardToken:
                player.RewardTokens += count;
                return true;
            case RewardType.PassTokenDoubler:
                player.TokenMeter.Doubler += count;
                return true;
            case RewardType.CalendarEventResourceA:
                player.Calendar.ResourceA += count;
                return true;
            case RewardType.CalendarEventResourceB:
                player.Calendar.ResourceB += count;
                return true;
            case RewardType.Event:
                player.Unlocked.Add(reward.Feature!.Value);
                return true;
            // When this condition or the one for item cards fails, the switch falls to the default
            // case. Cards have no collection there, so Add returns false and Give pays gold
            // instead.
            case RewardType.HeroPowerPoint when player.Heroes.GetValueOrDefault(heroId)?.NeedsCards(content.HeroLevels) == true:
                player.Heroes[heroId].Cards += count;
                return true;
            case RewardType.ItemPowerPoint when content.ItemsNeedingCards(player).Contains(new Choice(heroId, reward.ItemId!)):
                player.Heroes[heroId].Items[reward.ItemId!].Cards += count;
                return true;
            case RewardType.Hero:
                // Leaves a hero already owned as he is, with his cards, and returns false so that
                // Replacement steps in.
                return player.Heroes.TryAdd(heroId, new());
            case RewardType.Skin:
                return player.AddSkin(heroId, reward.SkinId!.Value);
            default:
                // For a type without a collection the whole chain is null, Id is not read, and the
                // result is false.
                return CollectionOf(player.Profile, reward.Type)?.Owned.Add(reward.Id!.Value) == true;
        }
    }

    private static Collection? CollectionOf(Profile profile, RewardType type) => type switch
    {
        RewardType.Emoji => profile.Emojis,
        RewardType.Spray => profile.Sprays,
        RewardType.Avatar => profile.Avatars,
        RewardType.Banner => profile.Banners,
        RewardType.LobbyTheme => profile.LobbyThemes,
        _ => null,
    };

    /// <summary>
    /// The product is taken before the ??, so 15 spare cards give 30 gold, while a cosmetic without
    /// a Count gives the flat 100. A spare hero keeps his HeroId, which tells whose cards they
    /// become.
    /// </summary>
    private static Reward Replacement(Reward spare) => spare.Type == RewardType.Hero
        ? spare with { Type = RewardType.HeroPowerPoint, Count = CardsForSpareHero }
        : Reward.Gold(spare.Count * GoldPerSpareCard ?? GoldForSpareCosmetic);

    /// <summary>
    /// Only ownership decides whether the choice is allowed. Cards for an owned hero who needs none
    /// are turned into gold by Give.
    /// </summary>
    private Reward? GiveChosenCards(Player player, Reward reward, Choice choice) => player.Heroes.ContainsKey(choice.HeroId)
        ? Give(player, reward with { Type = RewardType.HeroPowerPoint, HeroId = choice.HeroId })
        : null;

    private Reward? GiveChosenItemCards(Player player, Reward reward, Choice choice, int rarity)
    {
        var allowed = content.ItemsNeedingCards(player, rarity).ToList();

        // With nothing to choose from, the client claims for an item picked blindly.
        if (allowed.Count == 0)
            return Give(player, Replacement(reward));

        // Hero and item must both match an entry of this rarity that still needs cards. On null
        // nothing has been given, and Claims.Settle answers with a refusal.
        return allowed.Contains(choice)
            ? Give(player, reward with { Type = RewardType.ItemPowerPoint, HeroId = choice.HeroId, ItemId = choice.ItemKey })
            : null;
    }

    private Reward DrawMystery(Player player)
    {
        // Each kind among the candidates must have a collection and each candidate an Id, or this
        // throws. Leaving out what is owned means that the cosmetic drawn is new to the player and
        // isn't swapped for gold.
        var unowned = content.MysteryBox.Candidates
            .Where(cosmetic => !CollectionOf(player.Profile, cosmetic.Type)!.Owned.Contains(cosmetic.Id!.Value))
            .ToList();
        return unowned.Count > 0 ? random.Pick(unowned) : Reward.Gold(content.MysteryBox.Gold);
    }

    /// <summary>A hero of this rarity: a new one, if any is left.</summary>
    private int DrawHero(Player player, int rarity) =>
        random.Shuffled(content.HeroesToDraw(player, rarity)).MinBy(player.Heroes.ContainsKey);
}
