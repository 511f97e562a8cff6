using Roriv.Game.Progression.Trophies.Reset;

namespace Roriv.Game.Progression.Trophies;

// The end of a season. Its tokens are paid by then, but reach the balance only when they have flown to their counter.
public sealed partial class TrophyRoadManager
{
    private const string ResetData = "ResetTrophyRoad";

    private ResetTrophyRoadManager? resetTrophyRoadManager;
    private Uncollected? uncollected;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (uncollected is { Balance: { } total } reset)
            reset.Player.rewardToken = total;
        CollectReset();
    }

    private void ClaimReset()
    {
        var change = new AccountChange(
            this, "ClaimResetTrophyRoadRewards", () => SocketIOController.Instance.ClaimResetTrophyRoadRewards())
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
        };
        change.On(socket => ref socket.ClaimResetTrophyRoadRewardComplete, (_, heroes, gem, gold, tokens) => change.Take(() =>
        {
            var player = Data.Instance.SPlayerProfile.player;
            var road = heroes.Count > 0 ? Existing : null;
            player.SetBalances(gold, gem, road is null ? tokens : null);
            road?.AnnounceReset(new(player, heroes, tokens));
        })).Start();
    }

    private void AnnounceReset(Uncollected reset)
    {
        uncollected = reset;
        After(Wait.Until(() => PageManager.IsFree), () =>
        {
            // Opening the page that is already shown hands it no data.
            if (isActivated)
                ShowResetPanel();
            else
                PageManager.Instance.ShowPageByName(pageName, saveLast: true, ResetData);
        });
    }

    private void ShowResetPanel()
    {
        HideRoad();
        resetTrophyRoadManager?.Node.Destroy();
        resetTrophyRoadManager = Root.Add(new ResetTrophyRoadManager(onCollect: Back));
        resetTrophyRoadManager.Init(uncollected?.Heroes ?? []);
    }

    /// <summary>However the panel is left, its tokens are collected.</summary>
    private void CloseResetPanel()
    {
        if (!resetTrophyRoadManager.IsAlive())
            return;
        resetTrophyRoadManager.Node.Destroy();
        if (uncollected is { Balance: { } total } reset)
            reset.Player.rewardToken = total - reset.Tokens;
        CollectReset();
    }

    private void CollectReset()
    {
        if (uncollected is not { Tokens: var tokens })
            return;
        uncollected = null;
        EventManager.Instance.SendGlobalEvent("CollectTrophyResetData", new CollectRewardUI { count = tokens });
    }

    /// <param name="Total">The balance with the reset's tokens in it, if the server named it.</param>
    private sealed record Uncollected(Player Player, List<ResetTrophyHero> Heroes, int? Total)
    {
        private readonly int before = Player.rewardToken;

        public int Tokens => Heroes.Sum(ResetTrophyRoadHeroCard.TokensOf);

        /// <summary>An answer that has set the balance since, as a purchase's does, includes the tokens and is newer.</summary>
        public int? Balance => Player.rewardToken == before ? Total : Player.rewardToken;
    }
}
