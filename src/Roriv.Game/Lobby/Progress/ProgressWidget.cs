using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby.Progress;

/// <summary>A lobby button that replays what was won since it was last seen.</summary>
public abstract class ProgressWidget : LobbyButton
{
    private const float FlightSeconds = 1.75f;

    /// <summary>What was saved for another account, which used this device before, is no start for a replay.</summary>
    protected static string OwnId => Stores.SPlayerProfile.player.PublicId;

    /// <summary>A newcomer hasn't been given this button yet, so there is nothing for his gains to fly to.</summary>
    protected bool IsWithheld => Node.Get<TutorialButtonState>() is { IsWithheld: true };

    /// <summary>Sends the gain flying to this widget, and ends when it lands. False when the lobby has gone by then.</summary>
    protected async Task<bool> Receive(string collectName, int gain)
    {
        LobbyPage.CollectParticleByName(collectName, new CollectRewardUI { count = gain });
        await LobbyPage.GetDelayToCollect(collectName, FlightSeconds);
        return Exists;
    }

    /// <summary>The icon that a flight lands on.</summary>
    protected static Image Target(string icon, float size) =>
        Kit.Icon(icon, size).Set(image => ParticleCollector.ShakerOf(image));

    /// <summary>Gilds the plate while rewards wait behind it.</summary>
    protected static void ShowRewardLook(Box plate, bool hasRewards)
    {
        plate.Edge = hasRewards ? Palette.Saffron : Palette.Edge;
        plate.Fill = new Gradient(hasRewards ? Palette.Violet : Palette.Indigo, Palette.Dusk);
    }
}
