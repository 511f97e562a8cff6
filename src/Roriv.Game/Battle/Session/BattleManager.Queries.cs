using System.Runtime.InteropServices;
using Roriv.Engine.Physics;
using HeroEntry = Roriv.Game.Figures.Visuals.Heroes;

namespace Roriv.Game.Battle;

// What the rest of the battle asks about its participants.
public sealed partial class BattleManager
{
    /// <summary>Each participant's own root, also while another form stands in for it.</summary>
    public readonly List<PlayerManager> playersList = [];

    /// <summary>The bodies within the camera's view. The camera keeps both lists.</summary>
    public readonly List<Collider> enemiesInSight = [], teammatesInSight = [];

    private PlayerManager[] bodies = [];

    /// <summary>All who are in the battle as they appear now: heroes, then forms that stand in for heroes, then pets.</summary>
    public ReadOnlySpan<PlayerManager> Bodies => bodies;

    /// <summary>The player's hero in its present form; for a viewer, the hero being watched.</summary>
    public PlayerManager? MainPlayer => GetPlayerByPId(Store.matchMake.myPid);

    public GameResultPlayers myGameResultData => GetPlayerGameResultData();

    public PlayerManager? GetPlayerByPId(byte pid, bool originalHero = false)
    {
        foreach (var body in originalHero ? CollectionsMarshal.AsSpan(playersList) : Bodies)
        {
            if (body.playerKey == pid)
                return body;
        }

        return null;
    }

    public List<PlayerManager> GetTeamPlayers(byte teamId) => [.. bodies.Where(body => body.teamid == teamId)];

    public List<PlayerManager> GetEnemyTeamsPlayers(byte myTeamId) => [.. bodies.Where(body => body.teamid != myTeamId)];

    /// <summary>The stored record itself, or a blank one for an unknown id.</summary>
    public BattleInitPlayer GetPlayerInitialData(byte pid) =>
        Store.initialData.players.GetValueOrDefault(pid) ?? Store.initialData.pets.GetValueOrDefault(pid) ?? new();

    /// <summary>All zero for one who is not in the latest snapshot.</summary>
    public BattlePlayer GetPlayerStatus(byte pid) =>
        Store.battleStatus.players.TryGetValue(pid, out var hero) ? hero : Store.battleStatus.pets.GetValueOrDefault(pid);

    public BattleHeroStatus? GetTransformInitialData(int ownerId) =>
        Store.initialData.transformHeroes.Find(form => form.ownerId == ownerId);

    public HeroEntry? GetHero(int heroId, bool isPet)
    {
        var catalogue = VisualDataMenu.Instance.HeroesData;
        return (isPet ? catalogue.pets : catalogue.heroes).Find(entry => entry.id == heroId);
    }

    public byte GetTeamId(byte pid) => GetPlayerInitialData(pid).teamid;

    public bool IAm(byte pid) => pid == Store.myPid;

    public bool IsMyFriend(byte pid) => IAm(pid) || GetTeamId(pid) == Store.myTeamid;

    /// <summary>An id that match-making did not name, such as a pet's, has an empty name.</summary>
    public (string name, Picture? icon, int heroId) GetPlayerNameAndHeroIcon(byte pid)
    {
        var teams = Store.matchMake.teams;
        var player = teams.SelectMany(team => team.players).LastOrDefault(player => player.pid == pid);
        var heroId = Math.Max(1, player?.heroId ?? 1);
        var name = teams.Count == 0 ? $"Test : {pid}" : player?.playerMetaData.Name ?? "";
        return (name, VisualDataMenu.Instance.HeroesData.GetHeroIcon(heroId), heroId);
    }

    public GameResultPlayers GetPlayerGameResultData() =>
        Data.Instance.SGameResult.gameResult.Teams
            .Where(team => team.teamid == Store.myTeamid)
            .SelectMany(team => team.players)
            .LastOrDefault(entry => entry.PId == Store.myPid, new());

    internal int SkinOf(byte pid) => GetPlayerInitialData(pid).battleHeroStatus.skinId;

    /// <summary>It makes a new array, so that a loop over the old one may bring in or take out a body.</summary>
    internal void RefreshBodies() =>
        bodies =
            [.. playersList.Where(hero => !hero.transformedState), .. TransformHeroManager.transformHeroes, .. PetManager.pets];
}
