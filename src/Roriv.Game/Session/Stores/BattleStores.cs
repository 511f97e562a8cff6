namespace Roriv.Game.Session.Stores;

/// <summary>The match that is being played or watched.</summary>
public sealed partial class SBattleData
{
    public Models.MatchMake matchMake = new();
    public BattleInitData initialData = new();
    public Map map = new();
    public BattleStatus battleStatus = new();
    public List<StatusEvent> gameEvents = [];
    public byte myTeamid;
    public byte myPid;
    public int myHeroId;
}

/// <summary>How the last match ended.</summary>
public sealed partial class SGameResult
{
    public GameResult gameResult = new();
}

/// <summary>The layouts of the on-screen controls.</summary>
public sealed class SCostumeInput
{
    /// <summary>Each battle fills in the positions, from where its screen has the controls.</summary>
    public readonly JoystickConfig JoystickDefaultConfig = new()
    {
        Buttons =
        [
            Control("Movement", DragSide.Left, JoyStickState.FixOnFinger),
            Control("Fire"),
            Control("Ultimate"),
            Control("Revive", DragSide.Left),
            Control("Reload"),
            Control("ActiveA"),
            Control("ActiveB"),
            Control("EmojiSpray"),
        ],
    };

    /// <summary>The player's own layout; without buttons until there is one.</summary>
    public JoystickConfig JoystickCurrentConfig = new();

    private static ButtonConfig Control(
        string name, DragSide side = DragSide.Right, JoyStickState type = JoyStickState.FixOnPlace) =>
        new() { ButtonName = name, Side = side, Type = type };
}
