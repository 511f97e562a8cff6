/*
 * Asks the server for achievements, claims them and sets the medals of a profile, handing the
 * answers to callbacks. A request method sends a named message and returns Send's result; the data
 * arrives through the handler that ListenToAchievements registers under the same name with
 * Complete added. That registration has to run before an answer can reach a callback field.
 */
namespace Roriv.Game.Messages;

// Achievements and the medals that show them.
public sealed partial class SocketIOController
{
    public Action<List<AchievementModel>>? GetAchievementsListComplete;
    public Action<PlayerAchievementsModel>? GetPlayerAchievementsComplete;
    public Action<AchievementClaimModel>? ClaimPlayerAchievementComplete;

    /// <summary>Gets the medal and the status.</summary>
    public Action<MedalDeckModel, string>? SetProfileMedalComplete;

    public bool GetAchievementsList() => Send("GetAchievementsList");

    public bool GetPlayerAchievements() => Send("GetPlayerAchievements");

    public bool ClaimAchievement(string acievementId, int AchievementLevel, int medalIndex) => Send(
        "ClaimAchievement",
        new() { ["AchievementId"] = acievementId, ["AchievementLevel"] = AchievementLevel, ["MedalIndex"] = medalIndex });

    public bool SetProfileMedal(int medalIndex, string achievementId) =>
        Send("SetProfileMedal", new() { ["AchievementId"] = achievementId, ["MedalIndex"] = medalIndex });

    /// <summary>
    /// The callbacks are passed as lambdas that read the field when called, so a handler assigned
    /// after registration can still be found.
    /// </summary>
    private void ListenToAchievements()
    {
        On("GetAchievementsListComplete", () => GetAchievementsListComplete,
            (done, json) => done([.. json.Members.Select(ReadAchievement)]));
        On("GetPlayerAchievementsComplete", () => GetPlayerAchievementsComplete, (done, json) => done(ReadOwnAchievements(json)));
        // The field has Player in its name but the message doesn't, and the server's Gold becomes
        // Coin here. Leave the strings alone when renaming members.
        On("ClaimAchievementComplete", () => ClaimPlayerAchievementComplete, (done, json) => done(new()
        {
            AchievementId = json["AchievementId"].String,
            AchievementLevel = json["AchievementLevel"].Number,
            Status = json["Status"].String,
            Reward = json["Reward"].GetRewardModel(),
            Coin = json["Gold"].Number,
            Gem = json["Gem"].Number,
            RewardToken = json["RewardToken"].Number,
            Cash = json["Cash"].Number,
            medalIndex = json["MedalIndex"].Number,
        }));
        On("SetProfileMedalComplete", () => SetProfileMedalComplete, (done, json) => done(
            new(json["AchievementId"].String, json["AchievementLevel"].Number) { index = json["MedalIndex"].Number },
            json["Status"].String));
    }

    private static AchievementModel ReadAchievement(Json json) => new()
    {
        id = json.Key,
        levels =
        [
            .. json["Levels"].Items.Select(level =>
                new AchievementLevel { maxValue = level["MaxValue"].Number, reward = level["Reward"].GetRewardModel() }),
        ],
    };

    private static PlayerAchievementsModel ReadOwnAchievements(Json json)
    {
        // ToList matters: the loop below changes these objects, and a lazy Select would build new
        // ones on the next pass and lose their unclaimed levels.
        var achievements = json["AchievementsValue"].Members.Select(ReadProgress).ToList();
        // The unclaimed levels are the keys under the achievement's id, so keys 2 and 3 give [2,
        // 3]; their values aren't read.
        foreach (var progress in achievements)
            progress.unclaimedLevels =
            [
                .. json["UnclaimedAchievements"].OptionalMembers(progress.id).Select(level => level.IntKey),
            ];
        return new() { achievements = achievements };
    }

    private static PlayerAchievementLevel ReadProgress(Json json) =>
        new() { id = json.Key, value = json["Value"].Number, level = json["Level"].Number };
}
