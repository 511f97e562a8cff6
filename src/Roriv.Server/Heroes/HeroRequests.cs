/*
 * Answers the client's requests to choose a hero and to level up heroes or their items, once
 * Register has tied them to the router. Both upgrades look up what is to grow and leave the rest
 * to Upgrade, which checks the level, takes the payment and raises the level. The caller's
 * describe function builds the answer afterwards, so it reports the new state.
 */
using Roriv.Server.Catalogues;
using Roriv.Server.Requests;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Heroes;

/// <summary>Choosing a hero, and levelling up heroes and their items.</summary>
internal sealed class HeroRequests(Content content)
{
    /// <summary>Whether something keeps the asker from choosing a hero that he owns.</summary>
    public Func<Request, int, bool> IsBarred { get; set; } = (_, _) => false;

    public void Register(Router router)
    {
        router.ForPlayer("ChangeHero", ChangeHero);
        router.ForPlayer("UpgradeHero", UpgradeHero);
        router.ForPlayer("UpgradeHeroItem", UpgradeItem);
    }

    /// <summary>The answer has no status: it names the choice in force, which is the old one after a refusal.</summary>
    private object ChangeHero(Request request)
    {
        var player = request.Player;
        int heroId = request.Payload.Int("HeroId");
        int skinId = request.Payload.Int("SkinId");
        // Ownership is tested first, so IsBarred is asked only about looks that the player owns.
        if (player.OwnsLook(heroId, skinId) && !IsBarred(request, heroId))
        {
            player.SelectedHero = heroId;
            player.Heroes[heroId].SelectedSkin = skinId;
            // Going back to the first hero doesn't count as having tried a change.
            if (heroId != content.Accounts.FirstHero)
                player.Tutorials.Finish(TutorialTask.ChangeHero);
        }

        return new { SelectedHeroId = player.SelectedHero, SelectedSkinId = player.Heroes[player.SelectedHero].SelectedSkin };
    }

    private object UpgradeHero(Request request)
    {
        int heroId = request.Payload.Int("HeroId");
        if (!request.Player.Heroes.TryGetValue(heroId, out var hero))
            return Refusal.Invalid;

        return Upgrade(request, hero, content.HeroLevels, status =>
        {
            // This runs after the level has risen, so a hero who reaches 4 has item "4" in this
            // same answer. Repeating it adds nothing twice.
            hero.AddDueItems();
            return new { Status = status, HeroId = heroId, hero.Cards, HeroLevel = hero.Level, hero.Items };
        });
    }

    private object UpgradeItem(Request request)
    {
        int heroId = request.Payload.Int("HeroId");
        string key = request.Payload.Text("ItemId");
        if (!request.Player.Heroes.TryGetValue(heroId, out var hero) || !hero.Items.TryGetValue(key, out var item))
            return Refusal.Invalid;

        return Upgrade(request, item, content.ItemLevels(heroId, key),
            status => new { Status = status, HeroId = heroId, ItemId = key, ItemLevel = item.Level, hero.Items });
    }

    /// <summary>
    /// The client names the level it wants, not just "one more", so a repeated request can't charge
    /// twice.
    /// </summary>
    private object Upgrade(Request request, Upgradable subject, LevelRow[] table, Func<string, object> describe)
    {
        var player = request.Player;
        int level = request.Payload.Int("Level");
        bool useGems = request.Payload.Flag("UseGem");
        if (level == subject.Level)
            return Answer.WithTotals(player, describe(Answer.Already));
        // Only the next level is allowed, and the table's length is the top one. From level 1 the
        // target is 2, whose cost is in row 1.
        if (level != subject.Level + 1 || level > table.Length)
            return Refusal.Invalid;

        var cost = table[level - 1];
        // With 300 gold and a cost of 500 the shortfall is 200. Gems pay for those, and the 300
        // are taken below, which leaves 0 and never less.
        int shortfall = Math.Max(0, cost.GoldRequired - player.Gold);
        if (subject.Cards < cost.CardRequired || (shortfall > 0 && !useGems))
            return Refusal.NotEnough;
        // Spending gems is the last step that can refuse, so no refusal leaves cards or gold
        // already taken.
        if (!player.SpendGems(content.Prices.GemsForGold(shortfall)))
            return Refusal.NotEnough;

        player.Gold -= cost.GoldRequired - shortfall;
        subject.Cards -= cost.CardRequired;
        subject.Level = level;
        var heroes = player.Heroes.Values;
        // The raised hero and the raised item needn't belong together: one hero at level 2 and
        // another's item at level 2 are enough.
        if (heroes.Any(hero => hero.Level > 1) && heroes.Any(hero => hero.Items.Values.Any(item => item.Level > 1)))
            player.Tutorials.Finish(TutorialTask.HeroLevelup);
        return Answer.WithTotals(player, describe(Answer.Ok));
    }
}
