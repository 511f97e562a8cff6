using System.Runtime.InteropServices;

namespace Roriv.Game.Battle;

/// <summary>What several parts of the HUD look up in the battle's store.</summary>
internal static class BattleQueries
{
    /// <summary>The team's entry in the latest snapshot; all zero while there is none.</summary>
    public static TeamData ScoreOf(this SBattleData store, byte teamId, bool opponents = false)
    {
        foreach (var team in CollectionsMarshal.AsSpan(store.battleStatus.points))
        {
            if (team.teamid == teamId != opponents)
                return team;
        }
        return default;
    }

    public static int BestScore(this SBattleData store)
    {
        var best = 0;
        foreach (var team in CollectionsMarshal.AsSpan(store.battleStatus.points))
            best = Math.Max(best, team.point);
        return best;
    }

    /// <summary>Some team is one point from winning.</summary>
    public static bool IsMatchPoint(this SBattleData store, int requirePoint) => store.BestScore() >= requirePoint - 1;

    public static MatchMakePlayer? Entrant(this SBattleData store, byte teamId, byte pid) =>
        store.matchMake.teams.Find(team => team.teamid == teamId)?.players.Find(player => player.pid == pid);

    public static PlayerType SideOf(this BattleManager battle, byte pid) =>
        pid == battle.Store.myPid ? PlayerType.Self : battle.IsMyFriend(pid) ? PlayerType.Teammate : PlayerType.Enemy;

    /// <summary>Whose a shot counts as: what the player's pets fire is his own.</summary>
    public static PlayerType SideOfShooter(this BattleManager battle, byte pid) =>
        battle.SideOf(battle.Store.initialData.petsInitData.GetValueOrDefault(pid)?.ownerid ?? pid);

    public static Tone Tone(this PlayerType side) =>
        side switch { PlayerType.Self => Palette.Saffron, PlayerType.Teammate => Palette.Turquoise, _ => Palette.Pomegranate };

    /// <summary>The first living pet of the player's.</summary>
    public static PlayerManager? OwnPet(this BattleManager battle)
    {
        foreach (var pet in battle.PetManager.pets)
        {
            if (pet.ownerId == battle.Store.myPid)
                return pet;
        }
        return null;
    }
}
