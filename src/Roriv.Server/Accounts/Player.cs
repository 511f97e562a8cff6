using Roriv.Server.Chests;
using Roriv.Server.Heroes;
using Roriv.Server.Pass;
using Roriv.Server.PiggyBank;
using Roriv.Server.Profiles;
using Roriv.Server.Rewards;
using Roriv.Server.Trophies;

namespace Roriv.Server.Accounts;

/// <summary>All that is stored of one player, as one JSON record. A member added later starts at its default here.</summary>
public sealed partial class Player
{
    /// <summary>What comes on top is lost. The client's counters have room for so many digits.</summary>
    private const int MostOfACurrency = 999_999_999;

    public required string Id { get; init; }
    public required string PublicId { get; init; }
    public required string Name { get; set; }
    public DateTimeOffset JoinedAt { get; init; }
    public StartAs StartedAs { get; init; }
    public string? Phone { get; set; }
    public int Renames { get; set; }
    public DateTimeOffset NextRenameAt { get; set; }
    public Block? Block { get; set; }

    /// <summary>The names of the <see cref="Accounts.StartingGoods"/> that he has had.</summary>
    public HashSet<string> StartingGoods { get; init; } = [];

    public int Gold { get; set => field = Math.Min(value, MostOfACurrency); }
    public int Gems { get; set => field = Math.Min(value, MostOfACurrency); }
    public int RewardTokens { get; set => field = Math.Min(value, MostOfACurrency); }
    public int Cash { get; set => field = Math.Min(value, MostOfACurrency); }

    public int Trophies { get; set; }
    public RoadProgress Road { get; init; } = new();
    public HashSet<EventType> Unlocked { get; init; } = [];

    public int SelectedHero { get; set; }
    public Dictionary<int, OwnedHero> Heroes { get; init; } = [];

    /// <summary>The skins owned beyond the default look, by hero. A skin may be won before its hero.</summary>
    public Dictionary<int, HashSet<int>> Skins { get; init; } = [];

    public Profile Profile { get; init; } = new();
    public BattleRecord Record { get; init; } = new();
    public ChestSlots Chests { get; init; } = new();
    public PassProgress Pass { get; set; } = new();
    public TokenMeter TokenMeter { get; init; } = new();
    public List<Quest> Quests { get; init; } = [];
    public Piggy Piggy { get; set; } = new();

    /// <summary>The latest payouts, so that a repeated claim gets the same answer.</summary>
    public List<Receipt> Receipts { get; init; } = [];

    public OwnedHero AddHero(int heroId, int level = 1) => Heroes[heroId] = OwnedHero.At(level);

    /// <returns>False when the skin was owned before.</returns>
    public bool AddSkin(int heroId, int skinId)
    {
        Skins.TryAdd(heroId, []);
        return Skins[heroId].Add(skinId);
    }

    public bool OwnsLook(int heroId, int skinId) =>
        Heroes.ContainsKey(heroId) && (skinId == 0 || Skins.GetValueOrDefault(heroId)?.Contains(skinId) == true);

    public void UnlockEverything() => Unlocked.UnionWith(Enum.GetValues<EventType>());

    /// <summary>Takes the gems if the player has them all.</summary>
    internal bool SpendGems(int price)
    {
        if (Gems < price)
            return false;

        Gems -= price;
        return true;
    }
}
