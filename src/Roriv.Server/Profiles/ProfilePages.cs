/*
 * Builds the full profile page of a player or resident, and stores which hero and skin the player
 * shows on it. The player's own page and another's page come from the same description, but only
 * the latter depends on the visibility setting. Registering also hooks into the making of tags,
 * which adds medals and the shown hero to the tags of a person's card.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Community;
using Roriv.Server.Leaderboards;
using Roriv.Server.Requests;

namespace Roriv.Server.Profiles;

/// <summary>What a profile's page shows of a player or a resident, and the choice of the hero on it.</summary>
internal sealed class ProfilePages(Content content, People people, Boards boards, MedalRequests medals)
{
    /// <summary>
    /// The order here is the order of the item levels in the "ProfileHero" tag, so changing it
    /// changes what each position means to a reader of the tag.
    /// </summary>
    private static readonly string[] ItemKeys = ["MainWeapon", "UltimateWeapon", "4", "7", "11"];

    public void Register(Router router)
    {
        router.ForPlayer("GetProfile", request => Describe(people.Get(request.Store, request.Player.Id), request.Now));
        router.ForPlayer("GetOtherPlayerProfile", GetOther);
        router.ForPlayer("SetProfileHero", SetHero);
        people.Tagging += (who, tags) => AddTags(who.Account, tags);
    }

    /// <summary>
    /// An unknown id and a hidden profile get the same answer, so the asker can't tell one from the
    /// other.
    /// </summary>
    private object GetOther(Request request) =>
        people.Find(request.Store, request.Payload.Text("PlayerId")) is { Account.Profile.IsVisible: true } other
            ? Describe(other, request.Now)
            : new { Visibility = false };

    private static object SetHero(Request request)
    {
        var look = new HeroLook(request.Payload.Int("HeroId"), request.Payload.Int("SkinId"));
        // Ownership is checked before anything is stored, so a refused choice leaves the earlier
        // favourite in place.
        if (!request.Player.OwnsLook(look.HeroId, look.SkinId))
            return Refusal.Invalid.With(look);

        request.Player.Profile.Favourite = look;
        return new { look.HeroId, look.SkinId, Status = Answer.Ok };
    }

    private void AddTags(Player player, Dictionary<string, string> tags)
    {
        // Slots are numbered before the empty ones are dropped, so each medal keeps its place. A
        // deck of "", "Win", "" with "Win" at level 2 gives just "Medal-1" with the value "Win-2".
        foreach (var (slot, id) in player.Profile.MedalDeck.Index().Where(entry => entry.Item != ""))
            tags[$"Medal-{slot}"] = $"{id}-{player.Profile.LevelOf(id)}";

        // Without a favourite, the first hero in skin 0 stands in. If the player doesn't have the
        // hero, the tag is left out.
        var (heroId, skinId) = player.Profile.Favourite ?? new HeroLook(content.Accounts.FirstHero, 0);
        if (player.Heroes.TryGetValue(heroId, out var hero))
        {
            // An item the hero lacks counts as level 0, so there are always five levels. Hero 2 in
            // skin 0 at level 3, with only a "MainWeapon" of level 4, gives "2-0-3-4-0-0-0-0".
            var itemLevels = ItemKeys.Select(key => hero.Items.GetValueOrDefault(key)?.Level ?? 0);
            tags["ProfileHero"] = $"{heroId}-{skinId}-{hero.Level}-{string.Join('-', itemLevels)}";
        }
    }

    private object Describe(Person person, DateTimeOffset now)
    {
        var (player, record) = (person.Account, person.Account.Record);
        // The selected hero must be among the player's heroes, or this lookup throws and no page
        // is built.
        var hero = player.Heroes[player.SelectedHero];
        int highest = Math.Max(player.Road.Highest, player.Trophies);
        return new
        {
            MetaData = person.Card,
            Trophy = player.Trophies,
            HighestTrophy = highest,
            HighestArena = content.Trophies.ArenaOf(highest),
            JoinDate = Answer.Duration(now - player.JoinedAt),
            Win = record.Wins,
            Lose = record.Losses,
            Draw = record.Draws,
            MVP = record.Mvps,
            Kill = record.Kills,
            record.WinStreak,
            record.HighestWinStreak,
            Modes = WinsByMode(record).ToDictionary(mode => mode.Key.ToString(), mode => new { Win = mode.Value }),
            Heroes = record.WinsByHero.ToDictionary(wins => wins.Key, wins => new { Win = wins.Value }),
            BoardsData = Places(person, board => boards.Current(person.Store, board, now)),
            LastLeaderboardsResult = Places(person, board => boards.Last(person.Store, board, now)),
            AchievementsValue = medals.ProgressOf(player),
            player.SelectedHero,
            SelectedHeroLevel = hero.Level,
            SelectedHeroSkin = hero.SelectedSkin,
            SelectedHeroItemsLevel = hero.Items.ToDictionary(item => item.Key, item => item.Value.Level),
        };
    }

    /// <summary>Wins from before they were counted by mode go to the mode that everyone starts with.</summary>
    private static Dictionary<GameMode, int> WinsByMode(BattleRecord record)
    {
        // Works on a copy, so that showing a profile never changes the stored counts. With 10 wins
        // in all and 7 counted by mode, the other 3 are added to KillPoint here.
        Dictionary<GameMode, int> wins = new(record.WinsByMode);
        if (record.Wins - wins.Values.Sum() is > 0 and var earlier)
            wins[GameMode.KillPoint] = wins.GetValueOrDefault(GameMode.KillPoint) + earlier;
        return wins;
    }

    /// <summary>
    /// The caller's function decides between the current and the last standings; this reads it once
    /// for each of the two boards.
    /// </summary>
    private static object Places(Person person, Func<Board, List<Standing>> read)
    {
        var (main, weekly) = (Standing.Of(person.Id, read(Board.Trophy)), Standing.Of(person.Id, read(Board.Weekly)));
        return new { Main = new { main.Rank, main.Score }, Weekly = new { weekly.Rank, weekly.Score } };
    }
}
