/*
 * Builds an overlay with the bought ticket, its title and sparkles, and plays them as a single
 * clip that starts by itself.
 */
namespace Roriv.Game.Progression.Pass;

/// <summary>The pass that was just bought: premium drops in and bounces, premium plus whirls up under a second burst.</summary>
public sealed class PassUnlockShow(SubscriptionType bought) : Component
{
    protected override Node Build()
    {
        var isPlus = bought == SubscriptionType.PremiumPlus;
        var tone = isPlus ? Palette.Of(Rarity.Epic) : Palette.Saffron;
        var ticket = new Image(Picture.Load(isPlus ? "progress/pass-plus" : "progress/pass-premium")).Sized(600, 388).At(0, 90);
        var halo = Sparkle.Halo(tone).At(0, 70);
        // Does not start by itself; the clip sets it off at 0.4 seconds, and for premium plus
        // again at 0.8.
        var burst = Sparkle.Burst(tone, count: 60, atOnce: false);
        var title = Column(gap: 24,
            Kit.Ribbon(Strings.Entry("BattlePass", isPlus ? "PremiumPlusPass" : "PremiumPass"), tone, height: 124),
            Kit.Title(Strings.Entry("BattlePass", "Unlocked"), 56)).At(0, -230);
        var view = Group(new Box(Palette.Veil).Fill(-600), halo, ticket, title, burst).Fill().Blocking().Named("PassUnlockShow");

        // The view has faded out after 1.9 seconds but is not removed by the clip; OpenLocks
        // destroys it.
        var clip = new Clip("Unlock")
            .Alpha(view, (0, 0), (0.15f, 1), (1.6f, 1), (1.9f, 0))
            .Scale(halo, (0.3f, 0), (0.7f, 1, Ease.OutCubic))
            .Scale(title, (0.4f, 0), (0.7f, 1, Ease.OutBack))
            .At(0, () => AudioManager.Sfx("SFX_UnlockHero"))
            .At(0.4f, burst.Play);
        // Both entrances end tilted by 6 degrees. Premium plus turns there from -540, about one
        // and a half turns, and premium falls from 900 to 90, the height at which the ticket was
        // placed.
        if (isPlus)
            clip.Scale(ticket, (0, 0), (0.6f, 1, Ease.OutBack)).Rotation(ticket, (0, -540), (0.6f, 6, Ease.OutCubic))
                .At(0.8f, burst.Play);
        else
            clip.Y(ticket, (0, 900), (0.7f, 90, Ease.OutBounce)).Rotation(ticket, (0, -20), (0.7f, 6, Ease.OutBack));
        return view.With(new Animator(clip) { Default = "Unlock" });
    }
}
