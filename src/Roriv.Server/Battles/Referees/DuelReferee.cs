namespace Roriv.Server.Battles.Referees;

/// <summary>The second tutorial battle: one against one, and a point for each knockout.</summary>
public sealed class DuelReferee(World world) : Referee(world)
{
    public event Action? PupilWon;

    public override float CapsuleSeconds => 0;

    public override void OnDeath(HeroFighter victim, HeroFighter killer)
    {
        AddPoint(1 - victim.Team);
        if (Points[1 - victim.Team] == World.Rules.RequirePoint && victim.Seat.IsBot)
            PupilWon?.Invoke();
    }
}
