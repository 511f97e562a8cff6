using Roriv.Game.Progression.Roads;

namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void WalkThePass() => random.Do(
        (3, () => ClaimOn("BattlePassButton")),
        (2, () => ClickThrough("BattlePassButton", random.OneOf("SkipTier", "LastTier"), "Confirm")),
        (1, () => ClickThrough("QuestButton", "Quest ")),
        (1, () => ClickThrough("BattlePassButton", "Story", "Season ", random.OneOf("Previous", "Popup "))));

    private void ClaimOn(string road)
    {
        ClickThrough(road);
        game.Wait(1);
        player.Click([.. game.Clickable.Where(node => node.Get<BaseTrophyRoad>() is { state: TrophyState.Receivable })]);
    }
}
