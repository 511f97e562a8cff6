/*
 * Requests the catalogues and news over the socket and hands the parsed answers to callback
 * fields. A Get method only sends; the result comes later, when the listener registered in
 * ListenToCatalogues reads the JSON and calls the matching field. Listeners take the field through
 * a lambda, so a handler set after registration is still found. The hero formats are read by
 * HeroFormats, the others by the private readers here.
 */
using System.Globalization;

namespace Roriv.Game.Messages;

// The catalogues that start-up fetches, and the news.
public sealed partial class SocketIOController
{
    /// <summary>
    /// To be set before the matching request is sent, since the answer is delivered through it and
    /// isn't kept here.
    /// </summary>
    public Action<List<Hero>>? GetHeroesComplete;
    public Action<Dictionary<Rarity, List<HeroLevel>>>? GetHeroLevelsComplete;
    public Action<List<Bullets>>? GetBulletsComplete;
    public Action<List<ArenaTrophyData>>? GetArenaListComplete;
    public Action<List<Emoji>, List<Spray>>? GetEmojisAndSpraysComplete;
    public Action<NewsDataModel>? GetNewsComplete;

    public bool GetHeroes() => Send("GetHeroes");

    public bool GetHeroLevels() => Send("GetHeroLevels");

    public bool GetBullets() => Send("GetBullets");

    public bool GetArenaList() => Send("GetArenaList");

    public bool GetEmojisAndSprays() => Send("GetEmojisAndSprays");

    /// <summary>
    /// The page is sent to the server, and the answer repeats it, so a handler can tell which page
    /// it has received.
    /// </summary>
    public bool GetNews(int Page) => Send("GetNews", new() { ["Page"] = Page });

    /// <summary>
    /// Registers by the names of the answers, which are the request's name followed by Complete.
    /// </summary>
    private void ListenToCatalogues()
    {
        On("GetHeroesComplete", () => GetHeroesComplete,
            (done, json) => done([.. json["data"].Members.Select(HeroFormats.Hero)]));
        // The keys are rarity numbers, and Levels reads the table under each. Two tables for one
        // rarity would make ToDictionary throw.
        On("GetHeroLevelsComplete", () => GetHeroLevelsComplete,
            (done, json) => done(json.Members.ToDictionary(table => (Rarity)table.IntKey, HeroFormats.Levels)));
        // Sorted by id, so the handler gets a fixed order whatever the order sent.
        On("GetBulletsComplete", () => GetBulletsComplete,
            (done, json) => done([.. json["data"].Items.Select(HeroFormats.Bullet).OrderBy(bullet => bullet.bulletId)]));
        On("GetArenaListComplete", () => GetArenaListComplete, (done, json) =>
        {
            // Without Arenas the callback isn't called at all, so a caller that waits for it gets
            // no empty list.
            if (json.Find("Arenas") is { } arenas)
                done([.. arenas.Items.Where(arena => arena.Has("Start") && arena.Has("End")).Select(ReadArena)]);
        });

        // An emoji's date is an age, while a spray's is a time to come.
        On("GetEmojisAndSpraysComplete", () => GetEmojisAndSpraysComplete, (done, json) => done(
            ReadDeckItems<Emoji>(json["Emojis"], TimeFormats.SecondsAgo),
            ReadDeckItems<Spray>(json["Sprays"], TimeFormats.SecondsFromNow)));
        On("GetNewsComplete", () => GetNewsComplete, (done, json) => done(new()
        {
            page = json["Page"].Int,
            lastBuildVersion = json["LastBuildVersion"].Text,
            news = [.. json.OptionalItems("Result").Select(ReadVersionNote)],
        }));
    }

    /// <summary>
    /// The index is the arena's place in the list sent, not in the filtered one. If the second of
    /// three lacks End, the indexes are 0 and 2.
    /// </summary>
    private static ArenaTrophyData ReadArena(Json json) =>
        new() { arenaIndex = json.Index, startArenaTrophy = json["Start"].Number, endArenaTrophy = json["End"].Number };

    /// <summary>
    /// The caller passes the reading of dates, because the same field means a past time in one list
    /// and a future one in the other.
    /// </summary>
    private static List<T> ReadDeckItems<T>(Json list, Func<Json, DateTime> readDate)
        where T : DeckItem, new() =>
    [
        .. list.Items.Select(item =>
            new T { id = item["Id"].Number, name = item["Name"].String, releaseDate = readDate(item["ReleaseDate"]) }),
    ];

    /// <summary>
    /// RedirectState is derived from Redirect, so the two can't disagree on reading. The date is
    /// parsed independently of the device's culture, and RoundtripKind keeps a UTC mark instead of
    /// converting to local time. Text that isn't a date throws.
    /// </summary>
    private static VersionModel ReadVersionNote(Json json) => new()
    {
        Id = json["Id"].Int,
        Title = json["Title"].Localized(),
        BuildNumber = json["BuildNumber"].Int,
        Version = json["Version"].Text,
        Redirect = json["Redirect"].Text,
        RedirectState = json["Redirect"].Text != "",
        IsForce = json["IsForce"].Bool,
        Img_1 = json["Img_1"].Text,
        Img_2 = json["Img_2"].Text,
        Date = DateTime.Parse(json["Date"].Text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind),
        Features = [.. json["Features"].Items.Select(TextFormats.Localized)],
    };
}
