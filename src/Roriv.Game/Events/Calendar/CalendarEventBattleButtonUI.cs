/*
 * Wraps the large battle button and adds a row with the number of free slots. SetBattleButtonData
 * needs the row that Build creates, so the component must be built before it is called.
 */
using Roriv.Game.Lobby.Progress;

namespace Roriv.Game.Events.Calendar;

/// <summary>Starts an event battle, and tells how many victories can still win a box.</summary>
public sealed class CalendarEventBattleButtonUI(Action onClick) : Component
{
    private readonly Label battleAvailable = Kit.Title("", 24).Named("FreeSlots");
    private Node slots = null!;

    public void SetBattleButtonData()
    {
        battleAvailable.Text = $"{RunningEvent.Event.FreeSlots} X";
        // With 2 free slots the row reads "2 X"; at 0 the row is hidden, but the button stays and
        // still starts a battle.
        slots.SetActive(RunningEvent.Event.FreeSlots > 0);
    }

    protected override Node Build()
    {
        slots = Row(gap: 12, Kit.Image(Props.EventBox.Still(), 46), battleAvailable).Padded(8, 0, 24, 0).Tall(34)
            .With(new Box(Palette.Saffron.Dark.Darker(0.15f), Box.Round));
        return BattleButtonUI.Large(Kit.Title(Strings.Entry("UI", "Battle"), 66), slots, onClick).Named("EventBattle");
    }
}
