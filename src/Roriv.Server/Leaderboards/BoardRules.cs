using System.Text.Json.Nodes;
using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Leaderboards;

/// <summary>How long the boards are, and what they pay when their period ends.</summary>
internal sealed record BoardRules(int Listed, int Winners, Prizes Trophy, Prizes Weekly, Letter Clan);

/// <summary>The prizes of a board, and the letter that they come with.</summary>
internal sealed record Prizes(PrizeBand[] Bands, Letter Letter)
{
    public int GemsFor(int place) => Array.Find(Bands, band => band.Holds(place))?.Gems ?? 0;

    public IEnumerable<object> ToWire() =>
        Bands.Select(band => new { band.StartPlace, band.EndPlace, Rewards = new[] { Reward.Gems(band.Gems).ToWire() } });
}

/// <summary>The gems for a range of places. An end of 0 leaves the range open.</summary>
internal sealed record PrizeBand(int StartPlace, int EndPlace, int Gems)
{
    public bool Holds(int place) => place >= StartPlace && (EndPlace == 0 || place <= EndPlace);
}

/// <summary>The words that come with a prize. The text has a gap "{place}".</summary>
internal sealed record Letter(Localized Title, Localized Text)
{
    public Localized TextFor(int place)
    {
        return new(Filled(Text.EN), Filled(Text.FA), Filled(Text.TR));

        string Filled(string text) => text.Replace("{place}", $"{place}");
    }
}

/// <summary>What the members of the clans in a range of ranks are paid, each by his place within his clan.</summary>
internal sealed record ClanPrize(int StartRank, int EndRank, PrizeBand[] Members)
{
    /// <summary>Reads them from the clans' configuration, which clients get as it stands.</summary>
    public static ClanPrize[] In(JsonNode config) =>
    [
        .. config["data"]!["ResetRewards"]!.AsArray().Select(band => new ClanPrize(
            (int)band!["StartRank"]!, (int)band["EndRank"]!, [.. band["Rewards"]!.AsArray().Select(range => Share(range!))])),
    ];

    public int GemsFor(int rank, int place) =>
        Members.FirstOrDefault(band => rank >= StartRank && (EndRank == 0 || rank <= EndRank) && band.Holds(place))?.Gems ?? 0;

    private static PrizeBand Share(JsonNode range) => new(
        (int)range["StartPlace"]!, (int)range["EndPlace"]!,
        range["Rewards"]!.AsArray().Sum(gems => (int)gems!["Value"]!["Count"]!));
}
