using Roriv.Server.Catalogues;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Inboxes;

/// <summary>Rewards that are claimed one by one. A gift is a bundle with a description.</summary>
public sealed record Bundle(string Id, Place Type, Localized Title, DateTimeOffset PostedAt, IReadOnlyList<Reward> Rewards)
{
    public Localized? Description { get; init; }

    /// <summary>What the whole bundle cost, if it was bought. Each of its rewards is logged with that.</summary>
    public Origin? Purchase { get; set; }

    /// <summary>The positions in <see cref="Rewards"/> that have been paid.</summary>
    public HashSet<int> Claimed { get; init; } = [];

    /// <summary>The form that the inbox, the shop, gift codes, tutorials and tournaments all send.</summary>
    internal object ToWire(DateTimeOffset now) => new
    {
        Id,
        Type,
        Time = Answer.Duration(now - PostedAt),
        Title,
        Description,
        Items = Rewards.Select((reward, index) => new { Claimed = Claimed.Contains(index), Reward = reward.ToWire() }),
    };
}
