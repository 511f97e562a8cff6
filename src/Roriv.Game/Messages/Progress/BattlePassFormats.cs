/*
 * Reads the battle pass: its road of tiers, the player's progress, the daily quests and the past
 * seasons. Pass assembles a full answer, and Progress also works alone on an answer that carries
 * just "Current". IsSent decides whether a part came or the pass held in the data store has to
 * fill in. Nothing here writes to that store; HasProgress and HasRoad tell the caller which parts
 * were really sent.
 */
namespace Roriv.Game.Messages;

/// <summary>
/// The battle pass. Where an answer leaves out the road, the stored one stands in, and so does the progress after a payment.
/// </summary>
internal static class BattlePassFormats
{
    /// <summary>Each daily quest gets a card, also one that is yet to come.</summary>
    private const int MostDailyQuests = 20;

    /// <summary>
    /// Looked up anew at each use, so it gives whatever pass the store holds at that moment.
    /// </summary>
    private static Models.BattlePass Held => Data.Instance.SBattlePass.BattlePass;

    public static Models.BattlePass Pass(Json json)
    {
        var road = json["CurrentBattlePass"];
        var filler = json["PassTokenFiller"];
        var daily = json["DailyQuests"];
        // Without progress, Pass gives an empty record and not the held one, so HasProgress must
        // be checked before Current is used.
        var hasProgress = IsSent(json["Current"]);
        // Times become moments counted from ReceivedAt: a filler "01:30:00" is an hour and a half
        // after it. A daily count of 25 is cut to 20.
        return new()
        {
            Current = hasProgress ? Progress(json) : new(),
            HasProgress = hasProgress,
            CurrentBattlePass = IsSent(road) ? Road(road) : Held.CurrentBattlePass,
            HasRoad = IsSent(road),
            EndTime = json["EndTime"].FromNow(),
            DeluxeToken = json["DeluxeToken"].Int,
            PassTokenFiller = new()
            {
                Max = filler["Max"].Int,
                Fill = filler["Fill"].Int,
                Available = filler["Available"].Int,
                TimeSpan = json.ReceivedAt + TimeFormats.GetTimeSpanWithOutDays(filler["TimeSpan"].Text),
            },
            DailyQuests = new()
            {
                PassToken = daily["PassToken"].Int,
                Count = Math.Min(daily["Count"].Int, MostDailyQuests),
                TimeSpan = daily.Find("TimeSpan").FromNowIfSet(),
            },
            TotalPassTokenDoubler = json["TotalPassTokenDoubler"].Int,
        };
    }

    /// <summary>
    /// Takes the whole answer, not its "Current", so that it can fall back on the held progress.
    /// Free and premium claims must be there, if only as null or {}; the other two lists may be
    /// left out.
    /// </summary>
    public static BattlePassRewards Progress(Json answer) => answer["Current"] is var json && !IsSent(json) ? Held.Current : new()
    {
        Id = json["Id"].IntOrText,
        Token = json["Token"].IntOrText,
        SubscriptionType = GetSubscriptionType(json["SubscriptionType"]),
        CurrentTier = json["CurrentTier"].Number,
        FreeRewards = Claims(json["FreeRewards"].Members),
        PremiumRewards = Claims(json["PremiumRewards"].Members),
        PremiumPlusRewards = Claims(json.OptionalMembers("PremiumPlusRewards")),
        LastTierRewards = json.OptionalItems("LastTierRewards").Rewards(),
    };

    /// <summary>The past seasons that have a story.</summary>
    public static List<BattlePassDisplayInfo> PastSeasons(Json json) =>
    [
        .. json.Members
            .Where(season => season.IntKey >= VisualDataMenu.Instance.BattlePassData.FirstStoryBattlePassId)
            .Where(season => season["DisplayInfo"]["Images"].Has("PopupImage1"))
            .Select(season => DisplayInfo(season["DisplayInfo"], season.IntKey)),
    ];

    /// <summary>
    /// Null or an unknown name counts as Free, but an absent key fails.
    /// </summary>
    public static SubscriptionType GetSubscriptionType(Json name) => name.String switch
    {
        "Premium" => SubscriptionType.Premium,
        "PremiumPlus" => SubscriptionType.PremiumPlus,
        _ => SubscriptionType.Free,
    };

    /// <summary>
    /// {} and [] count as not sent. Null counts as sent, so a null road or progress fails at its
    /// first key instead of falling back.
    /// </summary>
    private static bool IsSent(Json json) => !json.IsAbsent && !json.IsEmpty;

