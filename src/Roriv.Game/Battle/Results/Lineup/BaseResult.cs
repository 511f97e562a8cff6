using Roriv.Engine.Sound;

namespace Roriv.Game.Battle;

/// <summary>The stage of the result: the heroes in a line, then the outcome, the gains and the way on.</summary>
public abstract partial class BaseResult(BattleSummary summary) : Component
{
    public const float HeroFadeDelay = 0.2f;
    public const float HeroFadeDuration = 0.3f;
    public const float HeroPlaceDelay = 0.15f;

    protected const float RowPitch = 296;
    protected const float OffScreenX = 2000;
    protected const float GrowSeconds = 1.5f;
    protected const float OwnHeroScaling = 1.25f;

    private const float StepSeconds = 0.3f;

    protected BattleSummary Summary => summary;

    /// <summary>The seconds that the rows take to appear.</summary>
    protected abstract float LineupSeconds { get; }

    public void Show()
    {
        this.Listen(GameResultManager.NextEvent, OnClickGameResultNextBtn);
        InitModeData();
        PlayMusic();
        Node.Faded(0).FadeTo(1, 0.2f);

        var steps = Tween.Sequence().Wait(LineupSeconds).Append(ribbon.ScaleTo(1, 0.5f).Eased(Ease.OutBack).OnStart(Celebrate));
        if (!summary.IsTournament)
        {
            StatUiItem.Write(trophyValue, summary.TrophyChange);
            steps.Append(gains.FadeTo(1, StepSeconds));
        }
        if (summary is { IsTournament: false, Mine.mvpTrophy: > 0 } && summary.IsMvp(summary.MyPid))
        {
            mvpValue.Text = $"+{summary.Mine.mvpTrophy}";
            mvpParent.SetActive(true);
            steps.Append(mvpParent.FadeTo(1, StepSeconds));
        }
        steps.Append(nextButton.FadeTo(1, StepSeconds)).OnComplete(() => nextButton.Node.Interactable = true);
    }

    public static string MusicOf(Outcome outcome) => outcome switch
    {
        Outcome.Victory => "SUB_WinFight",
        Outcome.Defeat => "SUB_LooseFight",
        _ => "SUB_DrawFight",
    };

    /// <summary>Puts the rows on the <see cref="stage"/>.</summary>
    protected abstract void InitModeData();

    /// <summary>Clears the stage for the rewards, but for the player's own side.</summary>
    protected abstract void MakeWay();

    /// <summary>Nothing for a participant whose hero was not loaded.</summary>
    protected GameResultPlayerInfo? AddRow(Node parent, Seat seat, float x) =>
        summary.Heroes.TryGetValue(seat.Pid, out var hero)
            ? parent.Add(new GameResultPlayerInfo(summary, seat, hero).At(x, 0))
            : null;

    protected static void Dismiss(IElement element, float x, float seconds) =>
        element.MoveXTo(x, seconds).OnComplete(() => element.Node.SetActive(false));

    /// <summary>A player who lingers here is left with the lobby's music, unless he is searching for the next battle.</summary>
    private void PlayMusic()
    {
        var (audio, tune) = (AudioManager.Instance, MusicOf(summary.Outcome));
        audio.StopBaseMusic();
        audio.Play(AudioType.Music, tune);

        // A routine would end when this view moves on to the next page.
        CallLater(PlayLobbyMusic, AudioClip.Load(tune).Length);
    }

    private static void PlayLobbyMusic()
    {
        if (!AudioManager.Instance.baseAudio.IsPlaying)
            AudioManager.Instance.Play(AudioType.Music, "Music_Menu", loop: true);
    }

    private void OnClickGameResultNextBtn()
    {
        nextButton.SetActive(false);
        MakeWay();
    }
}
