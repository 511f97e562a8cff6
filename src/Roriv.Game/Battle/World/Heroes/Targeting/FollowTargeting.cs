namespace Roriv.Game.Battle;

public enum FollowTargetAlgorithms { Distance, BFS }

/// <summary>Chooses whom one of the player's pets follows, and finds its way there.</summary>
public sealed class FollowTargeting(PlayerManager pet, FollowTargetAlgorithms followTargetAlgorithms)
{
    private readonly Routing routing = new() { onError = Log.Error };

    /// <summary>The corners and the end of the route found last. The next search refills it.</summary>
    public Queue<Vector2> walkablePath => routing.walkablePath;

    private static BattleManager Battle => BattleManager.Instance;

    public PlayerManager? FindTarget(FollowTargetTypes type, float range)
    {
        var candidates = Candidates(type).FindAll(other => other != pet && FireTargeting.IsLive(other));
        var followsAllies = type is FollowTargetTypes.FollowNearestAllay or FollowTargetTypes.FollowWeakestAllay;
        if (type is FollowTargetTypes.FollowWeakestEnemy or FollowTargetTypes.FollowWeakestAllay)
        {
            var weakest = candidates.Where(other => other.playerData.health > 0)
                .OrderBy(other => (other.playerData.health, DistanceTo(other)));
            return Shortlist(weakest, followsAllies).LastOrDefault();
        }

        if (followTargetAlgorithms == FollowTargetAlgorithms.BFS)
        {
            var routes = candidates.Select(other => (Target: other, Steps: StepsTo(other))).Where(route => route.Steps < range);
            return routes.OrderBy(route => route.Steps).FirstOrDefault().Target;
        }

        return Shortlist(candidates.OrderBy(DistanceTo), followsAllies).LastOrDefault(other => GridDistanceTo(other) < range);
    }

    /// <summary>Fills <see cref="walkablePath"/>; it stays empty when no way leads there.</summary>
    public void FindTargetPathway(PlayerManager target) => routing.FindPathway(new()
    {
        map = Battle.GridPhysics.StandingBlocks(),
        width = Battle.map.width,
        height = Battle.map.height,
        position = CellOf(pet),
        target = CellOf(target),
    });

    /// <summary>The cell under the middle of the box.</summary>
    private static Vector2 CellOf(PlayerManager body) =>
        Vector2.Truncate(body.Node.Position + new Vector2(BattleGrid.playerWidth / 2));

    /// <summary>The first one; for a pet that looks after allies, also the one after its owner, whom it prefers.</summary>
    private static IEnumerable<PlayerManager> Shortlist(IEnumerable<PlayerManager> ranked, bool followsAllies) =>
        ranked.Take(followsAllies && ranked.FirstOrDefault() is { isMainPlayer: true } ? 2 : 1);

    private List<PlayerManager> Candidates(FollowTargetTypes type) => type switch
    {
        FollowTargetTypes.FollowNearestEnemy or FollowTargetTypes.FollowWeakestEnemy => Battle.GetEnemyTeamsPlayers(pet.teamid),
        FollowTargetTypes.FollowNearestAllay or FollowTargetTypes.FollowWeakestAllay => Battle.GetTeamPlayers(pet.teamid),
        FollowTargetTypes.FollowOwner when Battle.MainPlayer is { } owner => [owner],
        _ => [],
    };

    private float DistanceTo(PlayerManager other) => Vector2.Distance(pet.Node.Position, other.Node.Position);

    private float GridDistanceTo(PlayerManager other) => Vector2.Sum(Vector2.Abs(pet.Node.Position - other.Node.Position));

    private float StepsTo(PlayerManager other)
    {
        if (CellOf(other) == CellOf(pet))
            return 0;
        FindTargetPathway(other);
        return routing.pathway.Count > 0 ? routing.pathway.Count : float.PositiveInfinity;
    }
}
