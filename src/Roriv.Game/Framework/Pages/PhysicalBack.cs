namespace Roriv.Game.Framework.Pages;

/// <summary>The back key. It goes last among the page manager's children, because the exit pop-up is opened inside it.</summary>
public sealed class PhysicalBack : Component
{
    /// <summary>Whether the key works, which it does while nothing holds it.</summary>
    public static bool physicalBackState
    {
        get
        {
            Holders.RemoveWhere(static holder => !holder.IsOnScreen());
            return Holders.Count == 0;
        }
    }

    /// <summary>While set, the key runs this in place of the active page's <see cref="Page.Back"/>.</summary>
    public static Action? replaceBackAction
    {
        get => Runtime.Local<State>().Replacement;
        set => Runtime.Local<State>().Replacement = value;
    }

    private static HashSet<Component> Holders => Runtime.Local<State>().Holders;

    private static List<Action> Closers => Runtime.Local<State>().Closers;

    /// <summary>Turns the key off until the holder releases it, hides or dies. One that is not on screen can't hold it.</summary>
    public static void Hold(Component holder) => Holders.Add(holder);

    /// <summary>Ends this holder's hold, and nobody else's.</summary>
    public static void Release(Component holder) => Holders.Remove(holder);

    /// <summary>While something small is open, such as a list, the key closes it first; the one opened last goes first.</summary>
    public static void SetOpen(bool isOpen, Action close)
    {
        Closers.Remove(close);
        if (isOpen)
            Closers.Add(close);
    }

    protected override Node Build() => Group().Fill();

    protected override void OnFirstFrame() => this.Listen("ExitGameStateEvent", OfferToLeave);

    protected override void OnFrame()
    {
        // Asked in every frame, so that a hold is over before its holder can show again.
        var works = physicalBackState;
        if (!Input.WentDown(Key.Escape))
            return;
        if (Closers is [.., var close])
            close();
        else if (works)
            GoBack();
    }

    private static void GoBack()
    {
        if (replaceBackAction is { } replacement)
            replacement();
        else
            PageManager.Existing?.GetActivePage()?.Back();
    }

    /// <summary>Whatever installed the replacement went with the scene.</summary>
    protected override void OnDestroyed() => replaceBackAction = null;

    private void OfferToLeave()
    {
        Node.BringToFront();
        PageManager.Instance.ShowPageByName(nameof(ExitGamePopUp), parent: Node);
    }

    private sealed class State
    {
        public readonly HashSet<Component> Holders = [];
        public readonly List<Action> Closers = [];
        public Action? Replacement;
    }
}
