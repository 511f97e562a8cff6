using Roriv.Server.Chats;
using Roriv.Server.Community;
using Roriv.Server.Matches;
using Roriv.Server.Profiles;

namespace Roriv.Server.Parties;

/// <summary>Up to three friends who fight together. It lives in memory, so no refusal may follow a change to it.</summary>
internal sealed class Party(string founderId)
{
    public string Id { get; } = Guid.NewGuid().ToString("N");
    public string Leader { get; set; } = founderId;
    public TeamState State { get; set; }

    /// <summary>Those who have joined stand in the order in which they did.</summary>
    public List<Member> Members { get; } = [new(founderId) { Joined = true }];

    /// <summary>One of the residents' own, which goes on without people.</summary>
    public bool IsStanding { get; init; }

    public ChatLog Chat { get; } = new() { Capacity = 50 };

    /// <summary>Of all who ever joined, since the chat still names those who have left.</summary>
    public Dictionary<string, PlayerCard> Cards { get; } = [];

    /// <summary>When a person last got ready, and when that began the search.</summary>
    public DateTimeOffset ReadyAt { get; set; }
    public DateTimeOffset SearchesSince { get; set; }
    public GameMode? Mode { get; set; }
    public Match? Match { get; set; }

    public bool IsFull => Members.Count >= TeamLimits.MaxPlayers;
    public List<Member> People => Members.FindAll(member => member is { Joined: true, IsBot: false });
    public List<Member> Bots => Members.FindAll(member => member is { Joined: true, IsBot: true });

    public Member? Find(string id) => Members.Find(member => member.Id == id);
}

/// <summary>Somebody in a party, or pending: invited to it, or asking to join.</summary>
internal sealed class Member(string id)
{
    public string Id => id;
    public bool IsBot => Resident.IsId(id);
    public bool Joined { get; set; }
    public bool IsInvite { get; init; } = true;
    public bool IsReady { get; set; }
    public DateTimeOffset ListedAt { get; init; }

    /// <summary>Who invited him, or whom he asked.</summary>
    public string? InviterId { get; set; }

    /// <summary>The hero that a bot has taken because its own was doubled.</summary>
    public int? OtherHero { get; set; }

    /// <summary>How the others last saw him.</summary>
    public Look? Shown { get; set; }

    public DateTimeOffset? AskedForMatchAt { get; set; }
    public DateTimeOffset? OfflineSince { get; set; }

    public Look LookOf(Person person)
    {
        int heroId = OtherHero ?? person.HeroId;
        var hero = person.Account.Heroes[heroId];
        return new Look(heroId, hero.SelectedSkin, person.Account.Profile.LobbyThemes.Chosen[0]);
    }

    public Entrant AsEntrant(Person person)
    {
        var look = LookOf(person);
        return Entrant.Of(person, look.HeroId, look.SkinId);
    }
}

internal readonly record struct Look(int HeroId, int SkinId, int ThemeId);
