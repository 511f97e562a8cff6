namespace Roriv.Game.Battle;

/// <summary>Shows the health and boost items that the server drops on the map, until somebody takes them.</summary>
public sealed class BoostManager : Component
{
    public readonly Dictionary<string, DropBoostController> dropBoostItems = [];

    private readonly HashSet<Vector2> stations = [];

    private static BattleManager Battle => BattleManager.Instance;

    public void Init()
    {
        this.Listen(Battle, battle => ref battle.OnJoinCompleteEvent, () => Battle.Store.initialData.boostItems.ForEach(Show));
        this.Listen(Battle, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
    }

    private static Vector2 PlaceOf(BoostItemSpawnEvent spawn) => new(spawn.positionX - 0.5f, spawn.positionY - 0.5f);

    private void OnReceiveEventsComplete()
    {
        foreach (var happened in Battle.Store.gameEvents)
        {
            if (happened is BoostItemSpawnEvent spawn)
                Drop(spawn);
            else if (happened is BoostItemGrabEvent grab)
                Take(grab);
        }
    }

    private void Drop(BoostItemSpawnEvent spawn)
    {
        Battle.Store.initialData.boostItems.Add(spawn);
        if (stations.Add(PlaceOf(spawn)))
        {
            var station = Image.InWorld(Picture.Load("battle/items/drop-station"), DropBoostController.UnitsPerCell);
            Battle.mapParent.Add(station.Sorted(SortingLayer.Floor, 1)).Node.Position = PlaceOf(spawn) - new Vector2(0, 0.2f);
        }
        Show(spawn);
    }

    private void Show(BoostItemSpawnEvent spawn)
    {
        if (!Enum.IsDefined(spawn.type) || spawn.type == BoostType.DropStation)
            return;
        dropBoostItems.GetValueOrDefault(spawn.id)?.Node.Destroy();
        var item = dropBoostItems[spawn.id] = Battle.mapParent.Add(new DropBoostController(spawn.type));
        item.Node.Position = PlaceOf(spawn);
    }

    private void Take(BoostItemGrabEvent grab)
    {
        Battle.Store.initialData.boostItems.RemoveAll(spawn => spawn.id == grab.id);
        if (dropBoostItems.Remove(grab.id, out var item))
            item.Grab(grab);
    }
}
