/*
 * Lists the steps that BaseRewardsStat plays: the panel, the points, the tokens. The base class
 * runs through the list before it plays anything, so both groups are in place when the panel fades
 * in.
 */
namespace Roriv.Game.Battle;

/// <summary>The rewards of a tournament battle: its points, and pass tokens.</summary>
public sealed class TournamentResultRewardsStat(BattleSummary summary) : BaseRewardsStat(summary)
{
    protected override IEnumerable<Step> ShowResultSteps()
    {
        var tournament = Summary.Mine.tournamentResultData;
        var icon = new ImageDownloader { url = tournament.tournamentPointIconUrl, defaultIcon = Kit.IconPicture("tournament") };
        yield return PanelStep(StartStepDelay);
        yield return CountStep("TournamentPoints", icon.Sized(84), tournament.tournamentName.Text, tournament.tournamentPoint);
        yield return TokenStep();
    }
}
