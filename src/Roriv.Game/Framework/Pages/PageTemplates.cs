namespace Roriv.Game.Framework.Pages;

/// <summary>The pages that are made when they are opened. Each feature defines its own when the game starts.</summary>
public static class PageTemplates
{
    /// <summary>A page of the asset catalogue, named after its class.</summary>
    public static void Define<TPage>() where TPage : Page, new() => Define(typeof(TPage).Name, () => new TPage());

    /// <summary>A page of the asset catalogue under a name of its own.</summary>
    public static void Define(string pageName, Func<Page> make) => AssetCatalogue.Define(pageName, () => Copy(pageName, make));

    /// <summary>A page that can be opened before the asset catalogue works.</summary>
    public static void DefineBuiltIn(string pageName, Func<Page> make) =>
        AssetCatalogue.Define(BuiltInKey(pageName), () => Copy(pageName, make));

    internal static Page? Make(string pageName, Node parent, bool catalogueIsUsable) =>
        (catalogueIsUsable ? Instantiate(pageName, parent) : null) ?? Instantiate(BuiltInKey(pageName), parent);

    private static string BuiltInKey(string pageName) => $"PopUps/{pageName}";

    private static Page? Instantiate(string key, Node parent) =>
        AssetCatalogue.Instantiate(new AssetLabelReference(key), parent)?.Get<Page>();

    private static Page Copy(string pageName, Func<Page> make)
    {
        var page = make();
        (page.pageName, page.isPrefab) = (pageName, true);
        return page;
    }
}
