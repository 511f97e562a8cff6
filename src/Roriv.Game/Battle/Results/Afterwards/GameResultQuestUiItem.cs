/*
 * Draws one quest with its icon, description, bar and token reward, and plays the battle's gain on
 * the bar. Build lays the card out; OnCreated sets the bar to the progress before the battle and
 * starts the count. When that ends, CelebrateIfDone decides on the tick and the sound.
 * SendAnalytics stands apart from this and is called by GameResultQuestsUi.
 */
using Roriv.Game.Progression.Quests;

namespace Roriv.Game.Battle;

/// <summary>The card of one quest. Its bar counts the battle's share when the card is first seen.</summary>
public sealed class GameResultQuestUiItem(QuestDataModel quest) : Component
{
    public const float Height = 176;

    private const string DoneSound = "SFX_QuestDone";
    private const int MostDailyTokens = 200;

    private readonly CustomSliderUi progressBar = new(quest.IsPremium ? Palette.Saffron : Palette.Turquoise, height: 38);
    private readonly Image tik = Kit.Icon("check", 60);

    /// <summary>
    /// The hero comes before the mode, so a quest bound to both shows the hero; SendAnalytics
    /// chooses in the same order.
    /// </summary>
    private Picture? Icon => quest switch
    {
        { HeroId: not 0 } => VisualDataMenu.Instance.HeroesData.GetHeroIcon(quest.HeroId),
        { Mode: not GameMode.None } => VisualDataMenu.Instance.GameModesData.GetGameModeIcon(quest.Mode),
        _ => Kit.IconPicture("quests"),
    };

    public void SendAnalytics() => AnalyticsManager.Design(
        "Quest",
        quest.PassToken > MostDailyTokens || quest.Goal != quest.Value ? "Season" : "Daily",
        quest.HeroId != 0 ? $"Hero{quest.HeroId}" : $"Mode{(int)quest.Mode}",
        quest.GoalType,
        quest.Goal);

    protected override Node Build()
    {
        var ground = Kit.Card();
        if (quest.IsPremium)
            ground.Edge = Palette.Saffron;
        var description = Kit.Text(QuestTexts.DescriptionOf(quest), 24).AlignedTo(TextAlign.Start)
            .Set(label => label.Wraps = true);
        return Column(gap: 10,
            Row(gap: 12, Kit.Image(Icon, 80), description.Sized(256, 96)),
            Row(gap: 10,
                progressBar.FillWidth().Named("QuestBar"),
                new Amount(Kit.IconPicture("pass-token"), $"{quest.PassToken}", height: 40)).FillWidth(),
            tik.Pin(Anchor.TopRight, -14, -18).Hidden().Named("QuestDone"))
            .Padded(16, 0).Sized(380, Height).With(ground);
    }

    protected override void OnCreated()
    {
        progressBar.SetCurrentValue(0, quest.Goal, quest.PreviousValue);
        // Progress past the goal is cut off: from 8 to 12 with a goal of 10, the bar runs from 8
        // to 10. A quest that did not move has nothing to count and gets no celebration.
        var target = Math.Min(quest.Value, quest.Goal);
        if (progressBar.value < target)
            progressBar.SetValueWithCounter(quest.PreviousValue, target).Delayed(0.3f).OnComplete(CelebrateIfDone);
    }

    protected override void OnDestroyed() => AudioManager.Existing?.Stop(AudioType.SFX, DoneSound);

    private void CelebrateIfDone()
    {
        // The count also ends for a quest that only came nearer, such as 3 to 5 of 10, and that
        // one gets no tick.
        if (!progressBar.isFull)
            return;
        tik.SetActive(true);
        AudioManager.Sfx(DoneSound);
        Node.ScaleTo(0.9f, 0.15f).Then(Node.ScaleTo(1.1f, 0.15f)).Append(Node.ScaleTo(1, 0.15f));
    }
}
