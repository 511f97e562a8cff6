namespace Roriv.Game.Session.Models;

/// <summary>Which parts of the battle and result screens a mode shows.</summary>
public sealed partial class BattleModeModel
{
    public GameMode modeType;

    /// <summary>The highest score that the HUD shows.</summary>
    public byte maxPoint;

    /// <summary>The score that wins.</summary>
    public int requirePoint;
    public bool cameraStartFromCenter;
    public bool skipShowCameraTransition;
    public bool deathTimerState;
    public bool lastKillState;
    public bool timerState = true;
    public bool logInfoState = true;
    public bool voiceState = true;
    public bool playersInfoState = true;
    public bool spawnPointState = true;
    public float playDeathWaitTime = 1;
    public bool teammateModeState = true;
    public bool rotateHeroState = true;
    public bool sortResultStatByPlace;
    public bool addFriendStateInResult = true;
    public bool playerRankStateInResult = true;
    public bool showIndicator = true;
    public bool mvpStateInResult = true;
}

/// <summary>The pictures of a mode, and whether it is listed.</summary>
public sealed class GameModeType
{
    public GameMode type;
    public Picture? icon;
    public Picture? modeImage;
}
