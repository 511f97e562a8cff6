/*
 * Offers four named stops, each with a function that takes a Setup and plays on to the screen
 * wanted. The deck stops click from a veteran's lobby, while the preview stops load the hero scene
 * directly.
 */
using Roriv.Game.Cosmetics.Preview;
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The decks of emojis and sprays, and the hero preview.</summary>
internal sealed class DeckStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("deck-sprays", Decks),
        new("deck-emojis", setup => Decks(setup).Click("EmojiSlot 2")),
        new("preview-menu", setup => Preview(setup).Click("Hero")),
        new("preview-battle", setup => Preview(setup).Click("Tab battle").Click("moveForward").Click("PaletteButton")),
    ];

    private static Playtest Decks(Setup setup) =>
        Playtest.InLobby(player => player.Profile.Emojis.Owned.Add(9), setup with { StartAs = StartAs.Veteran })
            .Click("EmojiButton");

    private static Playtest Preview(Setup setup)
    {
        // No lobby is passed through here, so the scene must have arrived before a caller's first
        // click.
        var game = Playtest.Empty(setup);
        Stage.Load(HeroSceneController.Scene);
        return game.WaitForScene(HeroSceneController.Scene).Wait(0.5f);
    }
}
