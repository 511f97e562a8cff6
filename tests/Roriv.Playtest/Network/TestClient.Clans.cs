using System.Text;
using System.Text.Json.Nodes;

namespace Roriv.Playtesting;

public sealed partial class TestClient
{
    public static JsonObject ClanForm(string name = "Lanterns", string type = "open", int trophies = 0) => new()
    {
        ["Name"] = name,
        ["Description"] = Convert.ToBase64String(Encoding.UTF8.GetBytes("با هم تا صدر جدول")),
        ["MembershipType"] = type,
        ["MinimumTrophyRequired"] = trophies,
        ["IconId"] = 2,
        ["BannerId"] = 3,
        ["LocationId"] = 8,
    };

    /// <summary>Gives the new clan's id.</summary>
    public string FoundClan(string type = "open", int trophies = 0) =>
        (string)Ask("CreateClan", ClanForm(type: type, trophies: trophies))["Clan"]!["Id"]!;

    public string JoinClan(string clanId) => Status("JoinClan", new { ClanId = clanId });

    /// <summary>Kicks, accepts or rejects somebody, or changes his role, and gives the status.</summary>
    public string ActInClan(string request, string targetId, int role = 0) =>
        (string)Ask(request, new { TargetPlayerId = targetId, Role = role })["data"]!["Status"]!;

    public string SayInClan(string text) => (string)Ask(
        "SendClanMessage", new { Type = 0, Message = Convert.ToBase64String(Encoding.UTF8.GetBytes(text)) })["data"]!["Status"]!;
}
