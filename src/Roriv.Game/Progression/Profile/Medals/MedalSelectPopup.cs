/*
 * Lists the local player's earned medals behind an entry that empties the slot. ShowPage notes the
 * slot of the place that opened it and builds the entries, and a press on one runs Choose, which
 * asks the server. Only after an "ok" does Store write the deck and send the event that redraws
 * it, and then the pop-up closes.
 */
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>Chooses among the earned medals for the <see cref="MedalDeckPlace"/> that opens it, or empties that place.</summary>
public sealed class MedalSelectPopup : PopUpPage
{
    private const int Columns = 6;
    private const float Gap = 16, Rim = 16, Width = 190, Height = 200;

    private readonly Node content = Grid(Columns, Gap).Padded(Rim);
    private Node list = null!;
    private int medalIndex;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public override void ShowPage(object? data)
    {
        // Without a place in the data the slot chosen before stays.
        medalIndex = (data as MedalDeckPlace)?.medalIndex ?? medalIndex;
        var earned = Player.PlayerAchievements.achievements.FindAll(record => record.level > 0);
        content.DestroyChildren();
        content.Add(Entry("", Group(Kit.Icon("bin", 90)).Sized(140), Strings.Entry("PlayerProfile", "RemoveMedal")));
        content.Holding(earned.Select(record => Entry(
            record.id, MedalView.Of(record.id, record.level, 140), VisualDataMenu.Instance.achievements.GetTitle(record.id))));
        // The entry for removal makes one more than the medals: 5 fill one row, 6 need a second.
        // The height stops at three rows, 3 * 216 - 16 + 32 = 664, and the rest is reached by
        // scrolling.
        list.Tall(Math.Min(3, 1 + earned.Count / Columns) * (Height + Gap) - Gap + 2 * Rim);
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("PlayerProfile", "ChooseMedal"), Back,
        list = Group(Kit.Scroll(content)).Wide(Columns * (Width + Gap) - Gap + 2 * Rim)).Padded(40, 60, 40, 32).At(0, -40);

    /// <summary>A medal that is in the deck has a tick, grey in another slot, and can't be chosen.</summary>
    private Node Entry(string achievementId, Node picture, Phrase caption)
    {
        // The entry for removal gets -1, like a medal outside the deck, and so has no tick and can
        // be pressed.
        var slot = achievementId == "" ? -1 : Player.medalDeck.FindIndex(entry => entry.id == achievementId);
        var tick = RoadParts.Tick(50).Pin(Anchor.TopRight, -10, -10);
        tick.SetActive(slot >= 0);
        tick.Grey = slot >= 0 && slot != medalIndex ? 1 : 0;
        var entry = Column(gap: 2, picture, Kit.Title(caption, 22).Sized(Width - 20, 34), tick)
            .Sized(Width, Height).With(Kit.Card()).Named($"Choice {(achievementId == "" ? "None" : achievementId)}");
        return slot >= 0 ? entry : Kit.Pressable(entry, () => Choose(achievementId, tick)).Node;
    }

    private void Choose(string achievementId, Node tick)
    {
        // A copy, because the request may wait in the queue while the pop-up is opened for another
        // slot and medalIndex changes.
        var slot = medalIndex;
        var change = new AccountChange(
            this, "SetProfileMedal", () => SocketIOController.Instance.SetProfileMedal(slot, achievementId))
        {
            WhenBusy = WhenBusy.Queue,
            Failed = () => tick.SetActive(false),
        };
        change.On(socket => ref socket.SetProfileMedalComplete, (medal, status) =>
        {
            if (status == "ok")
                change.Take(store: () => Store(medal), show: base.Back);
        }).Start();
        AudioManager.Sfx("SFX_Correct_Button");
        // The tick appears before the server has answered, and Failed takes it away again.
        tick.SetActive(true);
    }

    private static void Store(MedalDeckModel medal)
    {
        // Slot and level come from the answer, not from what the pop-up shows at that moment.
        Player.UpdateMedalDeck(medal.index, medal.id, medal.level);
        EventManager.Instance.SendGlobalEvent(MedalDeckController.UpdateEvent, medal);
    }
}
