namespace Roriv.Game.Battle;

/// <summary>The scene "Battle".</summary>
public static class BattleContent
{
    public static void Define()
    {
        Stage.Define("Battle", BuildScene);
        PageTemplates.Define(CostumeInputManager.PageName, () => new CostumeInputManager());
    }

    private static IEnumerable<IElement> BuildScene() =>
    [
        new UDPClient(),
        new BattleManager(),
        new PageManager().Holding(new PhysicalBack()),
        new LoaderManager(),
    ];
}
