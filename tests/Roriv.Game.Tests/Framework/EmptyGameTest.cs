namespace Roriv.Game.Tests.Framework;

/// <summary>A test with a running game whose scene is empty.</summary>
public abstract class EmptyGameTest : IDisposable
{
    protected readonly Playtest game = Playtest.Empty();

    /// <summary>What the test's callbacks have noted, in order.</summary>
    protected readonly List<string> calls = [];

    protected static IEnumerable<string> Toasts => ToastTextManager.Instance.popups.Select(toast => toast.Message);

    public void Dispose() => game.Dispose();

    protected Action Note(string call) => () => calls.Add(call);
}
