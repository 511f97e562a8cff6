/*
 * Shows the remaining attempts as a row of hearts, coloured or grey. Build and OnCreated both go
 * by LosesHeart, so the heart that breaks is first drawn whole.
 */
namespace Roriv.Game.Battle;

/// <summary>The attempts left in a tournament. After a lost battle one more is shown, and breaks.</summary>
public sealed class TournamentHeartResultController(int attempts, bool hasWon) : Component
{
    /// <summary>
    /// With all hearts left there is no further one to break.
    /// </summary>
    private bool LosesHeart => !hasWon && attempts < TournamentRules.FullHearts;

    protected override Node Build() => Row(gap: 12, Enumerable.Range(0, TournamentRules.FullHearts).Select(index =>
        Kit.Icon("heart", 68).Set(heart => heart.Node.Grey = index < attempts + (LosesHeart ? 1 : 0) ? 0 : 1)));

    protected override void OnCreated()
    {
        if (!LosesHeart)
            return;
        AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Sink, "Attempt", 1, "TournamentLose", "Consume");
        CallLater(ShowLoseHeartAnimation, 0.6f);
    }

    private void ShowLoseHeartAnimation()
    {
        // Hearts count from zero, so with 1 attempt left this is the second, which Build had
        // coloured as the extra one.
        var heart = Node.Children[attempts];
        AudioManager.Sfx("SFX_LoseHeart");
        heart.ScaleTo(1.5f, 0.25f).Then(heart.ScaleTo(1, 0.4f).Eased(Ease.OutBounce))
            .Join(Tween.Value(0, 1, 0.4f, grey => heart.Grey = grey));
    }
}
