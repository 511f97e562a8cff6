/*
 * Shows the holiday's egg, counts quick taps on it, and opens the holiday's offer once it is
 * broken. CheckHolidayState decides visibility, on enabling and on every HolidayWatch.Changed. A
 * tap enters through Select, which branches on the saved broken flag. That flag outlives the
 * component, while the tap count does not.
 */
using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Shop.Offers;
using static Roriv.Game.Events.Holidays.HolidayData;

namespace Roriv.Game.Events.Holidays;

/// <summary>The egg in the lobby. Enough taps break it for good, and it then leads to the holiday's offer.</summary>
public sealed class HolidayMenuManager : LobbyButton
{
    private const string BrokenKey = "BrokenEggState";

    private readonly Image egg = Kit.Image(Festive.Drawing("egg"), 104);
    private readonly Image brokenEggSprite = Kit.Image(Festive.Drawing("egg-broken"), 116).Named("BrokenEgg");
    private Node spriteRoot = null!, uiRoot = null!;
    private Animator eggSprite = null!;
    private DateTime lastTimeClickOnEgg = Clock.Now;
    private int eggClickCount;

    private static HolidayEggData Egg => Current.holidayEggData;

    private static bool HasOffer => BundleSale.Find(Egg.holidayOfferBundleId) is not null;

    private static bool IsBroken => SaveManager.Load<bool>(BrokenKey);

    public void CheckHolidayState()
    {
        if (!HasData)
            return;

        // Without an offer the egg stays hidden even during the holiday, since a broken egg would
        // lead nowhere.
        spriteRoot.SetActive((Current.IsBeforeItsYear || Current.IsOn) && HasOffer);
        ShowEgg();
    }

    public void Select()
    {
        if (IsBroken)
            BrokenEggSelect();
        else
            EggSelect();
    }

    protected override Node Build()
    {
        egg.Pivoted(new(0.5f, 0.1f)).At(0, -30);
        // EggAnimation ends at 0.7 seconds, before Rest returns to Idle at 1 second.
        eggSprite = new(
            new Clip("Idle").Rotation(egg, (0, 0), (2.6f, 0), (2.75f, 4), (2.9f, -4), (3.05f, 0)).Looped(),
            new Clip("EggAnimation").Rotation(egg, (0, 0), (0.08f, 18), (0.22f, -16), (0.38f, 11), (0.55f, -6), (0.7f, 0))
                .Scale(egg, (0, 1), (0.08f, 1.15f), (0.4f, 1)))
        { Default = "Idle" };
        uiRoot = Group().Fill().Named("Egg").With(new Button(Select));
        spriteRoot = Group(
            Kit.Glow(Palette.Saffron.Base.WithAlpha(0.45f), 220),
            new Image(Festive.Drawing("cushion")).Sized(126, 40).At(0, -44),
            egg, brokenEggSprite.At(0, 16), uiRoot).Fill().With(eggSprite).Hidden();
        return Group(spriteRoot).Sized(130);
    }

    protected override void OnCreated() => this.Listen(HolidayWatch.Changed, () => CheckHolidayState());

    protected override void OnEnabled()
    {
        // A tap switches the button off until Rest, so it is switched on again here in case the
        // egg was hidden in between.
        uiRoot.SetActive(true);
        CallLater(CheckHolidayState, 0.1f);
    }

    private void ShowEgg()
    {
        egg.SetActive(!IsBroken);
        brokenEggSprite.SetActive(IsBroken);
    }

    private void EggSelect()
    {
        Confirm();
        uiRoot.SetActive(false);
        CallLater(Rest, 1);
        // The interval runs from the previous tap, not from the first. With an interval of 2 and a
        // count of 3, taps at 0, 1.5 and 3 seconds break the egg, but a tap at 4 after one at 1.5
        // counts as 1 again.
        eggClickCount = (Clock.Now - lastTimeClickOnEgg).TotalSeconds <= Egg.clickOnEggInterval ? eggClickCount + 1 : 1;
        lastTimeClickOnEgg = Clock.Now;
        if (eggClickCount < Egg.clickOnEggCount)
        {
            eggSprite.Play("EggAnimation");
            return;
        }

        SaveManager.Save(BrokenKey, true);
        ShowEgg();
        // The flag is saved by now, so Select takes the broken branch and the breaking tap itself
        // opens the offer.
        Select();
    }

    private void Rest()
    {
        uiRoot.SetActive(true);
        eggSprite.Play("Idle");
    }

    private static void BrokenEggSelect()
    {
        if (Has(HasOffer) && MayOpen(Stores.SShop, Stores.SPlayerData))
            ConfirmAndOpen(HolidayBundlePopUpController.PageName);
    }
}
