/*
 * Shows the number of the next tier beside a bar of the tokens held against the tokens it needs.
 */
namespace Roriv.Game.Progression.Pass;

/// <summary>The tier that the player works towards, and the tokens gathered for it.</summary>
public sealed class TokenProgress : Component
{
    private readonly Label currentTierText = Kit.Title("", 40).Named("NextTier");
    private readonly ProgressBar tokenProgress = new ProgressBar(Palette.Sky, height: 40).Named("Tokens");

    public void Show(BattlePass pass)
    {
        var (progress, tiers) = (pass.Current, pass.CurrentBattlePass.Tiers);
        // On the last tier there is no next one, so its own token goal is used: with 30 tiers,
        // index 29 looks for 30 and falls back to 29. Without tiers the goal is 0.
        var next = tiers.ElementAtOrDefault(progress.CurrentTier + 1) ?? tiers.ElementAtOrDefault(progress.CurrentTier);
        currentTierText.Text = $"{progress.CurrentTier + 1}";
        tokenProgress.Show(progress.Token, next?.Token ?? 0);
    }

    protected override Node Build() => Row(gap: 18,
        Kit.StarBadge(currentTierText, Palette.Saffron, 92),
        Column(gap: 6,
            Kit.Caption(Strings.Entry("BattlePass", "NextTier"), 22),
            tokenProgress.Wide(330).Holding(Kit.Icon("pass-token", 52).Pin(Anchor.Left, -14).Mirrored())));
}
