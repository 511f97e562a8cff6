namespace Roriv.Game.Battle;

/// <summary>The match clock, the countdowns and banners, the battle's music and the ping.</summary>
public sealed partial class BattleUi : Component
{
    private const int FinalSeconds = 10;
    private const int NoFuseCountdown = 100;
    private const float PingInterval = 1;

    private static readonly string[] MusicList = ["Music_Battle", "Music_Battle_2"];

    private static readonly PingColor[] PingColors =
        [new(100, Palette.Pistachio.Light), new(200, Palette.Saffron.Light), new(300, Palette.Pomegranate.Light)];

    private string musicName = "";
    private int secondsLeft = int.MaxValue;
    private int fuseSeconds = NoFuseCountdown;
    private int countDownValue;
    private int deathTimer;
    private float countDownPitch = 1;
    private bool isOvertime;
    private bool hasEnded;

    private static BattleManager Battle => BattleManager.Instance;

    public void ShowStartBattle()
    {
        AudioManager.Instance.Play(AudioType.Music, "SUB_StartFight");
        Announce(startBattle, seconds: 0.7f);
    }

    protected override void OnFirstFrame()
    {
        this.Listen(Battle, battle => ref battle.GetPlayerStatusEvent, OnGetPlayerStatus);
        this.Listen(Battle, battle => ref battle.OnJoinCompleteEvent, () => Repeat(ShowPing, 0, PingInterval));
        this.Listen(Battle.camera_Battle, camera => ref camera.onCamTransitionDoneAct,
            () => timerParent.FadeWhen(Battle.Mode.timerState));
        this.Listen(UDPClient.Instance, client => ref client.onFuseCountdownUpdatedAct, OnFuseCountdownUpdated);
        this.Listen(UDPClient.Instance, client => ref client.onFootballCountdownUpdatedAct, OnCountdownUpdated);

        // The map has not arrived yet, and the store may still hold the last battle's.
        musicName = Battle.Store.matchMake.mode == GameMode.Football ? "Music_Battle_Football" : Chance.Pick(MusicList);
        AudioManager.Instance.Play(AudioType.Music, musicName, loop: true);
    }

    private void OnGetPlayerStatus()
    {
        CheckGameTimer();
        var isOver = Battle.Store.battleStatus.gameEndState;
        if (Battle.Mode.lastKillState && Battle.Store.IsMatchPoint(Battle.Mode.requirePoint))
            lastKillNotice.FadeWhen(!isOver);
        if (Battle.Mode.deathTimerState)
            CheckDeathTimer(isOver);
        if (isOver && !hasEnded)
            OnGameEnd();
    }

    private void CheckGameTimer()
    {
        var (join, status) = (Battle.Store.initialData, Battle.Store.battleStatus);
        var left = join.modeTime - (int)status.gameTime;
        if (left < 0 && join.overTime > 0 && !isOvertime && !status.gameEndState)
            StartOvertime();
        left = Math.Max(0, left + (isOvertime ? join.overTime : 0));
        if (left == secondsLeft || hasEnded)
            return;

        secondsLeft = left;
        timerLabel.Text = $"{left / 60}:{left % 60:00}";
        if (left > FinalSeconds)
            return;
        timerPlate.Picture = HudKit.PictureOf("timer-plate-red");
        timerLabel.Bump();
        if (left < fuseSeconds)
            OnCountdownUpdated(true, left);
    }

    private void StartOvertime()
    {
        isOvertime = true;
        AudioManager.Sfx("SFX_Overtime");
        AudioManager.Instance.Play(AudioType.Music, $"{musicName}_Overtime", loop: true);
        Announce(overtimeNotice, seconds: 0.5f);
    }

    private void OnFuseCountdownUpdated(bool isRunning, int countdown)
    {
        var seconds = Math.Min(countdown, secondsLeft);
        fuseSeconds = isRunning ? seconds : NoFuseCountdown;
        OnCountdownUpdated(isRunning, seconds);
    }

    private void OnCountdownUpdated(bool isRunning, int value)
    {
        if (!isRunning)
        {
            (countDownPitch, countDownValue) = (1, 0);
            countDown.ScaleTo(0, 0.5f);
            return;
        }
        if (value < 1 || value == countDownValue)
            return;
        AudioManager.Instance.Play(AudioType.SFX, "SFX_Countdown", loop: false, volume: 1, countDownPitch);
        countDownPitch += 0.02f;

        // Above the player's hero, who stands in the middle, and beside the other notice.
        countDown.Pin(Anchor.Top, lastKillNotice.ActiveSelf ? -300 : 0, 164);
        Strike(countDown, countDownValue = value);
        countDown.Node.FadeTo(0, 0.25f).Delayed(0.7f).OnComplete(() => countDown.Node.SetActive(false));
    }

    private void CheckDeathTimer(bool isOver)
    {
        var own = Battle.GetPlayerStatus(Battle.Store.myPid);
        var isDead = own.state == PlayerStatusType.Dead && !isOver;
        var seconds = isDead ? (int)MathF.Ceiling(own.deadTimer) : 0;
        if (isDead && !(death.ActiveSelf && death.Interactable))
            Battle.MainPlayer?.playerView.PlayDeathEffect();
        death.FadeWhen(isDead, hideSeconds: HudKit.ShowSeconds);
        if (seconds != deathTimer && seconds >= 1)
        {
            AudioManager.Sfx("SFX_Countdown");
            Strike(deathCountDown, seconds);
        }
        deathTimer = seconds;
    }

    private void OnGameEnd()
    {
        hasEnded = true;
        AudioManager.Instance.StopBaseMusic();
        AudioManager.Instance.Play(AudioType.Music, "SUB_EndFight");
        Announce(gameFinish, seconds: 1.3f);
        CancelCall(ShowPing);
        ping.Vanish();
    }

    private void ShowPing()
    {
        var value = UDPClient.Instance.pingValue;
        pingText.Phrase = HudKit.Words("Ping").With("{ms}", value);
        pingText.Color = pingIcon.Color = (Array.Find(PingColors, step => step.pingValue >= value) ?? PingColors[^1]).color;

        // In the first lesson the guide stands in its place.
        ping.FadeWhen(Battle.Store.map.gameMode != GameMode.Tutorial1);
    }
}
