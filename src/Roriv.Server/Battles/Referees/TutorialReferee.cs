namespace Roriv.Server.Battles.Referees;

// Not built yet: the lessons' scripts and maps.
/// <summary>The first two tutorial battles: a duel that the first kill decides.</summary>
public sealed class TutorialReferee(World world) : Referee(world)
{
    public override float CapsuleSeconds => 0;

    public override void OnDeath(HeroFighter victim, HeroFighter killer) => Points[1 - victim.Team]++;
}
