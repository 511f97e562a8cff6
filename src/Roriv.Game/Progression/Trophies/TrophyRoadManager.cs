using Roriv.Game.Shop.Offers;

namespace Roriv.Game.Progression.Trophies;

// Not built yet: the page with its road and claims, and the panel that shows a season's reset before it is collected.
/// <summary>The page "TrophyRoad", which keeps the road and the player's place on it.</summary>
public sealed class TrophyRoadManager : UnbuiltPage
{
    private readonly RepeatedRequest roadRequest = new();
    private readonly RepeatedRequest resetClaim = new();

    private static STrophyRoad Store => Data.Instance.STrophyRoad;

    private static List<ArenaTrophyData> Arenas => Data.Instance.SCaches.ArenaData;

    public override void SetPageEvents()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetTrophyRoadComplete, (TrophyRoadAnswer)GetTrophyRoadComplete);
        this.Listen(connection, socket => ref socket.ClaimResetTrophyRoadRewardComplete, (SeasonResetAnswer)OnResetClaimed);
    }

    public override void SetPageProperty() => GetTrophyRoadData();

    public void ReloadTrophyRoad()
    {
        Store.receiveData = false;
        GetTrophyRoadData();
    }

    private static void ListHeroesOfArenas()
    {
        var inChests = Data.Instance.SCaches.herodata.FindAll(hero => !hero.isHidden && hero.chestConfig.isAvailable);
        foreach (var arena in Arenas)
        {
            arena.heroesInArena =
                [.. inChests.Where(hero => hero.chestConfig.minimumRequiredArena == arena.arenaIndex).Select(hero => hero.id)];
        }
    }

    private static void TriggerArenaOffer(int arena)
    {
        if (SaveManager.Load<List<int>>("LastPlayerArenaList") is not [var last] || last != arena)
            OffersManager.Instance.SetOfferData(OfferType.Arena, arena);

        SaveManager.Save("LastPlayerArenaList", new List<int> { arena });
    }

    /// <summary>The milestones are asked for only when there are none, or their season is over.</summary>
    private void GetTrophyRoadData() => roadRequest.Start(this, () =>
        SocketIOController.Instance.GetTrophyRoad(!Store.receiveData || Store.TrophyRoadData.CurrentSeasonEndDate <= Clock.Now));

    private void GetTrophyRoadComplete(TrophyRoadDataModel standing, List<BaseTrophyModel> road, bool isReset)
    {
        roadRequest.Stop();
        (Store.TrophyRoadData, Store.receiveData) = (standing, true);
        var arena = Arenas.Find(entry => entry.startArenaTrophy <= standing.Trophy && standing.Trophy <= entry.endArenaTrophy);
        standing.Arena = arena?.arenaIndex ?? standing.Arena;

        if (road.Count > 0)
            Store.Road = road;

        if (isReset)
            resetClaim.Start(this, () => SocketIOController.Instance.ClaimResetTrophyRoadRewards());

        ListHeroesOfArenas();
        TriggerArenaOffer(standing.Arena);
    }

    private void OnResetClaimed(string status, List<ResetTrophyHero> heroes, int gem, int gold, int? rewardToken)
    {
        if (!resetClaim.Stop())
            return;

        // The tokens are left out: they reach the balance when they have flown to their counter.
        Data.Instance.SPlayerProfile.player.SetBalances(gold, gem);
        var tokens = heroes.SelectMany(hero => hero.rewards).OfType<RewardTokenRewardModel>().Sum(reward => reward.GetValue());
        if (heroes.Count > 0)
            EventManager.Instance.SendGlobalEvent("CollectTrophyResetData", new CollectRewardUI { count = tokens });
    }
}
