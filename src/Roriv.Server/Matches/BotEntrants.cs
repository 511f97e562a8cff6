using Roriv.Server.Catalogues;
using Roriv.Server.Heroes;
using Roriv.Server.Profiles;

namespace Roriv.Server.Matches;

/// <summary>The names that bots go by, and how many avatars and banners they choose from.</summary>
internal sealed record BotLooks(string[] Names, int Avatars, int Banners);

/// <summary>Makes up the bots that fill a match, about as strong as the people in it.</summary>
internal sealed class BotEntrants(Content content, Random random)
{
    private const int TrophySpread = 25;
    private const double SkinChance = 0.25;

    public IEnumerable<Entrant> Like(IReadOnlyList<Entrant> people, int count, int[]? heroes = null)
    {
        int trophies = (int)people.Average(person => person.Seat.Trophies);
        int level = (int)people.Average(person => person.Seat.HeroLevel);
        string[] names = random.Shuffled(content.Bots.Names.Except(people.Select(person => person.Card.Name)));
        heroes ??= random.Shuffled(content.Heroes.Keys);

        for (int i = 0; i < count; i++)
        {
            string name = names[i % names.Length];
            int heroId = heroes[i % heroes.Length];
            var seat = Entrant.SeatFor(name, heroId, OwnedHero.At(Math.Max(1, level - random.Next(2)))) with
            {
                SkinId = random.NextDouble() < SkinChance ? random.Pick([0, .. content.Heroes[heroId].Skins.Keys]) : 0,
                Trophies = Math.Max(0, trophies + random.Next(-TrophySpread, TrophySpread + 1)),
            };
            var card = PlayerCard.Of(name, "", 1 + random.Next(content.Bots.Avatars), 1 + random.Next(content.Bots.Banners));

            // The client knows a bot by this beginning of its id.
            yield return new Entrant($"AI#{i + 1}", card, seat);
        }
    }
}
