using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments;

/// <summary>The tab "Role": the rules, and in a build with lotteries also theirs.</summary>
public sealed class TournamentRolesTabController : Component
{
    private ScrollView rolesScroller = null!;
    private Node lotteryRoleObjects = null!;

    public void ShowPage()
    {
        lotteryRoleObjects.SetActive(MarketplaceManager.Instance.marketPlaceData.storeConfig.activeLotteryInTournament);
        rolesScroller.Offset = 0;
    }

    protected override Node Build() => Group(rolesScroller = Kit.Scroll(Column(gap: 14,
        Rule("tournament", TournamentText("RuleJoinTitle"), TournamentText("RuleJoin")),
        Rule("tournament-point", TournamentText("RulePointsTitle"), TournamentText("RulePoints")),
        Rule("heart", TournamentText("RuleHeartsTitle"), TournamentText("RuleHearts")),
        Rule("clock", TournamentText("RuleEndTitle"), TournamentText("RuleEnd")),
        Rule("chest-big", TournamentText("RulePrizesTitle"), TournamentText("RulePrizes")),
        lotteryRoleObjects = Rule("gift", TournamentText("RuleLotteryTitle"), TournamentText("RuleLottery")).Named("LotteryRule"))
        .Padded(16, 4)));

    private static Node Rule(string icon, Phrase title, Phrase text) => Row(gap: 28,
            Kit.Icon(icon, 104),
            Column(gap: 2,
                Kit.Title(title, 34).Tinted(Palette.Saffron.Light),
                Kit.Paragraph(text, 28).AlignedTo(TextAlign.Start).FillWidth()).Aligned(Align.Start).FillWidth())
        .Padded(28, 18).FillWidth().With(Kit.Card());
}
