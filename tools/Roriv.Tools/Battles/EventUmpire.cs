using Roriv.Server.Battles.Simulation;
using static Roriv.Rules.Events.StatusEventType;

namespace Roriv.Tools.Battles;

/// <summary>Reads the battle's events. A client can only show what begins once, and ends only after it has begun.</summary>
internal sealed class EventUmpire(World world)
{
    private readonly HashSet<int> bullets = [];
    private readonly HashSet<int> pets = [];
    private readonly HashSet<int> transformed = [];
    private readonly Dictionary<int, StatusEventType> lives = [];
    private int read;

    public void Watch()
    {
        for (; read < world.Events.Entries.Count; read++)
        {
            var wire = new Wire(world.Events.Entries[read]) { MapHeight = world.Map.Height };
            var happened = StatusEvent.Read(wire);
            if (happened is null || !wire.Unread.IsEmpty)
                throw new Foul($"An event cannot be read: {(StatusEventType)world.Events.Entries[read][0]}");
            if (!Follows(happened))
                throw new Foul($"An event is out of turn: {happened.eventType}", $"number {happened.eventId}");
        }
    }

    public void WatchEnd()
    {
        Watch();
        if (bullets.Count > 0)
            throw new Foul("Bullets fly on after the end", $"{bullets.Count}");
    }

    private bool Follows(StatusEvent happened) => happened switch
    {
        BulletSpawnEvent { eventType: Event_Bullet_Spawn } shot => bullets.Add(shot.battleBullet.uniqueID),
        BulletSpawnEvent bounce => bullets.Contains(bounce.battleBullet.uniqueID),
        BulletPositionEvent hit => bullets.Contains(hit.uniqueID),
        BulletEvent end => bullets.Remove(end.uniqueID),
        PetSpawnEvent pet => pets.Add(pet.petInitData.pid),
        PetDeadEvent pet => pets.Remove(pet.pid),
        PlayerTransformEvent hero => transformed.Add(hero.pid),
        PlayerInverseTransformEvent hero => transformed.Remove(hero.pid),
        PlayerEvent hero => Lives(hero),
        _ => true,
    };

    private bool Lives(PlayerEvent happened)
    {
        var before = lives.GetValueOrDefault(happened.pid, Event_Player_Alive);
        if (happened is not (PlayerAliveEvent or PlayerCapsuleEvent or PlayerDeadEvent or PlayerRespawningEvent))
            return true;

        lives[happened.pid] = happened.eventType;
        return happened.eventType switch
        {
            Event_Player_Alive => before is Event_Player_Capsule or Event_Player_Respawning,
            Event_Player_Capsule => before is Event_Player_Alive,
            Event_Player_Dead => before is Event_Player_Alive or Event_Player_Capsule,
            _ => true,
        };
    }
}
