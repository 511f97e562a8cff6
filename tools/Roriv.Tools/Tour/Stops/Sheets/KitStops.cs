/*
 * Shows the kit's sheet and two pop-ups over it: all stops start from Sheet, which puts a KitSheet
 * into an empty game and opens it by name, after which one presses Escape and waits for the exit
 * question while another opens the default pop-up with a filled model.
 */
namespace Roriv.Tools.Tour.Stops;

/// <summary>The kit's sheet and the pop-ups that any scene can show.</summary>
internal sealed class KitStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("kit-sheet", Sheet),
        new("kit-exit-pop-up", setup => Sheet(setup).Press(Key.Escape).WaitForPage(nameof(ExitGamePopUp))),
        new("kit-default-pop-up", setup => Sheet(setup).Open(nameof(DefaultPopUp), new DefaultPopUpModel
        {
            headerValue = Strings.Get("Notification", "ReturnGameTitle"),
            descriptionValue = Strings.Get("Notification", "ReturnGame2"),
            buttonValue = Strings.Get("UI", "Confirm"),
            exitState = true,
        })),
    ];

    private static Playtest Sheet(Setup setup)
    {
        var game = Playtest.Empty(setup);
        game.Show(new KitSheet());
        return game.Open(nameof(KitSheet));
    }
}
