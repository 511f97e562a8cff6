using Roriv.Server.Catalogues;
using Roriv.Server.Community;
using Roriv.Server.Storage;

namespace Roriv.Server.Matches;

/// <summary>Fills a match with residents. They keep their id and card, but fight about as well as the people in it.</summary>
internal sealed class BotEntrants(Content content, Residents residents, People everyone, Presences presences, Random random)
{
    private const int TrophySpread = 25;
    private const double SkinChance = 0.25;

    /// <summary>The bots are drawn from so many of the nearest in trophies, so that it isn't always the same faces.</summary>
    private const int Neighbours = 16;

    public IEnumerable<Entrant> Like(Store store, IReadOnlyList<Entrant> people, int count, int[]? heroes = null)
    {
        int trophies = (int)people.Average(person => person.Seat.Trophies);
        var levels = new BotLevels(content, [.. people.Select(person => (person.Seat, person.MostTrophies))], random);
        var chosen = random.Shuffled(Nearest(trophies, people).Take(Math.Max(count, Neighbours)));
        heroes ??= random.Shuffled(content.Heroes.Keys);

        foreach (var (i, resident) in chosen.Take(count).Index())
        {
            int heroId = heroes[i % heroes.Length];
            int standing = Math.Max(0, trophies + random.Next(-TrophySpread, TrophySpread + 1));
            var seat = Entrant.SeatFor(resident.Account.Name, heroId, levels.Train(heroId)) with
            {
                SkinId = random.NextDouble() < SkinChance ? random.Pick([0, .. content.Heroes[heroId].Skins.Keys]) : 0,
                Trophies = standing,
            };
            yield return new Entrant(resident.Id, everyone.Get(store, resident.Id).Card, seat);
        }
    }

    /// <summary>Those who are busy elsewhere come last, so that even a crowded server fills every match.</summary>
    private IEnumerable<Resident> Nearest(int trophies, IReadOnlyList<Entrant> seated) => residents.All
        .Where(resident => !seated.Any(other => other.PlayerId == resident.Id || other.Card.Name == resident.Account.Name))
        .OrderByDescending(presences.IsFree)
        .ThenBy(resident => Math.Abs(resident.Account.Trophies - trophies));
}
