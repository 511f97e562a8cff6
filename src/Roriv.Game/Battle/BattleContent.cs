/*
 * Registers the battle scene, its page templates and a handler that passes the socket type on to
 * Disconnect.
 */
namespace Roriv.Game.Battle;

/// <summary>The scene "Battle".</summary>
public static class BattleContent
{
    public static void Define()
    {
        Stage.Define("Battle", BuildScene);
        PageTemplates.Define(CostumeInputManager.PageName, () => new CostumeInputManager());
        PageTemplates.Define<MonitoringPanel>();
        // The event's data has to be a SocketTypes, as the handler casts it without a check.
        EventManager.Instance.RegisterGlobalEvent(
            Data.SocketTypeEvent, type => Disconnect.Instance.SetSocketType((SocketTypes)type!));
    }

    private static IEnumerable<IElement> BuildScene() =>
    [
        new UDPClient(),
        new BattleManager(),
        new PageManager().Holding(new GameResultManager(), new GameAchievementManager(), new PhysicalBack()),
        new LoaderManager(),
    ];
}
