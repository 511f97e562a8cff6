namespace Roriv.Game.Session.Models;

/// <summary>A lobby theme of the catalogue.</summary>
public sealed class LobbyThemeModel
{
    public int Id;
    public LocalizeName Name = new();
    public bool Active;
    public bool Salable;
    public bool HasReward;
    public bool HasMusic;

    /// <summary>When not empty, the theme's reward is this bundle of the shop instead of <see cref="Reward"/>.</summary>
    public string BundleId = "";
    public BaseRewardModel? Reward;
    public PurchasePrice Price = new();
}

/// <summary>A lobby theme that the player owns.</summary>
public sealed class PlayerThemeModel
{
    public int Id;

    /// <summary>From when the theme's reward can be claimed again; none when it can be claimed now.</summary>
    public DateTime? claimTime;
}
