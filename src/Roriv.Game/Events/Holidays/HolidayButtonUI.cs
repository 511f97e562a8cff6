/*
 * Shows the lobby's holiday button, with a countdown before the year begins and a caption
 * afterwards, and a badge with the number of gifts to take. CheckHolidayState decides all of this
 * from the server's date. It runs shortly after the button is enabled, when the countdown ends,
 * and on every HolidayWatch.Changed.
 */
using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Shop.Offers;
using Roriv.Game.Tutorials;
using static Roriv.Game.Events.Holidays.HolidayData;

namespace Roriv.Game.Events.Holidays;

/// <summary>Opens the holiday's gifts and counts those that wait. Before the holiday's year it counts down to it.</summary>
public sealed class HolidayButtonUI : LobbyButton
{
    private readonly TimerManager timer = new(Kit.Text("", 22));
    private readonly Label caption = Kit.Text(Festive.HolidayText("Holiday"), 22).Tinted(Palette.Pistachio.Light);
    private Node root = null!;

    public void CheckHolidayState()
    {
        if (!HasData)
            return;

        var isEarly = Current.IsBeforeItsYear;
        // Between the new year and the holiday's first day, and again after its end, both
        // conditions are false and the button is hidden.
        root.SetActive((isEarly || Current.IsOn) && !TutorialManager.Instance.IsNewcomer);
        caption.SetActive(!isEarly);
        timer.SetActive(isEarly);
        if (isEarly)
            timer.Show(OnLocalClock(Current.NewYear), TimerType.Auto, CheckSoon);
        SetNotification();
    }

    public void Select()
    {
        if (MayOpen(Stores.SShop, Stores.SPlayerData))
            ConfirmAndOpen(HolidayDailyBundleManager.PageName);
    }

    protected override Node Build()
    {
        root = Medallion("HolidayButton", Kit.Image(Festive.Drawing("holiday"), 84), Row(gap: 0, caption, timer), Select,
            Plate(Palette.Pistachio, Box.Round)).Holding(badge.Pin(Anchor.TopRight, 8, -4)).Hidden();
        // The column stays active while root inside it is hidden, so the component itself is not
        // switched off with the button.
        return Column(gap: 0, root);
    }

    protected override void OnCreated() => this.Listen(HolidayWatch.Changed, () => CheckHolidayState());

    protected override void OnEnabled() => CheckSoon();

    private void CheckSoon() => CallLater(CheckHolidayState, 0.1f);

    private void SetNotification()
    {
        // Counts days that have begun and whose bundle is still in the shop: with three days begun
        // and one gift taken, the badge gets 2. Outside the holiday it gets 0.
        var waiting = !Current.IsOn ? 0 : Current.holiday.holidayConfigs
            .Count(day => Current.HasBegun(day) && BundleSale.Find(day.bundleId) is not null);
        badge.ShowCount(waiting);
    }
}
