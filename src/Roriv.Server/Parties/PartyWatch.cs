using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Live;
using Roriv.Server.Storage;

namespace Roriv.Server.Parties;

/// <summary>Ends what has waited too long, tells of new heroes and themes, and lets the bots act.</summary>
internal sealed class PartyWatch(
    PartyRoster roster, PartyBattles round, PartyBots bots, PartyCallers callers,
    People people, Pushes pushes, BattleHost battles, TimedWork work)
{
    private static readonly TimeSpan Pace = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan PendingTime = TimeSpan.FromSeconds(20), AbsenceTime = TimeSpan.FromMinutes(2);
    private static readonly TimeSpan FirstRequestTime = TimeSpan.FromSeconds(30), SilenceTime = TimeSpan.FromSeconds(5);

    public void Start() => work.After(Pace, LookAround);

    private void LookAround(Store store, DateTimeOffset now)
    {
        Start();
        callers.Act(store, now, id => battles.RunningBattleOf(id) != null);
        foreach (var party in roster.All.FindAll(party => party.Match != null || party.Members.Exists(each => !each.IsBot)))
        {
            // A battle that was given up is never settled.
            if (party.Match is { Battle: var battle } && !battles.Running.Contains(battle))
                round.End(store, battle.Setup);
            if (party.State == TeamState.Battle)
            {
                party.Members.ForEach(member => member.OfflineSince = null);
            }
            else if (party.Members.Find(member => IsOverdue(member, now)) is { } gone)
            {
                roster.Remove(store, party, gone, now);
            }
            else
            {
                EndStalledSearch(store, party, now);
                bots.Act(store, party, now);
                party.Members.ForEach(member => TellOfNewLook(store, party, member));
            }
        }
    }

    private bool IsOverdue(Member member, DateTimeOffset now)
    {
        member.OfflineSince = member.IsBot || pushes.IsConnected(member.Id) ? null : member.OfflineSince ?? now;
        return member.Joined ? now - member.OfflineSince >= AbsenceTime : now - member.ListedAt >= PendingTime;
    }

    private void EndStalledSearch(Store store, Party party, DateTimeOffset now)
    {
        bool IsSilent(Member member) => now > (member.AskedForMatchAt + SilenceTime ?? party.SearchesSince + FirstRequestTime);

        if (party.State == TeamState.MatchMake && party.People.Find(IsSilent) is { } silent)
            round.Mark(store, party, silent, isReady: false, now, tellsHimToo: true);
    }

    /// <summary>Many requests can change a hero or a theme. Looking finds them all in one way.</summary>
    private void TellOfNewLook(Store store, Party party, Member member)
    {
        var person = people.Get(store, member.Id);
        var look = member.LookOf(person);
        var shown = member.Shown ?? look;
        member.Shown = look;
        if ((look.HeroId, look.SkinId) != (shown.HeroId, shown.SkinId))
        {
            var seat = member.AsEntrant(person).Seat;
            roster.Tell(store, party, SignalType.TeammateChangedHero,
                new { PlayerId = member.Id, seat.HeroId, seat.SkinId, seat.HeroLevel, seat.ItemLevels }, except: member.Id);
        }

        if (look.ThemeId != shown.ThemeId)
        {
            roster.Tell(store, party, SignalType.TeammateChangeLobbyTheme,
                new { PlayerId = member.Id, LobbyThemeId = look.ThemeId }, except: member.Id);
        }
    }
}
