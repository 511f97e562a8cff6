using Roriv.Server.Community;
using Roriv.Server.Storage;

namespace Roriv.Server.Clans;

/// <summary>A clan that is there from the first day.</summary>
/// <param name="Chat">What its members have said, oldest first. A number is an emoji.</param>
internal sealed record ResidentClan(string Id, int Size, ClanSettings Settings, string[] Chat)
{
    /// <summary>Every so many residents stay without a clan, so that some of each strength can join a person's.</summary>
    private const int EveryFree = 4;

    private static readonly int[] Offices = [ClanRules.Leader, ClanRules.Deputy, ClanRules.Elder, ClanRules.Elder];

    /// <summary>Founds those that aren't stored yet. The most demanding choose their members first.</summary>
    public static void FoundAll(Store store, IEnumerable<ResidentClan> plans, Residents residents, DateTimeOffset now)
    {
        foreach (var plan in plans.OrderByDescending(plan => plan.Settings.MinimumTrophies))
        {
            if (store.FindClan(plan.Id) != null)
                continue;

            var members = residents.All
                .Where(resident => resident.Number % EveryFree != 0 && resident.Account.Trophies >= plan.Settings.MinimumTrophies)
                .Where(resident => store.ClanTagOf(resident.Id) == null)
                .Take(plan.Size).OrderByDescending(resident => resident.Account.Trophies)
                .Select((resident, i) => new ClanMember(resident.Id, i < Offices.Length ? Offices[i] : ClanRules.Member, now));
            if (members.ToList() is [_, ..] founders)
                store.Save(plan.Found(founders, now));
        }
    }

    private Clan Found(List<ClanMember> members, DateTimeOffset now)
    {
        var clan = new Clan(Id, members, () => new()) { Settings = Settings };
        foreach (var (i, line) in Chat.Index())
        {
            var type = int.TryParse(line, out _) ? MessageType.Emoji : MessageType.Text;
            clan.Life.Chat.Add(members[i % members.Count].Id, type, line, now.AddMinutes(7 * (i - Chat.Length)));
        }

        return clan;
    }
}
