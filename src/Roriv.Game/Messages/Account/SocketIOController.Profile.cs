/*
 * Sends the requests that rename the player, read and change profiles and report others, and turns
 * the answers into models. A request method only hands its name and values to Send; the outcome
 * arrives later through a callback field, which ListenToProfile ties to the answer's name. Both
 * kinds of profile answer pass through ReadProfile, and ReadOtherProfile adds details of the
 * selected hero. The readers below them put zero for a missing statistic and leave out a mode or
 * hero whose key they can't parse.
 */
namespace Roriv.Game.Messages;

public delegate void RenameAnswer(string newName, int gem, DateTime renameTimer, int nextRenameCost);

public delegate void ProfileHeroAnswer(int heroId, int skinId, string status);

// The player's public face, and those of others.
public sealed partial class SocketIOController
{
    public RenameAnswer? RenameComplete;
    public Action<ProfileModel>? GetProfileComplete;

    /// <summary>Gets no profile when its owner hides it.</summary>
    public Action<ProfileModel?>? GetOtherPlayerProfileComplete;
    public Action<bool>? SetProfileVisibleComplete;
    public ProfileHeroAnswer? SetProfileHeroComplete;
    public ChoiceAnswer? SetProfileBackgroundComplete;
    public Action? ReportPlayerComplete;

    /// <summary>
    /// When this serves as the send of an AccountChange, ChangeLane goes by the bool: true counts
    /// as gone out with one more answer owed, while false leaves the change to be tried at a later
    /// Advance.
    /// </summary>
    public bool Rename(string Name) => Send("Rename", new() { ["Name"] = Name });

    public bool GetProfile() => Send("GetProfile");

    public bool GetOtherPlayerProfile(string playerId) => Send("GetOtherPlayerProfile", new() { ["PlayerId"] = playerId });

    public bool SetProfileVisible(bool value) => Send("SetProfileVisible", new() { ["Value"] = value });

    public bool SetProfileHero(int heroId, int skinId) =>
        Send("SetProfileHero", new() { ["HeroId"] = heroId, ["SkinId"] = skinId });

    public bool SetProfileBackground(int backgroundId) => Send("SetProfileBackground", new() { ["BackgroundId"] = backgroundId });

    /// <summary>
    /// The violation travels as the name of its enum member, so renaming a member of ReportType
    /// changes what the server receives.
    /// </summary>
    public bool ReportPlayer(string playerId, ReportType violation, string content) =>
        Send("ReportPlayer", new() { ["PlayerId"] = playerId, ["Violation"] = violation.ToString(), ["Content"] = content });

    /// <summary>
    /// The callback fields are passed as lambdas because delegates are immutable: AccountChange.On
    /// puts a new delegate into the field, and a value taken here would lack that listener.
    /// </summary>
    private void ListenToProfile()
    {
        On("RenameComplete", () => RenameComplete, (done, json) =>
            done(json["NewName"].Text, json["Gem"].Number, json["RenameTimer"].SecondsFromNow(), json["NextRenameCost"].Int));
        On("GetProfileComplete", () => GetProfileComplete, (done, json) => done(ReadProfile(json)));
        // The mere presence of Visibility marks a hidden profile, whatever its value, and it is
        // tested before ReadOtherProfile asks for any field.
        On("GetOtherPlayerProfileComplete", () => GetOtherPlayerProfileComplete,
            (done, json) => done(json.Has("Visibility") ? null : ReadOtherProfile(json)));
        On("SetProfileVisibleComplete", () => SetProfileVisibleComplete, (done, json) => done(json["Value"].Bool));
        On("SetProfileHeroComplete", () => SetProfileHeroComplete,
            (done, json) => done(json["HeroId"].Number, json["SkinId"].Number, json["Status"].String));
        On("SetProfileBackgroundComplete", () => SetProfileBackgroundComplete,
            (done, json) => done(json["BackgroundId"].Number, json["Status"].String));
        On("ReportPlayerComplete", () => ReportPlayerComplete, (done, _) => done());
    }

    private static ProfileModel ReadOtherProfile(Json json)
    {
        // The common part is read first and the same object is then completed, because ReadProfile
        // also serves the player's own answer and so leaves these three fields alone.
        var profile = ReadProfile(json);
        profile.selectedHeroItemLevels = json["SelectedHeroItemsLevel"].PlayerItemLevels();
        profile.SelectedHeroLevel = json["SelectedHeroLevel"].Number;
        profile.SelectedHeroSkin = json["SelectedHeroSkin"].Number;
        return profile;
    }

