/*
 * Plays an item's upgrade on an overlay of its own and leaves the timing to a StagedShow.
 * ShowUpgradeItemAnimation refills the scenery, activates the overlay and announces the start; the
 * stages then change the level text and count the rows up. The finish hides the overlay and sends
 * the end events, on which UpgradeItemManager takes the screen back.
 */
using Roriv.Game.Rewards;

namespace Roriv.Game.Heroes.Upgrades;

/// <summary>The show of an item's new level: it shakes, bursts, and its properties count up.</summary>
public sealed class UpgradeItemAnimationManager : Component
{
    private readonly StagedShow show = new();
    private readonly Node scenery = Group().Fill();

    public void ShowUpgradeItemAnimation(UpgradeHeroItemModel data)
    {
        var item = Data.Instance.SCaches.FindHero(data.HeroId)?.items.GetValueOrDefault(data.ItemId) ?? new();
        var look = RewardLook.OfItem(data.HeroId, data.ItemId);
        var picture = look.View(300);
        var burst = Sparkle.Burst(look.Color, 70, atOnce: false);
        // The answer carries the new level, so the show begins one below it: for level 5 it reads
        // 4 until the first stage acts.
        var levelText = Kit.Title(LevelText(data.ItemLevel - 1), 56).Named("ItemLevel");
        var rows = item.Properties.Where(property => property is { type: not ItemPropertyType.None, canLevelUp: true })
            .Select(property => new HeroUpgradeItemPropertyPrefab(
                item.Rarity, data.ItemLevel - 1, property, hasLevelUp: true, height: 80)).ToList();

        scenery.DestroyChildren();
        scenery.Holding(Column(gap: 20,
        [
            Group(Sparkle.Halo(look.Color, 1100), picture, burst).Sized(330),
            Kit.Title(look.Name, 52),
            Kit.Ribbon(levelText, Palette.Saffron, height: 108),
            Space(12),
            .. rows,
        ]).Wide(720).At(0, -20));
        // Must come before Play, because a StagedShow whose node is not active in the tree jumps
        // straight to its end.
        Node.SetActive(true);
        AudioManager.Instance.Play(AudioType.Music, "SUB_UpgradeHeroItem");
        EventManager.Instance.SendGlobalEvent("PlayUpgradeItemAnimation");
        picture.PunchPosition(new(14, 0), 1, vibrato: 30);
        // The count of 0.5 seconds and the fade of 0.2 fit into the second stage's hold of 1.1.
        show.Play(() => EndOfAnimation(data.HeroId),
            new(1, SetLevelText, Hold: 0.7f),
            new(0, skips => rows.ForEach(row => row.IncreasePlusTextToCountText(skips)), Hold: 1.1f),
            new(0, _ => { }, Hold: 0.5f, CanSkip: false));

        // A skip can run this a second time, so it only sets the final text, stops the shake and
        // returns before the effects.
        void SetLevelText(bool skips)
        {
            levelText.Phrase = LevelText(data.ItemLevel);
            picture.RewindTweens();
            if (skips)
                return;
            burst.Play();
            Sparkle.Flash(scenery);
            picture.PunchScale(0.35f, 0.5f, vibrato: 6);
        }
    }

    protected override Node Build() => Group(
        new Box(Palette.Night.WithAlpha(0.94f)).Fill().Blocking(),
        scenery,
        StagedShow.SkipButton(show.Skip)).With(show).Fill().Hidden();

    private static Phrase LevelText(int level) => Strings.Entry("UI", "ItemLevel").With("{count}", level);

    private void EndOfAnimation(int heroId)
    {
        // This disables the show too, but its finish was cleared before the call, so nothing runs
        // twice.
        Node.SetActive(false);
        EventManager.Instance.SendGlobalEvent("UpgradeHeroItemFinished", heroId);
        EventManager.Instance.SendGlobalEvent("EndOfUpgradeItemAnimation");
    }
}
