namespace Roriv.Game.Battle;

/// <summary>Keeps a marker on the screen's edge for every other participant, in the modes that want them.</summary>
public sealed class IndicatorsManagerUI : Component
{
    private readonly Dictionary<byte, IndicatorItemsController> indicators = [];

    private static BattleManager Battle => BattleManager.Instance;

    protected override Node Build() => Group().Fill();

    // It first wakes with the controls, when the camera's opening move has ended.
    protected override void OnCreated()
    {
        if (!Battle.Mode.showIndicator)
            return;
        foreach (var pid in Battle.Store.initialData.players.Keys.Where(pid => pid != Battle.Store.myPid))
            CreateNewIndicator(pid, isPet: false);
        foreach (var pid in Battle.Store.initialData.pets.Keys)
            CreateNewIndicator(pid, isPet: true);
        this.Listen(Battle, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
    }

    private void CreateNewIndicator(byte pid, bool isPet)
    {
        Remove(pid);
        indicators[pid] = Node.Add(new IndicatorItemsController(pid, isPet));
    }

    private void Remove(byte pid)
    {
        if (indicators.Remove(pid, out var indicator))
            indicator.Node.Destroy();
    }

    private void OnReceiveEventsComplete()
    {
        foreach (var happened in Battle.Store.gameEvents)
        {
            if (happened is PetSpawnEvent spawn)
                CreateNewIndicator(spawn.battleInitPet.pid, isPet: true);
            else if (happened is PetDeadEvent death)
                Remove(death.pid);
        }
    }
}
