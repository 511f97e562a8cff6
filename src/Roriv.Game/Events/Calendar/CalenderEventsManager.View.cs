/*
 * Builds the event page's visible part and fills it from the running event. Initialize makes the
 * View once, when the page is first opened, and rewrites its fields each time it is called. Until
 * then view is null, so methods that a download can reach, such as ShowWaiting, must bear that.
 * The season's content has a node of its own that outlives any one season. Inside the View, an
 * update of the counters also refreshes the box panel and passes the news on to the shop's items.
 */
using static Roriv.Game.Events.Calendar.RunningEvent;
using static Roriv.Game.Events.Festive;

namespace Roriv.Game.Events.Calendar;

public sealed partial class CalenderEventsManager
{
    /// <summary>Where the box's panel ends and the season's scroll begins.</summary>
    internal const float PanelEdge = Kit.Margin + PanelWidth;

    private const float PanelWidth = 444;

    /// <summary>
    /// Made with the page and not with the view, so that a season's loaded controller always has a
    /// parent to be added to.
    /// </summary>
    private readonly Node content = Group().Fill();
    private View? view;

    /// <summary>Shakes the counters, when they don't suffice.</summary>
    public void PlayKeyFeedback() => view?.keyFeedback.Play("KeyFeedback");

    /// <summary>It is filled when the page is first opened.</summary>
    protected override Node BuildView() => Group();

    private void Initialize()
    {
        // Adding the view comes first, because the lines below use parts that its Build assigns.
        view ??= Root.Add(new View(this));
        var (running, mode) = (Event, Event.GameMode);
        // Also raises OnCurrenciesUpdate, through which the box count and the shop's prices are
        // refreshed.
        view.currenciesManager.UpdateCurrencyData();
        view.title.Phrase = new(() => running.Name.Text);
        view.modeName.Phrase = mode == GameMode.None ? "" : ModeTexts.NameOf(mode);
        view.modeIcon.Picture = VisualDataMenu.Instance.GameModesData.GetGameModeIcon(mode);
        // It has no callback, since the page's own Watch notices the end even while the page is
        // hidden. The other two timers fetch the event again when they run out.
        view.eventEndTimer.Show(running.EndDate, TimerType.Auto, null);
        view.keyResetTimer.Show(running.NextKeyAvailableTime, TimerType.Auto, OnKeyTimerFinish);
        view.slotResetTimer.Show(running.NextSlotAvailableTime, TimerType.Auto, OnKeyTimerFinish);
        view.battleButtonUI.SetBattleButtonData();
        view.smallKeyPack.Initialize(running.SmallKeyPack, CheckKeyPurchasesCount);
        view.bigKeyPack.Initialize(running.BigKeyPack, CheckKeyPurchasesCount);
        // Each pack has set its own visibility by now; this call also settles the sold-out sign.
        CheckKeyPurchasesCount();
        ShowInfo();
    }

    /// <summary>
    /// Also handed to both packs as their purchase callback, since buying one can take the other
    /// off sale. It needs the view to exist.
    /// </summary>
    private void CheckKeyPurchasesCount()
    {
        view!.smallKeyPack.CheckKeyPurchasesCount();
        view.bigKeyPack.CheckKeyPurchasesCount();
        // The small pack is on sale whenever the big one is: both need no big purchase, and the
        // small one allows up to 1 small purchase where the big one allows 0. So a hidden small
        // pack means that neither is left.
        view.packsSoldOut.SetActive(!view.smallKeyPack.Node.ActiveSelf);
    }

    /// <summary>
    /// Called when the page is filled and again when the season's content has loaded, as either may
    /// come first. Without content the button is hidden and the text empty.
    /// </summary>
    private void ShowInfo()
    {
        view?.infoBtnObject.SetActive(eventPageController is not null);
        view?.EventInfoText.Phrase = eventPageController?.GetInfo() ?? "";
    }

    /// <summary>
    /// Called at each step of a download, which may begin before the page was ever opened; then
    /// there is nothing to draw on.
    /// </summary>
    private void ShowWaiting()
    {
        if (view is null)
            return;

        view.loadingObject.SetActive(eventPageController is null);
        // The progress lies inside loadingObject, so it shows only while the season's content is
        // missing as well.
        view.downloadProgress.SetActive(files?.Progress is not null);
        // Matches only when there is a progress. It is kept as done and total, while Conv takes
        // the total first.
        if (files?.Progress is var (done, total))
            view.percent.Text = Conv(total, done);
    }

