namespace Roriv.Rules.Join;

/// <summary>
/// The clock and everyone in the battle at the moment of the join. Players have the ids 1 to <see cref="playerCount"/>.
/// </summary>
public struct BattleInitData()
{
    /// <summary>Seconds of regular play, the opening included.</summary>
    public ushort modeTime;

    public ushort overTime;
    public float gameTime;

    /// <summary>Seconds between two movement samples, and the length of each one's walk.</summary>
    public float interpolationInterval;

    public byte playerCount;
    public Dictionary<byte, BattleInitPlayer> players = [];
    public Dictionary<byte, BattleInitPlayer> pets = [];
    public Dictionary<byte, PetInitData> petsInitData = [];
    public byte transformHeroesCount;
    public List<BattleHeroStatus> transformHeroes = [];
    public List<PlayerBullet> bullets = [];
    public List<PlayerPet> playerPet = [];

    /// <summary>The items on the ground, health first.</summary>
    public List<BoostItemSpawnEvent> boostItems = [];
}
