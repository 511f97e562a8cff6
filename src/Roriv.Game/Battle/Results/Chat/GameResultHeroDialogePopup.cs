namespace Roriv.Game.Battle.Results.Chat;

// Not built yet: the bubble and the messages that fill it.
/// <summary>Shows over a hero of the result what its player said.</summary>
public sealed class GameResultHeroDialogePopup : Component
{
    public void SetPlayerData(string playerId) { }
}
