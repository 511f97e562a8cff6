namespace Roriv.Game.Framework.Pages;

public sealed partial class PageManager
{
    /// <summary>Opens a page above everything, which the back key can't leave.</summary>
    public void ShowLastPage(string pageName, object data)
    {
        PhysicalBack.Hold(this);
        ShowPageByName(pageName, data: data, showInCostumeLayer: true, sortingLayerName: "Exit");
    }
}
