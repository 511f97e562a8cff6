namespace Roriv.Game.Tutorials;

/// <summary>Knows which tutorials the player has finished.</summary>
// Not built yet: showing tutorials and reporting them to the server.
public sealed class TutorialManager : Singleton<TutorialManager>
{
    public bool IsTutorialDone(string tutorialName) =>
        Data.Instance.TutorialsData is var data
        && (data.DoneAllTutorials || data.Tutorials.Find(tutorial => tutorial.Name == tutorialName) is not { Done: false });
}
