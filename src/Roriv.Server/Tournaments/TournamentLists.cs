/*
 * Answers a player's requests to look at tournaments, from the lobby's short summary to one
 * round's leaders. List does the most: it settles which past rounds he is shown, lets History
 * prune the rest, and passes each round through Current or Past into Slot, which adds the keys
 * that both kinds share. Slot and Detail take places and scores from a Ranking, while Summarise
 * does without one and needs only entries and phases. List also writes to the store: pruning marks
 * or deletes entries, and Slot may draw a lottery winner who is then kept.
 */
using System.Text.Json.Nodes;
using Roriv.Server.Community;
using Roriv.Server.Requests;

namespace Roriv.Server.Tournaments;

/// <summary>The requests that show: the summary, the list with the history, and one round's detail or name.</summary>
internal sealed class TournamentLists(Cups cups, Lottery lottery, People people)
{
    private readonly History history = new(cups);

    public void Register(Router router)
    {
        router.ForPlayer("GetAllTournamentsSummary", Summarise);
        router.ForPlayer("GetAllTournaments", List);
        router.ForPlayer("GetTournamentDetail", Detail);
        router.ForPlayer("GetTournamentInfo", Info);
    }

    /// <summary>A past moment is rounded towards now, so that a wait counted from it never ends before ours.</summary>
    private static string Date(DateTimeOffset moment, DateTimeOffset now) =>
        moment > now ? Answer.Duration(moment - now) : $@"-{now - moment:d\-hh\:mm\:ss}";

    private object Summarise(Request request)
    {
        var now = request.Now;
        // The comparison rests on the order of Phase: Coming and Running pass, and a round drops
        // out of the summary at the moment it ends.
        var open = cups.Listed(now).Where(round => round.PhaseAt(now) <= Phase.Running);
        // ToDictionary throws on an id it meets twice. The two sources can't share a round, since
        // an open one is at most Running and an unclaimed one is Published.
        return open.Concat(history.Unclaimed(request)).ToDictionary(round => round.Id, round =>
        {
            var (entry, phase) = (request.Store.EntryIn(round, request.Player.Id), round.PhaseAt(now));
            // HasReward can go by the phase alone, because a Published round only gets here
            // through Unclaimed, which has already checked that the player has a score and no
            // bundle yet.
            return new
            {
                // The lobby's button adds these up.
                Attempt = phase == Phase.Running ? entry?.HeartsAt(now) ?? 0 : 0,
                Joined = entry != null,
                HasReward = phase == Phase.Published,
                IsComingSoon = phase == Phase.Coming,
                HasLottery = round.Series.Lottery.Length > 0,
                StartDate = Date(round.StartsAt, now),
            };
        });
    }

    private object List(Request request)
    {
        // Of returns a finished list, and the same list tells Prune what to spare, so the entries
        // that Past reads below are still there. With twelve finished rounds, all claimed, the ten
        // newest stay and the two oldest are forgotten, unless one of them is its series' latest.
        var past = history.Of(request);
        history.Prune(request, past);
        return new
        {
            Tournaments = cups.Listed(request.Now).ToDictionary(round => round.Id, round => Current(request, round)),
            History = past.ToDictionary(round => round.Id, round => Past(request, round)),
        };
    }

    private JsonObject Current(Request request, Round round)
    {
        // The entry is null until he joins. The round is then shown with no hearts and no recharge
        // time, and with the fee he would pay.
        var (series, now, entry) = (round.Series, request.Now, request.Store.EntryIn(round, request.Player.Id));
        // SignupRequired uses the same condition on which Join answers "locked", so the two have
        // to change together.
        return Slot(request, round, cups.RankingOf(round, request), new
        {
            Joined = entry != null,
            Attempt = entry?.HeartsAt(now) ?? 0,
            NextRechargeTime = entry == null ? null : Answer.Duration(entry.UntilNextHeart(now)),
            StartDate = Date(round.StartsAt, now),
            series.EntranceFee,
            series.ChargingFee,
            SignupRequired = series.NeedsPhone && request.Player.Phone == null,
            SignupURL = series.NeedsPhone ? cups.Picture(request.Connection, "poster-sign-up") : "",
        });
    }

