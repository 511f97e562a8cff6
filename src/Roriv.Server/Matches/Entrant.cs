using System.Security.Cryptography;
using Roriv.Server.Battles;
using Roriv.Server.Community;
using Roriv.Server.Heroes;
using Roriv.Server.Profiles;

namespace Roriv.Server.Matches;

/// <summary>A person or a bot on the way into a battle: his seat, and how the others see him.</summary>
internal sealed record Entrant(string PlayerId, PlayerCard Card, Seat Seat)
{
    /// <summary>Those with the same one fight on one side.</summary>
    public string? PartyId { get; init; }

    /// <summary>The most that he has ever had. A season's end takes trophies, but no levels.</summary>
    public int MostTrophies { get; init; }

    /// <summary>As his party's other members see him while they search.</summary>
    public object AsTeammate => new
    {
        playerId = PlayerId,
        metaData = Card,
        trophy = Seat.Trophies,
        heroId = Seat.HeroId,
        skinId = Seat.SkinId,
        heroLevel = Seat.HeroLevel,
        itemLevels = Seat.ItemLevels,
    };

    /// <summary>A player or a resident with this hero and skin. A hero he doesn't own is lent at level 1.</summary>
    public static Entrant Of(Person person, int heroId, int skinId)
    {
        var player = person.Account;
        var seat = SeatFor(player.Name, heroId, player.Heroes.GetValueOrDefault(heroId) ?? new OwnedHero()) with
        {
            Key = person.Resident == null ? NewKey(player.Id) : null,
            SkinId = skinId,
            Trophies = player.Trophies,
            Emojis = [.. player.Profile.Emojis.Chosen],
            Sprays = [.. player.Profile.Sprays.Chosen],
        };
        return new Entrant(player.Id, person.Card, seat) { MostTrophies = player.Road.Highest };
    }

    public static Entrant Of(Person person) => Of(person, person.HeroId, person.Account.Heroes[person.HeroId].SelectedSkin);

    public static Seat SeatFor(string name, int heroId, OwnedHero hero) => new(name, Team: 0, heroId)
    {
        HeroLevel = hero.Level,
        ItemLevels = hero.Items.ToDictionary(item => item.Key, item => item.Value.Level),
    };

    /// <summary>Opponents learn the player id, so the game id is a secret of this one seat.</summary>
    public static SeatKey NewKey(string playerId) => new(playerId, RandomNumberGenerator.GetHexString(32, lowercase: true));

    public Entrant InTeam(int team) => this with { Seat = Seat with { Team = team, PlayerId = PlayerId } };
}
