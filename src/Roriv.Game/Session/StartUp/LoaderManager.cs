namespace Roriv.Game.Session.StartUp;

// Not built yet: the overlay itself, and becoming the instance.
/// <summary>The busy overlay over a page that waits for the server.</summary>
public sealed class LoaderManager : Component
{
    public static LoaderManager? Instance => null;

    public void Hide() { }
}
