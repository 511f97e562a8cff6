using Roriv.Server.Battles;
using Roriv.Server.Catalogues;
using Roriv.Server.Heroes;

namespace Roriv.Server.Matches;

/// <summary>
/// How far the bots of a match have levelled up their heroes and items: between what is usual at the people's trophies and what these
/// have made of theirs. By the trophies alone a new hero would lose nearly always; by their own levels alone people would level up for
/// nothing.
/// </summary>
/// <param name="people">With the most trophies that each has ever had, or a season's end would leave him weaker rivals.</param>
internal sealed class BotLevels(Content content, IReadOnlyList<(Seat Seat, int Trophies)> people, Random random)
{
    private readonly double heroLevel = people.Average(person => HeroLevelFor(content, person.Seat, person.Trophies));
    private readonly double itemLevel = people.Average(person => ItemLevelFor(content, person.Seat, person.Trophies));

    public OwnedHero Train(int heroId) => content.TrainedHero(heroId, Draw(heroLevel), Draw(itemLevel));

    /// <summary>Of the two levels around it the nearer one more often, so that each single upgrade of the people tells.</summary>
    private int Draw(double level) => (int)(level + random.NextDouble());

    private static double HeroLevelFor(Content content, Seat seat, int trophies)
    {
        int usual = content.Residents.HeroLevelAt(trophies);
        return usual + Follow(seat.HeroLevel - usual);
    }

    /// <summary>Not all items have as many levels, so his are held against what is usual for the same hero.</summary>
    private static double ItemLevelFor(Content content, Seat seat, int trophies)
    {
        var usual = content.TrainedHero(seat.HeroId, trophies).Items.Values;
        double lead = seat.ItemLevels.Values.Average() - usual.Average(item => item.Level);
        return content.Residents.ItemLevelAt(trophies) + Follow(lead);
    }

    /// <summary>They come further to meet a hero who lags behind: halfway, a new one would still lose two battles of three.</summary>
    private static double Follow(double lead) => lead < 0 ? lead * 3 / 4 : lead / 2;
}