    /// <summary>
    /// A missing LastLeaderboardsResult becomes an empty object, but CurrentLeaderboardsResult
    /// stays null, so its users must check for that. Without a JoinDate the time of receipt stands
    /// in. OfType drops the nulls of the mode and hero readers, so those lists can be shorter than
    /// the JSON.
    /// </summary>
    private static ProfileModel ReadProfile(Json json) => new()
    {
        HighestTrophy = json.NumberOrZero("HighestTrophy"),
        HighestArena = json.NumberOrZero("HighestArena"),
        LastLeaderboardsResult = ReadBoardPlaces(json.Find("LastLeaderboardsResult")) ?? new(),
        CurrentLeaderboardsResult = ReadBoardPlaces(json.Find("BoardsData")),
        ModesStat = [.. json.OptionalMembers("Modes").Select(ReadModeResult).OfType<ProfileModelModesResult>()],
        HeroResults = [.. json.OptionalMembers("Heroes").Select(ReadHeroResult).OfType<ProfileModelHeroResult>()],
        MatchResult = ReadTotals(json),
        Trophy = json.NumberOrZero("Trophy"),
        JoinDate = json.Find("JoinDate")?.Ago() ?? json.ReceivedAt,
        SelectedHero = json.NumberOrZero("SelectedHero"),
        PlayerMetaData = json["MetaData"].GetPlayerMetaData(),
        PlayerAchievements = new() { achievements = [.. json.OptionalMembers("AchievementsValue").Select(ReadProgress)] },
    };

    /// <summary>
    /// The mode is the member's key, matched with its case. A name that GameMode lacks gives null
    /// rather than an exception, so it costs one entry and not the whole profile.
    /// </summary>
    private static ProfileModelModesResult? ReadModeResult(Json json) => Enum.TryParse<GameMode>(json.Key, out var mode)
        ? new()
        {
            mode = mode,
            modeResult = ReadResults(json, new ProfileModelModeMatchResult { Kill = json.NumberOrZero("Kill") }),
        }
        : null;

    private static ProfileModelHeroResult? ReadHeroResult(Json json) => int.TryParse(json.Key, out var heroId)
        ? new() { heroId = heroId, heroMatchResult = ReadResults(json, new ProfileModelHeroMatchResult()) }
        : null;

    /// <summary>
    /// The highest streaks replace the plain ones where they are given: WinStreak 3 with
    /// HighestWinStreak 8 ends as 8, and without the latter stays 3. This must follow ReadResults,
    /// which would overwrite them.
    /// </summary>
    private static ProfileModelPlayerMatchResult ReadTotals(Json json)
    {
        var totals = ReadResults(json, new ProfileModelPlayerMatchResult { Kill = json.NumberOrZero("Kill") });
        totals.WinStreak = json.Find("HighestWinStreak")?.Number ?? totals.WinStreak;
        totals.LoseStreak = json.Find("HighestLoseStreak")?.Number ?? totals.LoseStreak;
        return totals;
    }

    /// <summary>
    /// Fills the object it is given and returns it under its own type, so one method serves modes,
    /// heroes and totals. Kill is not set here; the callers that want it set it beforehand.
    /// </summary>
    private static T ReadResults<T>(Json json, T results)
        where T : ProfileModelMatchResult
    {
        results.Win = json.NumberOrZero("Win");
        results.Lose = json.NumberOrZero("Lose");
        results.Draw = json.NumberOrZero("Draw");
        results.MVP = json.NumberOrZero("MVP");
        results.WinStreak = json.NumberOrZero("WinStreak");
        results.LoseStreak = json.NumberOrZero("LoseStreak");
        return results;
    }

    /// <summary>
    /// Null in gives null out, and a missing Main or Weekly is null by itself without affecting the
    /// other.
    /// </summary>
    private static ProfileModelLastLeaderboards? ReadBoardPlaces(Json? json) =>
        json is null ? null : new() { Main = ReadBoardPlace(json.Find("Main")), Weekly = ReadBoardPlace(json.Find("Weekly")) };

    private static ProfileModelLeaderBoard? ReadBoardPlace(Json? json) => json is null ? null : new()
    {
        Score = json.NumberOrZero("Score"),
        Rank = json.NumberOrZero("Rank"),
        HighestScore = json.NumberOrZero("HighestScore"),
        BestRank = json.NumberOrZero("BestRank"),
    };
}