    private sealed class View(CalenderEventsManager page) : Component
    {
        public readonly Label title = Kit.Title("", 58), modeName = Kit.Title("", 28), percent = Kit.Title("", 40);
        public readonly Label EventInfoText = DialogBox.Words("", 28);
        public readonly Image modeIcon = Kit.Image(null, 44);
        public readonly TimerManager eventEndTimer = new(Kit.Title("", 26));
        public readonly TimerManager keyResetTimer = new(Kit.Title("", 26)), slotResetTimer = new(Kit.Title("", 26));
        public readonly CalendarEvenetCurrenciesManager currenciesManager = new();
        public readonly CalendarEventBattleButtonUI battleButtonUI = new(page.Battle);
        public readonly CalendarEventBoxManager calendarEventoxManager = new();
        /// <summary>
        /// These and the fields below are assigned by Build and its helpers, and must not be used
        /// before.
        /// </summary>
        public KeyPackItem smallKeyPack = null!, bigKeyPack = null!;
        public Node loadingObject = null!, downloadProgress = null!, infoBtnObject = null!, packsSoldOut = null!;
        public Animator keyFeedback = null!;

        protected override Node Build()
        {
            // Subscribed before Initialize first updates the counters, so that the first update
            // already reaches the box panel.
            currenciesManager.OnCurrenciesUpdate += ResetItemPrices;
            var counters = currenciesManager.Node;
            // Swings the counters 3 degrees one way, 3 the other and 2 back, and ends at 0, so
            // that repeated plays leave them straight.
            keyFeedback = new(new Clip("KeyFeedback").Rotation(counters, (0, 0), (0.08f, 3), (0.2f, -3), (0.32f, 2), (0.45f, 0)));
            percent.KeepsLatinDigits = true;
            downloadProgress = Column(gap: 8, Kit.Caption(EventText("Downloading"), 32), percent).Named("DownloadProgress");
            // The spinner is moved right by half of PanelEdge, which centres it in the space that
            // the box panel leaves free.
            return Group(
                Kit.Backdrop(),
                page.content,
                loadingObject = Column(gap: 24, Kit.Spinner(130), downloadProgress).At(PanelEdge / 2, 0),
                BoxPanel().Pin(Anchor.BottomLeft, Kit.Margin, Kit.Margin),
                Row(gap: 18, ModePlate(), battleButtonUI).Unmirrored().Pin(Anchor.BottomRight, Kit.Margin, Kit.Margin),
                counters.With(keyFeedback).Pin(Anchor.TopRight, Kit.Margin, 50),
                Header().Pin(Anchor.TopLeft, Kit.Margin, Kit.Margin)).Fill();
        }

        private void ResetItemPrices()
        {
            calendarEventoxManager.SetBoxCountText();
            page.OnCurrenciesUpdated?.Invoke();
        }

        private Node Header()
        {
            var info = new DialogBox(EventInfoText.Wide(720)) { side = SideType.Up, lifeTime = 12 };
            infoBtnObject = Kit.Pressable(Kit.Icon("info", 56).Named("EventInfo"), info.Play).Holding(info);
            return Row(gap: 22, Kit.BackButton(page.Back), title, infoBtnObject,
                Shop.ShopLook.Countdown(Shop.ShopLook.ShopText("EndsIn"), eventEndTimer)).Unmirrored();
        }

        /// <summary>
        /// The widths fit together: 444 less a padding of 28 on either side leaves 388, which is
        /// the width of the box button, of the sold-out sign and of the two packs with their gap,
        /// 187 + 14 + 187.
        /// </summary>
        private Node BoxPanel()
        {
            smallKeyPack = new KeyPackItem("key-pack-small", currenciesManager).Named("SmallKeyPack");
            bigKeyPack = new KeyPackItem("key-pack-big", currenciesManager).Named("BigKeyPack");
            packsSoldOut = Column(gap: 12, Kit.Icon("key", 96).Faded(0.5f), Kit.Caption(EventText("PacksSoldOut")))
                .Sized(388, 250).With(Kit.Well());
            return Column(gap: 14,
                    calendarEventoxManager,
                    Row(gap: 12, Kit.Caption(EventText("NextKey")), keyResetTimer).Tall(44),
                    Kit.Divider(),
                    Row(gap: 14, smallKeyPack, bigKeyPack, packsSoldOut))
                .Padded(28, 58, 28, 26).Sized(PanelWidth, 826).With(Ground(Palette.Saffron)).Blocking()
                .Holding(Kit.Ribbon(EventText("Box"), Palette.Saffron, height: 64).Pin(Anchor.Top, 0, -28));
        }

        private Node ModePlate() => Column(gap: 0,
                Row(gap: 8, modeIcon, modeName).Tall(50), Kit.Caption(EventText("NextSlot"), 22), slotResetTimer)
            .Sized(300, 140).With(Ground(Palette.Turquoise)).Blocking();
    }
}