    private JsonObject Past(Request request, Round round)
    {
        // The entry can be null here too, as each series' latest round is listed whether he joined
        // it or not.
        var (entry, ranking) = (request.Store.EntryIn(round, request.Player.Id), cups.RankingOf(round, request));
        bool isPublished = round.PhaseAt(request.Now) == Phase.Published;
        // Until the round is Published, late battles can still move the places, so PlayerRewards
        // stays null rather than promise a prize that he may lose. Once published, an empty list
        // means that no band holds his rank.
        return Slot(request, round, ranking, new
        {
            Joined = entry != null,
            Published = isPublished,
            HasUnclaimedRewards = History.IsUnclaimed(round, entry, request.Now),
            PlayerRewards = isPublished ? ranking.RewardsOf(request.Player.Id).Select(reward => reward.ToWire()) : null,
        });
    }

    /// <summary>The keys that both lists have, beside a list's own.</summary>
    private JsonObject Slot(Request request, Round round, Ranking ranking, object ownKeys)
    {
        // Somebody without a place in the ranking gets rank 0 and score 0 from Of, not null, so
        // the keys below need no check.
        var (series, client, own) = (round.Series, request.Connection, ranking.Of(request.Player.Id));
        // Guards the draw below. WinnerOf stores the first winner it picks and returns him from
        // then on, so asking while scores still change would fix a winner from an unfinished
        // ranking.
        bool isPublished = round.PhaseAt(request.Now) == Phase.Published;
        return Answer.Joined(ownKeys, new
        {
            series.Name,
            series.Mode,
            own.Rank,
            own.Score,
            ranking.TotalScores,
            Top3 = Leaders(request, ranking, 3),
            EndDate = Date(round.EndsAt, request.Now),
            SlotBackgroundURL = cups.Picture(client, $"{series.Id}-background"),
            RewardsImageURL = cups.Picture(client, $"{series.Id}-prizes"),
            PointIconURL = cups.PointIcon(client, round),
            LiveURL = series.Lottery.Length > 0 ? cups.Picture(client, "poster-draw") : "",
            Lottery = series.Lottery.Select(prize =>
                Prize(request, prize, isPublished ? lottery.WinnerOf(request.Store, round, ranking, prize) : null)),
            Rewards = series.Rewards.Select(band =>
                new { band.StartPlace, band.EndPlace, Rewards = band.Rewards.Select(reward => reward.ToWire()) }),
        });
    }

    /// <summary>The client reads the winner's keys also before there is one.</summary>
    private object Prize(Request request, PhysicalPrize prize, Placing? winner) => new
    {
        prize.StartPlace,
        prize.EndPlace,
        RewardName = prize.Name,
        RewardIconURL = cups.Picture(request.Connection, prize.Picture),
        PlayerId = winner?.PlayerId ?? "",
        PlayerName = winner is { PlayerId: var id } ? people.Get(request.Store, id).Account.Name : "",
        PlayerRank = winner?.Rank ?? 0,
        PlayerScore = winner?.Score ?? 0,
    };

    /// <summary>
    /// Placings are sorted best first, so the first ones are the leaders, and there are fewer than
    /// count when fewer have a place. Residents stand among them, so people.Get is asked for their
    /// ids as well as for players'.
    /// </summary>
    private List<object> Leaders(Request request, Ranking ranking, int count) =>
    [
        .. ranking.Placings.Take(count).Select(placing =>
            new { placing.PlayerId, placing.Score, MetaData = people.Get(request.Store, placing.PlayerId).Card }),
    ];

    private object Detail(Request request)
    {
        // Playing gives the round and his entry together or nothing, so below this line neither
        // needs a null check.
        if (cups.Playing(request) is not var (round, entry))
            return Refusal.Invalid;

        var ranking = cups.RankingOf(round, request);
        // Rank comes from the ranking but Score from the entry. A player who has joined and not
        // yet scored is left out of the ranking and gets rank 0.
        return new
        {
            Status = Answer.Ok,
            TournamentId = round.Id,
            round.Series.Story,
            round.Series.ChargingFee,
            Attempt = entry.HeartsAt(request.Now),
            NextRechargeTime = Answer.Duration(entry.UntilNextHeart(request.Now)),
            BundleIds = CupShelf.IdsOf(round.Series),
            ranking.Of(entry.PlayerId).Rank,
            entry.Score,
            ranking.TotalScores,
            Top100 = Leaders(request, ranking, 100),
        };
    }

    /// <summary>The battle log asks until it is answered, so a series that is no longer held gets a nameless answer.</summary>
    private object Info(Request request) => cups.Named(request) is { } round
        ? new { TournamentId = round.Id, round.Series.Name, PointIconURL = cups.PointIcon(request.Connection, round) }
        : new { TournamentId = request.Payload.Text("TournamentId") };
}
