using Roriv.Game.Progression.Trophies;

namespace Roriv.Game.Lobby.Progress;

/// <summary>
/// The player's trophies within the arena, and the way to the trophy road. What it showed last is saved, so that after a
/// battle it can count from there.
/// </summary>
public sealed partial class TrophyButtonUI : ProgressWidget
{
    private const string SavedKey = "TrophyDataUI";
    private const float CountSeconds = 0.9f;

    private TrophyDataUI? shown;
    private bool isReplaying;

    private static TrophyRoadDataModel Live => Stores.STrophyRoad.TrophyRoadData;

    private static bool ComesFromBattle => PreviousSceneTracker.Instance.GetPreviousScene() == PreviousSceneState.Battle;

    /// <summary>Catches up with the stored road: after a battle by a replay, otherwise at once.</summary>
    public void SetTrophyButtonData()
    {
        if (isReplaying)
            return;

        // Whoever came back straight to a battle gets the road only now.
        if (shown is null)
            Show(StateToStartFrom());
        if (!ComesFromBattle || IsWithheld || shown!.Trophy == Live.Trophy)
            Show(LiveState());
        else if (Live.Arena > shown.Arena && IsFirstEntry())
            Celebrate();
        else
            Replay(shown).Forget();
    }

    public void OnTrophyRoadButtonClick()
    {
        if (MayOpen(Stores.STrophyRoad))
            ConfirmAndOpen(TrophyRoadManager.PageName);
    }

    protected override void OnEnabled()
    {
        if (Stores.STrophyRoad.HasData && !isReplaying)
            Show(StateToStartFrom());
    }

    private static TrophyDataUI LiveState() => new()
    {
        Trophy = Live.Trophy,
        HighestTrophy = Live.HighestSeasonTrophy,
        Arena = Live.Arena,
        HighestArena = Live.HighestArena,
        CurrentSeasonId = Live.CurrentSeasonId,
        publicId = OwnId,
    };

    private static TrophyDataUI StateToStartFrom()
    {
        var live = LiveState();
        return ComesFromBattle && SaveManager.Load<TrophyDataUI>(SavedKey) is { Trophy: >= 0 } saved
            && (saved.CurrentSeasonId, saved.publicId, saved.Arena) == (live.CurrentSeasonId, live.publicId, live.Arena)
            ? saved
            : live;
    }

    private static List<PlayUnlcokedArenaSaveModel> EnteredArenas() =>
        SaveManager.Load<List<PlayUnlcokedArenaSaveModel>>(nameof(PlayUnlcokedArenaSaveModel)) ?? [];

    /// <summary>The trophy road celebrates a new arena once a season.</summary>
    private static bool IsFirstEntry() =>
        Live.Arena >= Live.HighestArena
        && !EnteredArenas().Exists(entry => (entry.arenaIndex, entry.seasonId) == (Live.Arena, Live.CurrentSeasonId));

    private void Celebrate()
    {
        EventManager.Instance.SendGlobalEvent("OpenNewArena");
        var entered = EnteredArenas();
        entered.Add(new() { arenaIndex = Live.Arena, seasonId = Live.CurrentSeasonId });
        SaveManager.Save(nameof(PlayUnlcokedArenaSaveModel), entered);
        Show(LiveState());
        var (lobby, earliest) = (LobbyPage, Clock.Time + 0.03f);
        lobby.After(
            Wait.Until(() => Clock.Time >= earliest && PageManager.IsFree && lobby.IsInFront),
            () => Open(TrophyRoadManager.PageName));
    }

    private async Task Replay(TrophyDataUI state)
    {
        isReplaying = true;
        var goal = LiveState();
        if (goal.Trophy > state.Trophy && !await Receive("TrophyReward", goal.Trophy - state.Trophy))
            return;

        while (state.Arena != goal.Arena && ArenaRange.Of(state.Arena) is { } arena)
        {
            var climbs = goal.Arena > state.Arena;
            await CountTo(state, climbs ? arena.End : arena.Start);
            state.Arena += climbs ? 1 : -1;
            milestoneMarker.ResetMileStone();
            Show(state, changesArena: true);
        }

        await CountTo(state, goal.Trophy);
        isReplaying = false;
        Show(LiveState());
    }

    private Tween CountTo(TrophyDataUI state, int end) => Tween.Count(state.Trophy, end, CountSeconds, trophies =>
    {
        if (trophies != state.Trophy)
            AudioManager.Sfx("SFX_CollectTrophy");

        state.Trophy = trophies;
        ShowCount(state);
    }).For(this);

    private void Show(TrophyDataUI state, bool changesArena = false)
    {
        shown = state;
        SaveManager.Save(SavedKey, state);

        var reached = Math.Max(state.Trophy, Live.HighestSeasonTrophy);
        var waiting = Live.TrophyRoadRewardQueue.Count(entry => !entry.claimed && entry.trophyMilestone <= reached);
        badge.ShowCount(waiting);
        ShowRewardLook(plate, waiting > 0);
        ShowCount(state);
        if (ArenaRange.Of(state.Arena) is not { } arena)
            return;

        milestoneMarker.Init(arena);
        if (changesArena)
            trophyButtonAnimator.Play("MoveToNextArena");
        else
            ChangeArenaNameInAnimation();
    }

    private void ShowCount(TrophyDataUI state)
    {
        trophyText.Text = $"{state.Trophy}";
        if (ArenaRange.Of(state.Arena) is { } arena)
            trophySlider.Value = arena.ShareOf(state.Trophy);
    }

    private void ChangeArenaNameInAnimation()
    {
        var arena = shown?.Arena ?? 0;
        arenaIcon.Picture = Art.ArenaBadge(arena + 1);
        arenaName.Phrase = Strings.Entry("TrophyRoad", $"Arena_{arena}");
    }
}