    /// <summary>
    /// Tiers are keyed by number: "3": {"Claimed": true} gives tier 3, claimed.
    /// </summary>
    private static List<BattlePassRewardsAvailable> Claims(IEnumerable<Json> tiers) =>
        [.. tiers.Select(tier => new BattlePassRewardsAvailable { Tier = tier.IntKey, Claimed = tier["Claimed"].Bool })];

    private static BattlePassRoads Road(Json json)
    {
        var id = json["Id"].IntOrText;
        // Made a list at once, so that Tiers and the reward lists share the same models; a lazy
        // sequence would read the tiers again for each of them.
        var tiers = json["Tiers"].Members.Select(Tier).ToList();
        return new()
        {
            Id = id,
            PremiumWorthiness = json["DisplayInfo"]["PremiumWorthiness"].Number,
            PremiumPlusWorthiness = json["DisplayInfo"]["PremiumPlusWorthiness"].Number,
            DisplayInfo = DisplayInfo(json["DisplayInfo"], id),
            Tiers = tiers,
            premiumRewards = Rewards(tier => [tier.PremiumReward]),
            premiumPlusRewards = Rewards(tier => [tier.PremiumPlusReward]),
            AllRewards = Rewards(tier => [tier.FreeReward, tier.PremiumReward, tier.PremiumPlusReward, tier.Reward]),
        };

        // Goes tier by tier and drops missing rewards, so a position in the result is no tier
        // number.
        List<BaseRewardModel> Rewards(Func<Tiers, BaseRewardModel?[]> lines) =>
            [.. tiers.SelectMany(lines).OfType<BaseRewardModel>()];
    }

    private static Tiers Tier(Json json)
    {
        // The last tier has a name for its key. It must be told apart before IntKey is read, which
        // would throw on that name.
        var isLast = json.Key == Tiers.LastTierName;
        // The last tier counts as such only if its reward could be read; with an unknown kind,
        // isLastTier stays false and the tier is 0 all the same.
        var lastReward = isLast ? json["Reward"].GetRewardModel() : null;
        return new()
        {
            Tier = isLast ? 0 : json.IntKey,
            FreeReward = json["FreeReward"].GetRewardModel(),
            PremiumReward = json["PremiumReward"].GetRewardModel(),
            PremiumPlusReward = json["PremiumPlusReward"].GetRewardModel(),
            Reward = lastReward,
            isLastTier = lastReward is not null,
            Token = json["Token"].IntOrText,
        };
    }

    /// <summary>
    /// Serves the current road and past seasons alike. The image keys must all be there, for both
    /// popups too, while a missing name, title or story part only leaves empty texts. "Texts"
    /// itself is required.
    /// </summary>
    private static BattlePassDisplayInfo DisplayInfo(Json json, int id)
    {
        var images = json["Images"];
        var texts = json["Texts"];
        return new()
        {
            battlePassId = id,
            Name = texts["Name"].Localized(),
            BannerURL = images["Banner"].Text,
            Popups = [Popup(1), Popup(2)],
            Story = new()
            {
                StoryBackgroundURL = images["StoryBG"].Text,
                ThumbnailURL = images["Thumbnail"].Text,
                Parts = [texts["StoryPart1"].Localized(), texts["StoryPart2"].Localized(), texts["StoryPart3"].Localized()],
            },
        };

        // The number completes the keys: 1 reads "PopupImage1", "PopupTitle1" and so on. A
        // gradient with fewer than three parts fails the whole display info.
        BattlePassStoryPopupData Popup(int number) => new()
        {
            ImageURL = images[$"PopupImage{number}"].Text,
            Title = texts[$"PopupTitle{number}"].Localized(),
            Description = texts[$"PopupDescription{number}"].Localized(),
            backroundGradient = GetGradient(texts[$"PopupBackgroundGradient{number}"]),
        };
    }

    // Of the three colours, the blend runs from the third to the first.
    private static Gradient GetGradient(Json json) => json.String.Split(',') is [var first, _, var third, ..]
        ? new Gradient(ColorOf(third), ColorOf(first))
        : throw json.Malformed("three colours");

    /// <summary>
    /// An unreadable colour becomes fully transparent white instead of failing.
    /// </summary>
    private static Color ColorOf(string text) => Color.TryParse(text, out var color) ? color : Color.White.WithAlpha(0);
}
