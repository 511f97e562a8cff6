using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Shop;

/// <summary>What is stored of a player's visits to the shop.</summary>
public sealed class ShopRecord
{
    /// <summary>The day that <see cref="Slots"/> were rolled for.</summary>
    public int Day { get; set; }

    public List<DailySlot> Slots { get; init; } = [];

    /// <summary>He has had the doubled first pack of gems.</summary>
    public bool BoughtGems { get; set; }

    public int FreeSpinDay { get; set; }
    public Spin? LastSpin { get; set; }

    /// <summary>The codes that he has used, each with the id of its bundle.</summary>
    public Dictionary<string, string> GiftCodes { get; init; } = [];
}

/// <summary>One of a player's offers for the day.</summary>
public sealed record DailySlot(string Id, Reward Reward, Price Price)
{
    public bool Claimed { get; set; }
}

/// <summary>A turn of the wheel: the slice that it stopped on, and what that paid.</summary>
public sealed record Spin(int Id, int Order, Reward Paid);
