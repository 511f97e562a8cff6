namespace Roriv.Game.Session.Models;

/// <summary>The modes on offer and the features that the player has unlocked.</summary>
public sealed class PlayerDataModel
{
    public Modes Modes = new();
    public UnlockedEvents UnlockedEvents = new();
    public DateTime ServerDate;

    /// <summary>The server's time now: its date, and the time since that came.</summary>
    internal DateTime ServerNow => ServerDate + (Clock.UtcNow - ReceivedAt);

    internal DateTime ReceivedAt { get; init; }
}

/// <summary>The mode rotation, and when it turns next.</summary>
public sealed class Modes
{
    public List<GameMode> AvailableModes = [];
    public List<GameMode> SwitchableModes = [];
    public DateTime ExpireTimeSpan;

    /// <summary>How long each mode of the rotation has its turn.</summary>
    public TimeSpan Period = TimeSpan.FromDays(1);
}

/// <summary>Which features of the lobby are open.</summary>
public sealed class UnlockedEvents
{
    public bool ModeSwitching;
    public bool Quests;
    public bool ShopDailyOffer4;
    public bool ShopDailyOffer5;
    public bool ShopDailyOffer6;
    public bool TeamUp;
    public bool Tournament;
    public bool PiggyBank;
    public bool EmojiSpray;
    public bool Clan;
}
