namespace Roriv.Server.Bots;

// Whom a bot leaves alone, so that a battle begins calmly and a beginner gets to play.
public sealed partial class Bot
{
    private const int BeginnerTrophies = 200;

    /// <summary>After the opening: how long the gentlest hunters only roam, and how long they spare a quiet beginner.</summary>
    private const float RoamSeconds = 5, SpareSeconds = 14;

    /// <summary>Whoever has fired within this time has asked for a fight.</summary>
    private const float ProvokedSeconds = 3;

    /// <summary>The cells that every hero's player sees above and below him.</summary>
    private const float NarrowestView = 6;

    private bool IsBeginner(Fighter fighter) =>
        !World.Rules.IsPractice && fighter is HeroFighter { Seat: { IsBot: false, Trophies: < BeginnerTrophies } };

    /// <summary>A person is not shot at from above or below his screen.</summary>
    private bool IsOffScreenOf(Fighter other) =>
        other is HeroFighter { Seat.IsBot: false } && MathF.Abs(other.Centre.Y - hero.Centre.Y) > NarrowestView;

    private bool Spares(Fighter other) => IsLeftInPeace(other) || IsAnothersBeginner(other);

    private bool IsLeftInPeace(Fighter other) =>
        World.Rules.IsFreeForAll && other.Gun.SinceShot > ProvokedSeconds
        && World.Time < World.Rules.OpeningSeconds + (IsBeginner(other) ? SpareSeconds : BySkill(RoamSeconds, 0));

    /// <summary>Never two on one: he is left to the enemy nearest to him, unless he is making off with the prize.</summary>
    private bool IsAnothersBeginner(Fighter other) =>
        IsBeginner(other) && !Errands.IsCarrier(other)
        && World.NearestHero(other.Centre, float.PositiveInfinity, rival => rival.Team != other.Team) != hero;

    /// <summary>A stray shot could hit a beginner who is still being left in peace.</summary>
    private bool HasBystander() =>
        World.NearestHero(Here, hero.Gun.Weapon.Reach + 1, other => other != hero && IsBeginner(other) && IsLeftInPeace(other))
            is not null;
}
