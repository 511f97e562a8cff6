/*
 * Reads a clan's form from a request, checks it, and writes it back for the client; being a
 * record, two forms with equal fields are equal, which ClanRequests uses to spot repeats.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Chats;
using Roriv.Server.Requests;

namespace Roriv.Server.Clans;

/// <summary>What a clan's form holds.</summary>
internal sealed record ClanSettings(
    string Name, string Description, string MembershipType, int MinimumTrophies, int IconId, int BannerId, int LocationId)
{
    public const string Open = "open", ByRequest = "request", Closed = "closed";

    /// <summary>Null when a field holds what the form can't.</summary>
    /// <param name="oldName">It may stay, though it be from a time when other names were allowed.</param>
    public static ClanSettings? Read(Request request, string? oldName = null)
    {
        var form = request.Payload;
        string encoded = form.Text("Description");
        // A refused name becomes empty, which IsInRange then turns down.
        var settings = new ClanSettings(
            SignIn.ValidName(request, oldName) ?? "", Utterance.Decode(encoded), form.Text("MembershipType"),
            form.Int("MinimumTrophyRequired"), form.Int("IconId"), form.Int("BannerId"), form.Int("LocationId"));
        // Encoding the decoded text again must give exactly what was sent, which rules out
        // malformed input. Line breaks are control characters, so they are refused too.
        bool isReadable = Utterance.Encode(settings.Description) == encoded && !settings.Description.Any(char.IsControl);
        return isReadable && settings.IsInRange() ? settings : null;
    }

    /// <summary>A clan's "Info".</summary>
    public object ToWire() => new
    {
        Name,
        Description = Utterance.Encode(Description),
        MembershipType,
        MinimumScoreRequired = MinimumTrophies,
        IconId,
        BannerId,
        LocationId,
        MembersLimit = ClanLimits.MaxClanMember,
    };

    /// <summary>
    /// The remainder alone would let negative multiples through; the range below stops them.
    /// Emblems count from 0, so their limit is excluded, while locations count from 1 and include
    /// theirs.
    /// </summary>
    private bool IsInRange() => MinimumTrophies % ClanLimits.RequiredScoreSteps == 0 && this is
    {
        Name.Length: > 0,
        Description.Length: <= ClanLimits.DescriptionCharacterLimit,
        MembershipType: Open or ByRequest or Closed,
        MinimumTrophies: >= 0 and <= ClanLimits.MaxRequiredScore,
        IconId: >= 0 and < ClanLimits.Emblems,
        BannerId: >= 0 and < ClanLimits.Emblems,
        LocationId: >= 1 and <= ClanLimits.Locations,
    };
}
