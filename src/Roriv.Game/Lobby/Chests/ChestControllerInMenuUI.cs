namespace Roriv.Game.Lobby.Chests;

// Not built yet: the chests won in battles.
/// <summary>The row of chests at the foot of the lobby.</summary>
public sealed class ChestControllerInMenuUI : Component
{
    public void Init() { }

    protected override Node Build() => Group().Sized(612, 144);
}
