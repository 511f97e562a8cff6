using System.Text.Json.Nodes;
using Roriv.Server.Leaderboards;
using Roriv.Server.Referrals;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public BoardRules Boards { get; } = Read<BoardRules>(folder, "leaderboards");

    public ClanPrize[] ClanPrizes { get; } = ClanPrize.In(Read<JsonNode>(folder, "clans"));

    public ReferralRules Referrals { get; } = Read<ReferralRules>(folder, "referrals");
}
