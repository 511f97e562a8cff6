/*
 * Requests the trophy road, claims its milestones and collects the rewards of a season's end. The
 * handlers in ListenToTrophyRoad pass the answers through the Read methods to the callbacks; the
 * two claims are registered with OnSuccess, the road itself with On. Milestones without a readable
 * reward and reset heroes without rewards are dropped on the way, so those lists can be shorter
 * than what was sent.
 */
namespace Roriv.Game.Messages;

/// <summary>The player's place on the road. The road itself is empty unless it was asked for.</summary>
public delegate void TrophyRoadAnswer(TrophyRoadDataModel trophyRoadDataModel, List<BaseTrophyModel> road, bool isReset);

/// <summary>
/// The rewardToken comes from Balance and may be null, which isn't the same as a balance of 0.
/// </summary>
public delegate void MilestoneClaimAnswer(
    int milestone, string status, List<BaseRewardModel> rewards, int gem, int gold, int? rewardToken);

public delegate void SeasonResetAnswer(string status, List<ResetTrophyHero> rewards, int gem, int gold, int? rewardToken);

// The trophy road and the end of its seasons.
public sealed partial class SocketIOController
{
    public TrophyRoadAnswer? GetTrophyRoadComplete;
    public MilestoneClaimAnswer? ClaimTrophyRoadRewardComplete;
    public SeasonResetAnswer? ClaimResetTrophyRoadRewardComplete;

    public bool GetTrophyRoad(bool sendTrophyRoad) => Send("GetTrophyRoad", new() { ["SendTrophyRoad"] = sendTrophyRoad });

    /// <summary>
    /// The defaults, hero -1 and an empty item, are sent like any other value and not left out.
    /// </summary>
    public bool ClaimTrophyRoadReward(int milestone, int selectedHeroId = -1, string selectedItemId = "") => Send(
        "ClaimTrophyRoadReward",
        new() { ["Milestone"] = milestone, ["SelectedHeroId"] = selectedHeroId, ["SelectedItemId"] = selectedItemId });

    // Unlike other requests without arguments, this one carries an empty object.
    public bool ClaimResetTrophyRoadRewards() => Send("ClaimResetTrophyRoadRewards", []);

    private void ListenToTrophyRoad()
    {
        // ReadMilestone gives null when there is no reward model, and OfType drops the nulls: ten
        // milestones with one such reward give a list of nine. Use TrophyMilestone, not the
        // position in the list, to find a milestone.
        On("GetTrophyRoadComplete", () => GetTrophyRoadComplete, (done, json) => done(
            ReadTrophies(json),
            [.. json.OptionalItems("TrophyRoad").Select(ReadMilestone).OfType<BaseTrophyModel>()],
            json.Find("IsReset")?.IsTrue ?? false));
        OnSuccess("ClaimTrophyRoadRewardComplete", () => ClaimTrophyRoadRewardComplete, (done, json) => done(
            json["Milestone"].Int, json["Status"].Text, json.OptionalItems("Rewards").Rewards(),
            json["Gem"].Number, json["Gold"].Number, json.Balance("RewardToken")));
        // The message name says Rewards where the field says Reward. Heroes without a Rewards
        // member are filtered out first, because ReadResetHero indexes it directly.
        OnSuccess("ClaimResetTrophyRoadRewardsComplete", () => ClaimResetTrophyRoadRewardComplete, (done, json) => done(
            json["Status"].Text,
            [.. json.OptionalMembers("ResetHeroResult").Where(hero => hero.Has("Rewards")).Select(ReadResetHero)],
            json["Gem"].Number, json["Gold"].Number, json.Balance("RewardToken")));
    }

    /// <summary>
    /// The season fields may be missing, giving season 0 and a default end date; the trophy counts
    /// have no fallback. HeroesTrophy maps a hero's id straight to a number, so key 4 with 250
    /// becomes hero 4 with 250 trophies, while TrophyRoadRewards maps a milestone to an object with
    /// a Claimed flag.
    /// </summary>
    private static TrophyRoadDataModel ReadTrophies(Json json) => new()
    {
        Trophy = json["Trophy"].Number,
        HighestTrophy = json["HighestTrophy"].Number,
        HighestSeasonTrophy = json["HighestSeasonTrophy"].Number,
        Arena = json["Arena"].Number,
        HighestArena = json["HighestArena"].Number,
        CurrentSeasonId = json.Find("TrophyRoadSeasonId")?.Int ?? 0,
        CurrentSeasonEndDate = json.Find("TrophyRoadExpireTime")?.SecondsFromNow() ?? default,
        Heroes =
        [
            .. json.OptionalMembers("HeroesTrophy").Select(hero => new HeroTrophy { HeroId = hero.IntKey, Trophy = hero.Int }),
        ],
        TrophyRoadRewardQueue =
        [
            .. json["TrophyRoadRewards"].Members.Select(reached =>
                new TrophyRoadRewardQueueModel { trophyMilestone = reached.IntKey, claimed = reached["Claimed"].IsTrue }),
        ],
    };

    private static BaseTrophyModel? ReadMilestone(Json json) => json["Reward"].GetRewardModel() is { } reward
        ? new() { TrophyMilestone = json["Milestone"].Number, Type = reward.Type, Reward = reward }
        : null;

    private static ResetTrophyHero ReadResetHero(Json json) => new()
    {
        heroId = json.IntKey,
        oldTrophy = json["OldTrophy"].Int,
        newTrophy = json["NewTrophy"].Int,
        rewards = json["Rewards"].Items.Rewards(),
    };
}
