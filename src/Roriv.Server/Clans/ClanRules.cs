/*
 * Reads the price and the permissions from JSON once, then answers each question by looking for a
 * composed text in the role's list: MayKick(3, 1) looks for "Kick 1" under role 3.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Server.Catalogues;

namespace Roriv.Server.Clans;

/// <summary>The price of a clan and what each role may do, from the very file that clients are sent.</summary>
internal sealed class ClanRules(JsonNode config)
{
    /// <summary>
    /// The numbers also rank the roles: Clan compares them to tell a promotion from a demotion and
    /// to choose an heir.
    /// </summary>
    public const int Member = 1, Elder = 2, Deputy = 3, Leader = 4;

    private readonly Dictionary<int, string[]> permissions =
        config["data"]!["Permissions"].Deserialize<Dictionary<int, string[]>>()!;

    public Price Price { get; } =
        new((CurrencyType)(int)config["CreateClanPrice"]!["Currency"]!, $"{config["CreateClanPrice"]!["Value"]}");

    public bool MayEdit(int role) => Grants(role, "Edit");

    public bool MayAnswerRequests(int role) => Grants(role, "AcceptJoinRequest");

    public bool MayKick(int role, int target) => Grants(role, $"Kick {target}");

    public bool MayMove(int role, int from, int to) => Grants(role, $"ChangeRole {from} to {to}");

    private bool Grants(int role, string permission) => permissions[role].Contains(permission);
}
