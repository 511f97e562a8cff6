using Roriv.Server.Chats;
using Roriv.Server.Community;

namespace Roriv.Server.Clans;

internal sealed record ClanMember(string Id, int Role, DateTimeOffset Since);

/// <summary>What a clan keeps beside its settings and its members.</summary>
internal sealed class ClanLife
{
    public ChatLog Chat { get; init; } = new();

    /// <summary>Who asks to join, and since when.</summary>
    public Dictionary<string, DateTimeOffset> Requests { get; init; } = [];

    /// <summary>How many residents are still to call on a new clan.</summary>
    public int ExpectedCallers { get; set; }
}

/// <summary>A clan within one transaction. Each step writes its own line in the chat; nothing lasts until it is saved.</summary>
/// <param name="Members">The longest-standing first.</param>
/// <param name="ReadLife">Waits until somebody needs the life: a list of all clans doesn't.</param>
internal sealed record Clan(string Id, List<ClanMember> Members, Func<ClanLife> ReadLife)
{
    private const int MaxRequests = 30;

    public required ClanSettings Settings { get; set; }

    public ClanLife Life => field ??= ReadLife();

    public string LeaderId => Members.Find(member => member.Role == ClanRules.Leader)?.Id ?? "";

    public bool IsFull => Members.Count >= ClanLimits.MaxClanMember;

    public int? RoleOf(string id) => Members.Find(member => member.Id == id)?.Role;

    /// <summary>The status that turns a stranger away, or null when he may join or ask to.</summary>
    public string? Obstacle(int trophies) =>
        Settings.MembershipType == ClanSettings.Closed ? "clan is closed"
        : IsFull ? ClanStatus.Full
        : trophies < Settings.MinimumTrophies ? "more scores required"
        : null;

    /// <summary>Lets a stranger in, or takes his request where one is needed. True when he is in.</summary>
    public bool Receive(string id, DateTimeOffset now)
    {
        if (Settings.MembershipType == ClanSettings.Open)
            Join(id, ClanRules.Member, now);
        else if (!Life.Requests.ContainsKey(id))
            Ask(id, now);
        return RoleOf(id) != null;
    }

    public void Join(string id, int role, DateTimeOffset now)
    {
        Admit(id, role, now);
        Tell(id, "join", now);
    }

    public void Accept(string by, string id, DateTimeOffset now)
    {
        Admit(id, ClanRules.Member, now);
        Tell(by, "accept", now, id);
    }

    public void Reject(string by, string id, DateTimeOffset now)
    {
        if (Life.Requests.Remove(id))
            Tell(by, "reject", now, id);
    }

    public void Kick(string by, string id, DateTimeOffset now)
    {
        Members.RemoveAll(member => member.Id == id);
        Tell(by, "kick", now, id);
    }

    public void Move(string by, string id, int role, DateTimeOffset now)
    {
        int place = Members.FindIndex(member => member.Id == id);
        Tell(by, role > Members[place].Role ? "promote" : "demote", now, id);
        Members[place] = Members[place] with { Role = role };
    }

    /// <summary>A leader hands over to a person. Without one the clan is left empty, which ends it.</summary>
    public void Leave(string id, DateTimeOffset now)
    {
        bool led = LeaderId == id;
        Members.RemoveAll(member => member.Id == id);
        Tell(id, "left", now);
        if (!led)
            return;

        if (Members.Where(member => !Resident.IsId(member.Id)).MaxBy(member => member.Role) is { } heir)
            Move(id, heir.Id, ClanRules.Leader, now);
        else
            Members.Clear();
    }

    /// <summary>Whoever has waited longest gives way, since nobody seems to want him.</summary>
    private void Ask(string id, DateTimeOffset now)
    {
        while (Life.Requests.Count >= MaxRequests)
            Life.Requests.Remove(Life.Requests.MinBy(request => request.Value).Key);
        Life.Requests.Add(id, now);
    }

    private void Admit(string id, int role, DateTimeOffset now)
    {
        Life.Requests.Remove(id);
        Members.Add(new ClanMember(id, role, now));
    }

    private void Tell(string sender, string word, DateTimeOffset now, string? target = null) =>
        Life.Chat.Add(sender, MessageType.Event, word, now, target);
}
