/*
 * Picks the buttons that fit the selected hero and skin and fades them in. ShowButtons empties the
 * row, and ChooseButtons goes from the strongest reason to the weakest: a hero not yet released, a
 * selection ready for use, a skin still to be had, a hero for sale. ResetButtons is the
 * counterpart that fades the row out. Both work on the same node, so each stops the other's tween
 * before starting its own.
 */
using Roriv.Game.Events.Calendar;
using Roriv.Game.Heroes.Purchases;
using Roriv.Game.Shop;

namespace Roriv.Game.Heroes.Detail;

// The buttons under the hero, chosen by what the player owns.
public sealed partial class CharacterDetailPageController
{
    private const float enableTime = 0.3f;
    private const float ButtonHeight = 100;

    /// <summary>Fades the buttons away until the next selection.</summary>
    public void ResetButtons(float fadeTime)
    {
        // Clicks stop at once, since the fading buttons stay in place until ShowButtons destroys
        // them.
        buttons.IgnoresPointer = true;
        buttons.KillTweens();
        buttons.FadeTo(0, fadeTime);
    }

    private static Phrase Text(string key) => Strings.Entry("Heroes", key);

    /// <summary>
    /// The action runs before the click sound, also for buttons that only show a warning.
    /// </summary>
    private static KitButton Action(Tone tone, Action action, params IElement[] content) => Kit.Button(tone, () =>
    {
        action();
        AudioManager.Sfx("SFX_Correct_Button");
    }, ButtonHeight, content);

    private static Action Warn(string key) => () => Utility.Instance.SetWarningDescription("UI", key);

    private static Action Open(string page, object data) => () => PageManager.Instance.ShowPageByName(page, saveLast: true, data);

    private void ShowButtons()
    {
        buttons.DestroyChildren();
        buttons.KillTweens();
        // Takes back what ResetButtons set; without this the new buttons would ignore clicks.
        buttons.IgnoresPointer = false;
        buttons.Holding(ChooseButtons()).Faded(0).FadeTo(1, enableTime);
    }

    private IEnumerable<IElement?> ChooseButtons()
    {
        if (heroData.IsComingSoon)
            return [Countdown(heroData.releaseTime, "Coming Soon Hero Message")];
        // Skin 0 needs only the hero, any other skin must be unlocked too. An unlocked hero with a
        // locked skin 3 goes on to SkinButton.
        if (isUnlocked && (selectedSkinId == 0 || skinUnlocked))
        {
            return
            [
                comeFromProfile ? null : Kit.PlainButton(Text("Try"), Try, ButtonHeight).Wide(240).Named("Try"),
                Kit.PrimaryButton(Text("Select"), SelectButton, ButtonHeight).Wide(340).Named("Select"),
            ];
        }

        if (selectedSkinId != 0)
            return [SkinButton()];
        // A locked hero in any state but None gets an empty row.
        return heroData.Source.heroState == LockedHeroState.None ? [new BuyHeroController(heroData, pageName, ButtonHeight)] : [];
    }

    /// <summary>
    /// The first source that fits decides: battle pass, running event, season, release date, then
    /// purchase. A skin that is both in the pass and on sale in an event therefore leads to the
    /// pass.
    /// </summary>
    private IElement? SkinButton()
    {
        bool IsThisSkin(BaseRewardModel? reward) =>
            reward is SkinRewardModel skin && skin.Value == new SkinValueModel(selectedHeroId, selectedSkinId);

        if (HeroFacts.PassRewards.Exists(IsThisSkin))
        {
            var passTab = new OpenShopData { fixOnTargetState = true, fixOnTargetType = "BattlePass" };
            return Action(Palette.Turquoise, Open(ShopManager.PageName, passTab),
                Kit.Icon("battle-pass", 68), Kit.Title(Text("InPass"), 36))
                .Named("InPass");
        }

        // From here a skin already unlocked skips the event and the season, as it need not be
        // obtained again.
        if (!skinUnlocked && Data.Instance.CalendarEventData is { HasActiveEvent: true, EventData: { } running }
            && running.ShopItems.Exists(item => IsThisSkin(item.reward)))
        {
            var picture = new ImageDownloader(Kit.Icon("calendar", 68));
            return Action(Palette.Turquoise, Open(CalenderEventsManager.PageName, RewardsType.Skin),
                picture, Kit.Title(Text("InEvent"), 36))
                .Set(_ => picture.Download(running.ButtonImageUrl)).Named("InEvent");
        }

        if (!skinUnlocked && Events.Calendar.Seasons.EventSeason.Sells(selectedHeroId, selectedSkinId))
        {
            return Action(Palette.Iris, () => Utility.Instance.SetWarningDescription("CalendarEvent", "SoldInItsEvent"),
                Kit.Icon("calendar", 60), Kit.Title(Events.Festive.EventText("EventOnly"), 34)).Named("EventOnly");
        }

        // Only a skin whose date still lies ahead matches, so the countdown gives way to the
        // purchase once the date has passed.
        if (heroData.skins.Find(skin => skin.skinId == selectedSkinId && Clock.Now < skin.availableDate) is { } announced)
            return Countdown(announced.availableDate, "Coming Soon Skin Message");
        if (OwnedHeroes.Find(selectedHeroId) is not null)
            return skinUnlocked ? null : new SkinBuyButton(selectedHeroId, selectedSkinId, ButtonHeight);
        // Reached only without the hero; the check mark tells that the skin itself is already
        // unlocked.
        return Action(Palette.Iris, Warn("This Skin is available after get Original Hero"),
            Kit.Icon(skinUnlocked ? "check" : "lock", 60), Kit.Title(Text("HeroFirst"), 34)).Named("HeroFirst");
    }

    private KitButton Countdown(DateTime end, string messageKey)
    {
        var timer = new TimerManager(Kit.Title("", 40));
        // Starts a frame later, when ShowButtons has put the button into the row. At the end the
        // selection is made again, with the hero and skin selected at that time.
        After(Wait.NextFrame, () => timer.Show(end, TimerType.Auto, () => SetHeroSelect(selectedHeroId, selectedSkinId)));
        return Action(Palette.Iris, Warn(messageKey), Kit.Icon("clock", 60), timer).Named("ComingSoon");
    }
}
