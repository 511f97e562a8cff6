namespace Roriv.Game.Framework.Pages;

/// <summary>The back key. It goes last among the page manager's children, because the exit pop-up is opened inside it.</summary>
public sealed class PhysicalBack : Component
{
    /// <summary>Flows that must not be left clear this, and set it again at their end.</summary>
    public static bool physicalBackState
    {
        get => Runtime.Local<State>().IsHonoured;
        set => Runtime.Local<State>().IsHonoured = value;
    }

    /// <summary>While set, the key runs this in place of the active page's <see cref="Page.Back"/>.</summary>
    public static Action? replaceBackAction
    {
        get => Runtime.Local<State>().Replacement;
        set => Runtime.Local<State>().Replacement = value;
    }

    protected override Node Build() => Group().Fill();

    protected override void OnFirstFrame()
    {
        physicalBackState = true;
        this.Listen("ExitGameStateEvent", OfferToLeave);
    }

    protected override void OnFrame()
    {
        if (!physicalBackState || !Input.WentDown(Key.Escape))
            return;
        if (replaceBackAction is { } replacement)
            replacement();
        else
            PageManager.Existing?.GetActivePage()?.Back();
    }

    protected override void OnDestroyed()
    {
        physicalBackState = false;

        // Whatever installed it went with the scene.
        replaceBackAction = null;
    }

    private void OfferToLeave()
    {
        Node.BringToFront();
        PageManager.Instance.ShowPageByName(nameof(ExitGamePopUp), parent: Node);
    }

    private sealed class State
    {
        public bool IsHonoured = true;
        public Action? Replacement;
    }
}
