/*
 * Compares the level that each owned hero and item could reach with those saved at the last check,
 * and shows an icon for each that has changed and can be levelled up. CheckNewUpgradeNotification
 * fills the queue and calls ShowNext, which takes one entry, sets its icon and plays a clip. That
 * clip calls ShowNext again at its end, until the queue is empty and the bubble closes. The node
 * must be built before a check, since Build creates the animator.
 */
namespace Roriv.Game.Lobby.Buttons;

/// <summary>
/// A bubble at the hero button that shows, one after another, the heroes and items that have just become upgradable.
/// </summary>
public sealed class FighterButtonNewUpgradeNotificationController : Component
{
    private const string SavedKey = "SavedUpgradeNotificationData";
    private const float SecondsPerIcon = 1.6f;

    private readonly Queue<SavedUpgradeNotificationModel> notifData = new();
    private readonly Image upgradeIcon = Kit.Image(null, 60);
    private Animator myAnimator = null!;

    /// <summary>The first check only takes note of how things stand.</summary>
    public void CheckNewUpgradeNotification()
    {
        var current = OwnedHeroes.All.SelectMany(ReachableLevels).ToList();
        var saved = SaveManager.Load<List<SavedUpgradeNotificationModel>>(SavedKey) ?? current;
        // An entry counts as changed when no saved one matches it in both identity and level: a
        // reachable 4 against a saved 3, or an item that was not saved before.
        var changed = current.FindAll(now => !saved.Exists(old => IsSame(old, now) && old.level == now.level));
        // The old entries of the changed ones are dropped before the new are added, so none is
        // kept twice. Changed entries that can't be levelled up are saved as well, though they are
        // not shown.
        SaveManager.Save(SavedKey, saved.Where(old => !changed.Exists(now => IsSame(old, now))).Concat(changed).ToList());

        notifData.Clear();
        changed.FindAll(entry => entry.canLevelUp).ForEach(notifData.Enqueue);
        ShowNext("FighternewUpgradeOpen", whenNone: "Idle");
    }

    protected override Node Build()
    {
        var arrow = Kit.Icon("upgrade", 40).Pin(Anchor.TopRight, -14, -10);
        var bubble = new Box(Palette.Cream, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 }.Sized(80)
            .Holding(upgradeIcon, arrow).Hidden();
        myAnimator = new(
            new Clip("Idle"),
            Showing("FighternewUpgradeOpen").Scale(bubble, (0, 0), (0.3f, 1, Ease.OutBack)),
            Showing("FighterNewUpgradeChagneIcon").Scale(upgradeIcon, (0, 0.3f), (0.25f, 1, Ease.OutBack)),
            new Clip("FighternewUpgradeClose").Active(bubble, (0, true)).Scale(bubble, (0, 1), (0.2f, 0, Ease.InBack))
                .Then("Idle"))
        {
            Default = "Idle",
        };
        return Group(bubble).With(myAnimator);

        // The arrow fades in over the first 0.1 seconds and out from 1.5 to 1.6, when the next
        // entry is taken.
        Clip Showing(string name) => new Clip(name).Active(bubble, (0, true))
            .Alpha(arrow, (0, 0), (0.1f, 1), (SecondsPerIcon - 0.1f, 1), (SecondsPerIcon, 0))
            .At(SecondsPerIcon, () => ShowNext("FighterNewUpgradeChagneIcon", whenNone: "FighternewUpgradeClose"));
    }

    private static bool IsSame(SavedUpgradeNotificationModel a, SavedUpgradeNotificationModel b) =>
        (a.heroId, a.itemKey) == (b.heroId, b.itemKey);

    private static IEnumerable<SavedUpgradeNotificationModel> ReachableLevels(PlayerHero hero)
    {
        yield return Reachable(hero.heroid, "", Rarity.Common, hero.level, hero.cards);
        foreach (var (key, item) in hero.Items)
        {
            // An item that the cache doesn't know is skipped, since its rarity is needed to pick
            // the level table.
            if (Data.Instance.SCaches.FindHero(hero.heroid)?.items.GetValueOrDefault(key) is { } known)
                yield return Reachable(hero.heroid, key, known.Rarity, item.Level, item.Cards);
        }
    }

    /// <summary>The level that all the cards ever won for it would buy.</summary>
    private static SavedUpgradeNotificationModel Reachable(int heroId, string itemKey, Rarity rarity, int level, int cards)
    {
        var table = OwnedHeroes.LevelsOf(rarity);
        // With rows that use 0, 2 and 6 cards for levels 1, 2 and 3, a level 2 with 5 cards in
        // hand gives 2 + 5 = 7, which reaches level 3. FindLast needs the rows in rising order.
        var allCards = table.Find(row => row.level == level).cardUsed + cards;
        return new()
        {
            heroId = heroId,
            itemKey = itemKey,
            level = table.FindLast(row => row.cardUsed <= allCards).level,
            canLevelUp = OwnedHeroes.CanLevelUp(rarity, level, cards),
        };
    }

    private void ShowNext(string clip, string whenNone)
    {
        if (!notifData.TryDequeue(out var entry))
        {
            // A check that finds nothing goes to the resting clip, while a showing clip that finds
            // nothing more closes the open bubble.
            myAnimator.Play(whenNone);
            return;
        }

        var visuals = VisualDataMenu.Instance;
        upgradeIcon.Picture = entry.itemKey == ""
            ? visuals.HeroesData.GetHeroIcon(entry.heroId)
            : visuals.HeroItemsData.GetItemIcon(entry.heroId, Utility.Instance.GetItemId(entry.itemKey), ItemPlace.InMenu);
        myAnimator.Play(clip);
    }
}
