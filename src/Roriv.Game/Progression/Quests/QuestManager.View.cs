using Roriv.Game.Progression.Pass;
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Quests;

public sealed partial class QuestManager
{
    private const float SummaryHeight = 128;

    private RoadScroll scroll = null!;
    private TokenProgress tokenProgress = null!;
    private TimerManager timer = null!;

    protected override Node Build()
    {
        scroll = new RoadScroll(Row(gap: 28).Unmirrored().Padded(Kit.Margin, 0)).Named("QuestStrip");
        timer = new TimerManager(Kit.Title("", 26));
        var summary = Row(gap: 22,
            Kit.Icon("quests", 96),
            Kit.Title(Strings.Entry("BattlePass", "QuestsHint"), 40),
            RoadParts.Tag(Palette.Violet, 52, Kit.Icon("clock", 32), Kit.Text(Strings.Entry("BattlePass", "EndsIn"), 24), timer),
            Spacer(),
            tokenProgress = new());
        return Group(
            summary.Padded(28, 0).Tall(SummaryHeight).FillWidth().Pin(Anchor.Top).With(Kit.PanelGround()),
            scroll.Fill(-Kit.Margin, SummaryHeight + 20, -Kit.Margin, 0)).Fill().Hidden();
    }
}
