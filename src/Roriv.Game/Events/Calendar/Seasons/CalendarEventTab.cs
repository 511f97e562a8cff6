/*
 * Holds the sections of a season's scroll: a general tab that wraps a ready-made view, and the
 * skin's tab, which builds its own stage. Initialize is called when the season's content is set up
 * and starts the fade; the skin's tab also plays the hero's intro then. The skin's prices and
 * purchase are left to a CalendatEventSkinsItem attached to the same node.
 */
using Roriv.Game.Progression.Roads;
using Roriv.Game.Shop.Offers.Cards;
using static Roriv.Game.Events.Festive;

namespace Roriv.Game.Events.Calendar.Seasons;

/// <summary>One section of a season's scroll. It fades in when the content is set up.</summary>
public class CalendarEventTab(Node view) : Component
{
    public virtual void Initialize() => Node.Faded(0).FadeTo(1, 0.3f);

    protected override Node Build() => view;
}

/// <summary>The season's skin on its stage, over its two prices.</summary>
public sealed class CalendarEventSkinTab(EventSeason season) : CalendarEventTab(Group())
{
    private const string IntroAnimationName = "menu_select", IdleAnimationName = "menu_idle";

    private SpineAnimationPlayer? skeletonGraphic;

    public override void Initialize()
    {
        base.Initialize();
        // Does nothing when no rig was found for the hero.
        skeletonGraphic?.PlayOneShot(IntroAnimationName);
    }

    protected override Node Build()
    {
        var (heroId, skinId) = season.Skin;
        // The name is looked up when the phrase is evaluated, not when the tab is built. A hero or
        // skin missing from the caches gives an empty name.
        var name = new Phrase(() =>
            Data.Instance.SCaches.FindHero(heroId)?.skins.Find(skin => skin.skinId == skinId)?.name.Text ?? "");
        var item = new CalendatEventSkinsItem(season.ButtonId("skin"), priceHeight: 72);
        skeletonGraphic = RoadParts.IdleHero(heroId, skinId, 470) is { } rig ? new(rig, IdleAnimationName) : null;
        // The base returns the empty group passed to its constructor, and the stage, hero and
        // price panel are put into it here.
        return base.Build().Sized(600, 900).Named("Good skin").With(item).Holding(
            new Image(Drawing($"stage-{season.Name}")).Sized(620, 630).Pin(Anchor.Bottom, 0, 272),
            BundleLook.Stand(400).At(0, -140),
            skeletonGraphic?.At(0, 72),
            Row(gap: 14, item.priceLabel.Wide(200).Named("Price1"), item.or, item.priceLabel2!.Wide(200).Named("Price2"),
                    item.purchasedLabel.Wide(400))
                .Padded(0, 34, 0, 0).Sized(520, 156).Pin(Anchor.Bottom, 0, Kit.Margin).With(Ground(Palette.Saffron))
                .Holding(Kit.Ribbon(name, season.Tone, height: 64).Pin(Anchor.Top, 0, -32)));
    }
}
