using Roriv.Game.Shop.Offers;

namespace Roriv.Game.Battle;

/// <summary>Tells the rest of the game how a battle ended: offers, the tutorial, the hero's streak and analytics.</summary>
internal static class ResultRecords
{
    public static void Keep(BattleSummary summary)
    {
        // What a viewer saw was somebody else's battle.
        if (summary.Match.isViewer)
            return;
        var (outcome, heroId) = (summary.Outcome, Data.Instance.SBattleData.myHeroId);
        if (outcome == Outcome.Defeat)
            OffersManager.Instance.SetOfferData(OfferType.LoseByHero, heroId);
        if (outcome == Outcome.Victory)
            BattleManager.Existing?.DoneBattleTutorialTask();
        OffersManager.Instance.SetOfferData(OfferType.PlayByHero, heroId);
        OffersManager.Instance.SetOfferData(OfferType.PlayCount, null);

        var player = Data.Instance.SPlayerProfile.player;
        SetPlayerHeroWins(player.selectedHero, outcome);
        var level = player.heroes.Find(hero => hero.heroid == player.selectedHero)?.level ?? 0;
        var word = outcome switch { Outcome.Victory => "Win", Outcome.Defeat => "Lose", _ => "Draw" };
        AnalyticsManager.Design("Battle", summary.Match.mode, player.selectedHero, level, word);
        AnalyticsManager.Design("Battle", $"Hero{heroId}", word);
    }

    private static void SetPlayerHeroWins(int heroId, Outcome outcome)
    {
        var streak = WinHeroData.Load(heroId);
        streak.StrikeWinCount = outcome == Outcome.Victory ? streak.StrikeWinCount + 1 : 0;
        streak.StrikeLooseCount = outcome == Outcome.Defeat ? streak.StrikeLooseCount + 1 : 0;
        streak.Save();
    }
}
