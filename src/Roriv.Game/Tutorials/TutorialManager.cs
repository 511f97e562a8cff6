namespace Roriv.Game.Tutorials;

// Not built yet: the tutorials. Until then every one counts as done.
/// <summary>Shows the tutorials and knows which are done.</summary>
public sealed class TutorialManager : MonoSingleton<TutorialManager>
{
    public bool IsTutorialDone(string tutorialName) => true;
}
