using Roriv.Game.Heroes;
using Roriv.Game.Lobby;
using Roriv.Game.Rewards;

namespace Roriv.Game.Cosmetics.Decks;

/// <summary>
/// The page "EmojiAndSpraySelect": the player picks a slot of one of his two decks, and then the item that goes into it.
/// </summary>
public sealed partial class EmojiAndSpraySelectPageController : Page
{
    public const string PageName = "EmojiAndSpraySelect";

    private const string Changed = "DeckChanged";

    private Deck selectedDeck = Deck.Sprays;
    private int selectedDeckIndex;

    private static SocketIOController Socket => SocketIOController.Instance;

    /// <summary>An answer may also be to the asking of an earlier copy of this page.</summary>
    public override void SetPageEvents() => this.Listen(Changed, Refresh);

    public override void ShowPage(object? data)
    {
        HeroFacts.TakeOverLobby();
        Refresh();
    }

    public override void HidePage(object? data) => CurrenciesManager.Instance.Hide();

    public override void Back() => BackWithSound();

    private static void Store(Deck deck, ChangeEmojiAndSprayDeckModel answer)
    {
        deck.Store(answer);
        EventManager.Instance.SendGlobalEvent(Changed);
    }

    private void OnSlotClick(Deck deck, int deckIndex)
    {
        (selectedDeck, selectedDeckIndex) = (deck, deckIndex);
        Refresh();
    }

    private void OnItemClick(Deck deck, int id, bool buy)
    {
        if (buy)
            Buy(deck, id, selectedDeckIndex);
        else
            Place(deck, id, selectedDeckIndex);
    }

    private void Place(Deck deck, int id, int slot)
    {
        var change = new AccountChange(this, "ChangeEmojiAndSprayDeck", () => Socket.ChangeEmojiAndSprayDeck(id, slot, deck.Type))
        {
            WhenBusy = WhenBusy.Queue,
        };
        change.On(socket => ref socket.ChangeEmojiAndSprayDeckComplete, answer =>
            change.Take(store: () => Store(deck, answer), show: () => AudioManager.Sfx("SFX_PopUp"))).Start();
    }

    private void Buy(Deck deck, int id, int slot)
    {
        var change = new AccountChange(this, "BuyEmojiAndSpray", () => Socket.BuyEmojiAndSpray(id, slot, deck.Type))
        {
            WhenBusy = WhenBusy.Queue,
        };
        change.On(socket => ref socket.BuyEmojiAndSprayComplete, answer =>
        {
            // "already" is news too when the first answer was lost with the connection.
            var isNew = answer.status is "ok" or "already" && !deck.Owned.Contains(id);
            change.Take(store: () => Store(deck, answer), show: () =>
            {
                if (isNew)
                    RewardManager.Instance.ShowReward(deck.RewardOf(id), new BaseClaimModel());
                else if (answer.status == "not enough")
                    Utility.Instance.SetWarningDescription("ErrorTable", "You do not have enough resources");
            });
        }).Start();
    }

    private void Refresh()
    {
        foreach (var slot in slots)
            slot.SetData(isSelected: slot.Deck == selectedDeck && slot.DeckIndex == selectedDeckIndex);

        var chosen = selectedDeck.Chosen.ElementAtOrDefault(selectedDeckIndex);
        foreach (var (deck, (scroll, cells)) in grids)
        {
            scroll.SetActive(deck == selectedDeck);
            cells.ForEach(cell => cell.Refresh(isSelected: cell.Id == chosen));
            if (deck == selectedDeck && cells.Find(cell => cell.Id == chosen) is { } marked)
                scroll.After(Wait.NextFrame, () => scroll.GlideTo(scroll.OffsetOf(marked)));
        }
    }
}
