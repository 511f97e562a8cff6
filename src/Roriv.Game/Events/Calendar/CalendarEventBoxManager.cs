/*
 * Shows the waiting boxes and opens the next one for a key. Both the picture and the button lead
 * to OnClickChest, which either sends the request or says what is lacking. The answer is stored in
 * the running event before the reward is shown. SetBoxCountText redraws the panel, and needs Build
 * to have made the button first.
 */
using Roriv.Game.Rewards;
using Roriv.Game.Shop;
using static Roriv.Game.Events.Calendar.RunningEvent;

namespace Roriv.Game.Events.Calendar;

/// <summary>The event's boxes: how many are waiting, and opening the next one with a key.</summary>
public sealed class CalendarEventBoxManager : Component
{
    private readonly Rig graphic = new(Props.EventBox);
    private readonly Label boxes = Kit.Title("", 34).Named("BoxCount");
    private KitButton open = null!;

    /// <summary>
    /// Needs at least one box and one key; an event that is null fails the pattern too.
    /// </summary>
    public static bool CanOpenChest() => Event is { Boxes: > 0, KeyCount: > 0 };

    public void SetBoxCountText()
    {
        boxes.Text = $"{Event.Boxes} x";
        // The animation and the button's look follow the same test that a click makes again.
        graphic.Play(CanOpenChest() ? "idle" : "fixed");
        open.LooksLocked = !CanOpenChest();
    }

    public void OnClickChest()
    {
        if (CanOpenChest())
            TryOpenBox();
        else
            Utility.Instance.SetWarningDescription("CalendarEvent", Event.KeyCount < 1 ? "not Enough Key" : "NotEnough Chest");
    }

    protected override Node Build() => Column(gap: 14,
        Kit.Pressable(
            ShopLook.SquareNiche(Palette.Of(Rarity.Epic), graphic.Sized(270).At(0, 10)).Sized(388, 300).Named("EventBox")
                .Holding(Kit.StarBadge(boxes, Palette.Pomegranate, 100).Pin(Anchor.BottomRight, 2, 2)),
            OnClickChest),
        open = Kit.Button(Palette.Pistachio, OnClickChest, 84,
            Kit.Title(Festive.EventText("Open"), 38), Amount.Of(CurrencyType.CalendarEventKey, 1)).Wide(388).Named("OpenBox"));

    private void TryOpenBox()
    {
        // Boxes are opened in sequence. With 3 used slots the request is for box 4, and a
        // successful answer makes UsedSlots 4.
        var next = Event.UsedSlots + 1;
        // The request names a fixed box number, so a repeat asks for the same box and not for the
        // one after it. On failure the event is fetched again, if the lobby's page exists.
        var change = new AccountChange(this, "OpenCalendarEventBox", () => SocketIOController.Instance.OpenCalendarEventBox(next))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            Failed = () => CalenderEventsManager.Existing?.GetCalendarEvent(),
        };
        change.On(socket => ref socket.OpenCalendarEventChestComplete, (reward, boxId, keys, resourceA, resourceB, left, _) =>
        {
            // An answer about another box is not this request's, and leaves it waiting.
            if (boxId != next)
                return;

            // An answer without a reward still counts as an opened box, and gives an empty list.
            List<BaseRewardModel> rewards = reward is null ? [] : [reward];
            change.Take(
                store: () =>
                {
                    (Event.KeyCount, Event.Boxes, Event.UsedSlots) = (keys, left, boxId);
                    (Event.ResourceA, Event.ResourceB) = (resourceA, resourceB);
                    // Announced once keys, boxes and resources are all stored, so that nobody
                    // reads a mixture of old and new.
                    AnnounceCurrencies();
                    AnalyticsManager.Instance.SendProgressionEvent(ProgressionStatus.Complete, "Event", $"{boxId}", "Open", 0);
                },
                show: () => RewardManager.Instance.ShowReward(rewards, Claim()),
                unseen: () => Checkout.ApplyUnseen(rewards));
        }).Start();
    }
}
