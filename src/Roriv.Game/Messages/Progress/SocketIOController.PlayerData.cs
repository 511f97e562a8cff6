/*
 * Fetches what the player may use, as modes and unlocked features, and reports finished tutorials.
 * ListenToPlayerData ties both answers to their callbacks; the first is put together by ReadModes
 * and ReadUnlocks, the second is read in place. ReceivedAt is stamped from the local clock as the
 * answer is read, next to the server's own date, so the two can be compared.
 */
namespace Roriv.Game.Messages;

/// <summary>What a finished tutorial pays: either plain rewards or a bundle.</summary>
public delegate void TutorialTaskAnswer(
    int gold, int gem, List<BaseRewardModel> rewards, BundleInboxModel bundleRewards, string? taskName);

// What is open to the player: modes, features and tutorials.
public sealed partial class SocketIOController
{
    public Action<PlayerDataModel>? GetPlayerDataComplete;
    public TutorialTaskAnswer? DoneTutorialTaskComplete;

    public bool GetPlayerData() => Send("GetPlayerData");

    public bool DoneTutorialTask(string TaskName) => Send("DoneTutorialTask", new() { ["TaskName"] = TaskName });

    private void ListenToPlayerData()
    {
        On("GetPlayerDataComplete", () => GetPlayerDataComplete, (done, json) => done(new()
        {
            Modes = ReadModes(json["Modes"]),
            UnlockedEvents = ReadUnlocks(json["UnlockedEvents"]),
            ServerDate = json["ServerDate"].DateOfTicks(),
            ReceivedAt = Clock.UtcNow,
        }));
        On("DoneTutorialTaskComplete", () => DoneTutorialTaskComplete, (done, json) =>
        {
            // A missing IsBundle means plain rewards; a present one is parsed from text, and
            // anything but true or false throws. The flag decides how Rewards is read, and the
            // form not used is passed on empty rather than null.
            var isBundle = json.Find("IsBundle") is { } flag && bool.Parse(flag.Text);
            done(
                json["Gold"].Number,
                json["Gem"].Number,
                isBundle ? [] : json.FindUnlessBlank("Rewards")?.Items.Rewards() ?? [],
                isBundle ? json["Rewards"].Bundle(Place.GiftBundle) : new(),
                json.Find("TaskName")?.Text);
        });
    }

    private static Modes ReadModes(Json json)
    {
        List<GameMode> available = [.. json["AvailableModes"].Items.Select(mode => (GameMode)mode.Int)];
        List<GameMode> switchable = [.. json["SwitchableModes"].Items.Select(mode => (GameMode)mode.Int)];

        // The second available mode is the rotation's current one, and the rotation is listed from there.
        var current = available.Count > 1 ? switchable.IndexOf(available[1]) : -1;
        // With switchable modes 3, 5, 7 and 5 current, the index is 1 and the result 5, 7, 3. When
        // there is no current mode, or it isn't switchable, the index is -1: Skip(-1) keeps the
        // whole list and Take(-1) adds nothing, so the order stays as sent.
        var modes = new Modes
        {
            ExpireTimeSpan = json["ExpireTimeSpan"].FromNow(),
            AvailableModes = available,
            SwitchableModes = [.. switchable.Skip(current), .. switchable.Take(current)],
        };
        if (json.Find("Period") is { } period)
            modes.Period = TimeFormats.GetTimeSpan(period.Text);
        return modes;
    }

    /// <summary>
    /// The last three flags may be missing and then count as locked; the others are read without a
    /// fallback.
    /// </summary>
    private static UnlockedEvents ReadUnlocks(Json json) => new()
    {
        Quests = json["Quests"].Bool,
        ModeSwitching = json["ModeSwitching"].Bool,
        ShopDailyOffer4 = json["ShopDailyOffer4"].Bool,
        ShopDailyOffer5 = json["ShopDailyOffer5"].Bool,
        ShopDailyOffer6 = json["ShopDailyOffer6"].Bool,
        TeamUp = json["Teamup"].Bool,
        Clan = json["Clan"].Bool,
        Tournament = json.Find("Tournament")?.Bool ?? false,
        PiggyBank = json.Find("PiggyBank")?.Bool ?? false,
        EmojiSpray = json.Find("EmojiAndSpray")?.Bool ?? false,
    };
}
