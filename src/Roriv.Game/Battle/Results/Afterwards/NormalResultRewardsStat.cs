namespace Roriv.Game.Battle;

/// <summary>The rewards of an ordinary battle: trophies along the arenas, pass tokens, and a victory's chest.</summary>
public sealed class NormalResultRewardsStat(BattleSummary summary) : BaseRewardsStat(summary)
{
    protected override IEnumerable<Step> ShowResultSteps()
    {
        var arena = Node.Add(new ArenaProgress(Summary.Mine).At(0, -270));
        yield return new Step(() => Tween.Sequence().Wait(StartStepDelay).Append(arena.Play()), arena.ShowEnd);
        yield return PanelStep();
        yield return TokenStep();

        // The server gives the odd chest without a victory too, and it should not turn up in the lobby unannounced.
        if (Summary.Outcome != Outcome.Victory && Summary.Mine.chestType == ChestType.None)
            yield break;
        var chest = AddGroup(new BattleRewardChestUi(Summary.Mine.chestType, Summary.Mine.hasCalendarEventBox));
        yield return new Step(() => chest.FadeTo(1, 0.5f), () => chest.Alpha = 1);
    }
}
