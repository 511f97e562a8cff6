/*
 * Plays several bubbles as one step: Show switches the node on, then starts them together; Hide
 * starts them hiding and switches the node off after the wait, unless the step was shown again
 * meanwhile.
 */
namespace Roriv.Game.Tutorials;

/// <summary>The bubbles and pointers of one step, which come and go together.</summary>
public sealed class TutorialStep(string stepValue, string stepName, params TutorialDialogue[] tutorialDialogues) : Component
{
    private int showings;

    /// <summary>Its number in the analytics path.</summary>
    public string stepValue { get; } = stepValue;

    public string stepName { get; } = stepName;

    /// <summary>
    /// The longest bubble sets the wait, and a step without bubbles waits 0.
    /// </summary>
    private float animationTime => tutorialDialogues.Select(dialogue => dialogue.animationTime).DefaultIfEmpty().Max();

    public Task Show()
    {
        showings++;
        Node.SetActive(true);
        foreach (var dialogue in tutorialDialogues)
            dialogue.Show().Forget();
        return Clock.Delay(animationTime);
    }

    public async Task Hide(bool fast)
    {
        if (!Node.ActiveSelf)
            return;
        // If Show runs during the wait, the count goes from 1 to 2, say, and this outdated Hide
        // leaves the node on.
        var hidden = showings;
        foreach (var dialogue in tutorialDialogues)
            dialogue.Hide(showFirstHideFirstState: true, fast).Forget();
        await Clock.Delay(fast ? 0 : animationTime);
        if (hidden == showings)
            Node.SetActive(false);
    }

    protected override Node Build() => Group(tutorialDialogues).Fill().Hidden();
}
