namespace Roriv.Game.Session.Catalogues;

// Heights count from the bar.
public sealed partial class BattlePassData
{
    public float moveToTargetDuration = 0.5f;
    public float roadStepLenght = 240;
    public float firstStepLenght = 160;
    public float lastStepLenght = 300;
    public float freeItemPositionY = -176, freeItemScale = 0.84f;
    public float premiumItemPositionY = 174;

    /// <summary>The tiers at which the story's three parts, and its two pictures, open.</summary>
    public List<int> storyUnlockTierIndexes = [5, 15, 25], popupUnlockTierIndexes = [10, 20];

    public static BattlePassData Settings => VisualDataMenu.Instance.BattlePassData;

    /// <summary>Seasons with a story are numbered from the first of them.</summary>
    public Phrase SeasonTitle(int passId) =>
        Strings.Entry("UI", "Season")
            .With("{number}", passId >= FirstStoryBattlePassId ? passId + 1 - FirstStoryBattlePassId : passId);
}
