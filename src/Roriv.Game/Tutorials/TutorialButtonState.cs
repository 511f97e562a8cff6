namespace Roriv.Game.Tutorials;

/// <summary>Keeps a button of the lobby away until its tutorial is done, and then brings it in, in its turn.</summary>
/// <param name="tutorialStep">The name of the tutorial that introduces the button.</param>
/// <param name="order">Its place among the buttons that come in together.</param>
public sealed class TutorialButtonState(string tutorialStep, float order) : Component
{
    private const float delay = 0.7f, interval = 0.2f, showByAnimationInMenuInterval = 0.15f;

    private Animator? animator;
    private Awaited awaited;

    private enum Awaited { Nothing, FirstReveal, LobbyEntry }

    /// <summary>The tutorials after which buttons come in.</summary>
    public static IReadOnlyList<string> Occasions { get; } = ["BattleThree", "BattleFour", "TutorialReward"];

    /// <summary>It also comes in at every later entry of the lobby.</summary>
    public bool showByAnimationInMenu { get; init; }

    public float showByAnimationInMenuOrder { get; init; }

    /// <summary>It is away, and its tutorial is still to be done.</summary>
    public bool IsWithheld => awaited == Awaited.FirstReveal && IsUndone;

    private bool IsUndone => Data.Instance.TutorialsData.Tutorials.Find(entry => entry.Name == tutorialStep) is { Done: false };

    /// <summary>Makes this device one on which all buttons have come in before.</summary>
    public static void MarkAllSeen()
    {
        foreach (var occasion in Occasions)
            SaveManager.Save(SeenKey(occasion), true);
    }

    protected override void OnCreated()
    {
        var (skip, seen) = (SaveManager.Load<bool>("SkipTutorial"), SaveManager.Load<bool>(SeenKey(tutorialStep)));
        awaited = (IsUndone || !seen) && !skip ? Awaited.FirstReveal
            : showByAnimationInMenu && seen ? Awaited.LobbyEntry
            : Awaited.Nothing;
        if (awaited == Awaited.Nothing)
            return;
        SetState(false);
        this.Listen("ShowMenuButtons", PlayAnimation);
        this.Listen("ShowMenuButtonsByAnimation", PlayByAnimationInMenu);
    }

    private static string SeenKey(string tutorial) => $"{tutorial}_FirstTimeAnimationDone";

    /// <summary>It stays switched on while it is away, so that it keeps its place and follows the server's answers.</summary>
    private void SetState(bool state) => (Node.Alpha, Node.IgnoresPointer) = (state ? 1 : 0, !state);

    private void PlayAnimation()
    {
        if (awaited != Awaited.FirstReveal || IsUndone)
            return;
        awaited = Awaited.Nothing;
        CallLater(() =>
        {
            Reveal();
            if (Node.ActiveInTree)
                AudioManager.Sfx("SFX_PopUp");
            SaveManager.Save(SeenKey(tutorialStep), true);
        }, delay + order * interval);
    }

    private void PlayByAnimationInMenu()
    {
        if (awaited != Awaited.LobbyEntry)
            return;
        awaited = Awaited.Nothing;
        CallLater(Reveal, showByAnimationInMenuOrder * showByAnimationInMenuInterval);
    }

    private void Reveal()
    {
        SetState(true);
        var show = new Clip("Show").Scale(Node, (0, 0.2f), (0.35f, 1, Ease.OutBack));
        (animator ??= Node.Attach(new Animator(show) { KeepsState = true })).Play("Show");
    }
}
