/*
 * Fills a pop-up about one achievement from the MedalPopUpData given to ShowPage. Below the
 * description comes either a note that the highest level is reached, or a progress bar with the
 * next level's medal and prize. BuildView places the header and content nodes, and ShowPage
 * refills them. MedalController shares CurrencyOf for the reward of a claim.
 */
namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>What an achievement asks for, how far the player is, and what its next level brings.</summary>
public sealed class AchievementMedalPopup : PopUpPage
{
    private readonly Label header = Kit.Title("", 42);
    private readonly Node content = Column(gap: 24);

    public override void ShowPage(object? data)
    {
        // Other data leaves the pop-up's content as it was.
        if (data is not MedalPopUpData medal)
            return;

        header.Text = medal.Title;
        content.DestroyChildren();
        content.Add(Kit.Paragraph(VisualDataMenu.Instance.achievements.GetDescrition(medal.Id) ?? "").Wide(680));
        // This case must return before the bar: Next reads levels[Level], and with 3 levels a
        // Level of 3 is past the end of the list.
        if (medal.IsMax)
        {
            content.Holding(Lit(medal.Id, medal.Level), Kit.Title(Text("MaxLevel"), 40).Tinted(Palette.Saffron.Light));
            return;
        }

        var bar = content.Add(new ProgressBar(Palette.Turquoise, 52) { Value = medal.fillAmount }.Wide(620));
        bar.Label.Text = medal.ProgressText;
        // The medal shown is the one to be won, so a player at level 0 sees that of level 1.
        var prizes = Row(gap: 28, Lit(medal.Id, medal.Level + 1));
        if (medal.Next.reward is { } reward)
            prizes.Holding(Kit.Icon("plus", 48), Amount.Of(CurrencyOf(reward), reward.GetValue(), 96));
        content.Add(Column(gap: 6, Kit.Caption(Text("NextLevel"), 28), prizes).Padded(20).Wide(620).With(Kit.Well()));
    }

    public override void Back() => BackWithSound();

    /// <summary>
    /// A type other than the two named counts as gold.
    /// </summary>
    internal static CurrencyType CurrencyOf(BaseRewardModel reward) => reward.Type switch
    {
        RewardsType.RewardToken => CurrencyType.RewardToken,
        RewardsType.Gem => CurrencyType.Gem,
        _ => CurrencyType.Gold,
    };

    protected override Node BuildView() => Kit.PopUp(header, Kit.CloseButton(Back), content);

    private static Phrase Text(string key) => Strings.Entry("PlayerProfile", key);

    private static Node Lit(string id, int level) =>
        Group(Kit.Glow(MedalView.GlowOf(level).WithAlpha(0.5f), 340), MedalView.Of(id, level, 230)).Sized(230);
}
