namespace Roriv.Game.Progression.Profile;

// Not built yet: the profile's favourite hero, and sending the choice to the server.
/// <summary>The hero shown on the player's profile.</summary>
public sealed class HeroProfile
{
    public void SelecProfileHero(int heroId, int skinId) { }
}
