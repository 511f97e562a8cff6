namespace Roriv.Game.Framework.Pages;

/// <summary>
/// A page that can be found by its name and may keep its data fresh, but has no view yet: opening it is refused.
/// </summary>
public class UnbuiltPage : Page
{
    protected sealed override Node BuildView() => Group();
}
