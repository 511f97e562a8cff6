using Roriv.Game.Tutorials;

namespace Roriv.Game.Battle;

// From the moment that a match is found until its scene is loaded.
public sealed partial class MatchMake
{
    private const float DelayBetweenCards = 0.7f;
    private const float TimeToLook = 3;

    private (SocketTypes Type, bool IsFullyEnabled, bool Reloads) stateBeforeBattle;

    private IEnumerator<Wait> PresentMatch()
    {
        var match = Store.matchMake;
        ShowCount(match.playerRequired, match.playerRequired);
        InitialBattle();
        HideSearching();
        _ = LoadPlayers([.. match.teams.SelectMany(team => team.players)]);
        yield return Wait.Seconds(0.5f);

        ShowFound();
        foreach (var (card, player, color) in CardsToReveal(match))
        {
            card.color = color;
            card.Reveal(player);
            yield return Wait.Seconds(DelayBetweenCards);
        }
        SendAnalytics(match.mode);
        yield return Wait.Seconds(TimeToLook);
        Stage.Load("Battle");
    }

    private void InitialBattle()
    {
        isEnteringBattle = true;
        stateBeforeBattle = (Data.Instance.socketType, Socket.socketIOFullEnable, ReloadManager.Instance.GetReloadState());
        ReloadManager.Instance.SetReloadState(false);
        _ = TutorialManager.Instance.SleepTutorial();
        PreviousSceneTracker.Instance.SetPreviousScene(PreviousSceneState.Menu);
        Data.Instance.SetSocketState(SocketTypes.None, false);
    }

    /// <summary>Without this the page that comes back would not notice a lost connection.</summary>
    private void AbandonBattle()
    {
        isEnteringBattle = false;
        Data.Instance.SetSocketState(stateBeforeBattle.Type, stateBeforeBattle.IsFullyEnabled);
        ReloadManager.Instance.SetReloadState(stateBeforeBattle.Reloads);
    }

    private static async Task LoadPlayers(List<MatchMakePlayer> players)
    {
        foreach (var section in (HeroSection[])[HeroSection.MenuHero, HeroSection.BattleHero])
        {
            await AddressableManager.Instance.Load(players
                .Select(player => Data.Instance.HeroesSkinsData.GetHeroReference(player.heroId, player.skinId, section))
                .OfType<AssetReference>()
                .Distinct());
        }
    }

    private void SendAnalytics(GameMode mode)
    {
        var data = Data.Instance;
        var isNewcomer = !data.SPlayerData.PlayerData.UnlockedEvents.ModeSwitching;
        AnalyticsManager.Design("Battle", $"Mode{(int)mode}", isNewcomer ? "Start" : "Play");
        AnalyticsManager.Design("Battle", $"Hero{data.SPlayerProfile.player.selectedHero}", "Pick");
        var slot = data.STournament.tournamentsSlot.tournamentSlots.Find(slot => slot.tournamentId == tournamentId);
        if (tournamentId != "" && tournamentMode != GameMode.None && slot is not null)
            AnalyticsManager.Design("Tournament", slot.name.EN, "Battle");
    }
}
