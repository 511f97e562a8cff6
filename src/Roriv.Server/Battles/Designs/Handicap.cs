namespace Roriv.Server.Battles.Designs;

/// <summary>The shares of his health and of his damage that a hero is left with.</summary>
public sealed record Handicap(float Health = 1, float Damage = 1)
{
    /// <summary>The bots of the tutorial battles are there to be beaten.</summary>
    public static Handicap Of(Seat seat, GameMode mode) => !seat.IsBot ? new() : mode switch
    {
        GameMode.Tutorial1 => new(Damage: 0.1f),
        GameMode.Tutorial2 or GameMode.Tutorial3 or GameMode.Tutorial4 => new(Health: 0.5f, Damage: 1 / 3f),
        _ => new(),
    };
}
