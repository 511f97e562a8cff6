namespace Roriv.Game.Battle;

/// <summary>The mark on the floor where a hero enters the battle.</summary>
public sealed class SpawnPointController : Component
{
    private readonly Image spawnPoint = FieldArt.Sprite("items/spawn-marker");

    public void Init(Vector2 position, bool isTeammate, bool state)
    {
        Node.Position = position;
        Node.SetActive(state);
        spawnPoint.Color = (isTeammate ? Palette.Turquoise : Palette.Pomegranate).Base.WithAlpha(0.7f);
    }

    protected override Node Build() => Group(spawnPoint).Sorted(SortingLayer.Floor, -1);
}
