using System.Text.Json.Nodes;
using Roriv.Server;
using Player = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Careers;

/// <summary>What a sensible player does between battles, all by the game's own requests.</summary>
internal sealed partial class Lobby(
    PracticeServer server, ManualTime time, TestClient client, Ledger ledger, CostTable costs)
{
    private const int GlancesPerLook = 4;

    private static readonly string[] ItemKeys = ["MainWeapon", "UltimateWeapon", "4", "7", "11"];

    private int glances, purchases;

    private Player Stored => server.Read(client.Id);

    /// <summary>After every battle he looks after his chests, and now and then also after what else there may be.</summary>
    public void Glance()
    {
        ledger.Book("battle chests", TendChests);
        if (++glances % GlancesPerLook == 0)
            Collect();
    }

    /// <summary>At the beginning and the end of each session.</summary>
    public void Visit()
    {
        ledger.Book("battle chests", TendChests);
        Collect();
        ledger.Book("medals", ClaimMedals);
        ledger.Book("event", TendEvent);
        ledger.Book("gifts and bundles", EmptyInbox);
        ledger.Book("cups", ClaimCups);
        ledger.Book("free goods", () => BuyDaily(free: true));
        ledger.Book("wheel", Spin);
        ledger.Book("themes", ClaimThemes);
        ledger.Book("purchases", Shop);
        ledger.Book("upgrades", Upgrade);
        ledger.Book("training", Train);
    }

    private void Collect()
    {
        ledger.Book("trophy road", ClaimRoad);
        ledger.Book("pass", ClaimPass);
        ledger.Book("upgrades", Upgrade);
    }

    private static bool IsOk(JsonNode answer) => (string?)answer["Status"] == "ok";

    private static IEnumerable<(string Key, JsonNode Value)> Entries(JsonNode? keyed) =>
        keyed is JsonObject entries ? entries.Select(entry => (entry.Key, entry.Value!)).ToList() : [];

    /// <summary>Claims for whoever has most use of a choice.</summary>
    private void Claim(string request, JsonObject payload)
    {
        foreach (var hero in costs.ByMerit(Stored).Select(hero => hero.Key).Append(0))
        {
            foreach (var item in ItemKeys)
            {
                payload["SelectedHeroId"] = hero;
                payload["SelectedItemId"] = item;
                if ((string?)client.Ask(request, payload)["Status"] != "invalid")
                    return;
            }
        }
    }

    private void ClaimRoad()
    {
        var road = client.Ask("GetTrophyRoad", new { SendTrophyRoad = false });
        foreach (var (milestone, stop) in Entries(road["TrophyRoadRewards"]))
        {
            if (!(bool)stop["Claimed"]!)
                Claim("ClaimTrophyRoadReward", new JsonObject { ["Milestone"] = int.Parse(milestone) });
        }

        if (Stored.Road.ResetIsUnpaid)
            client.Ask("ClaimResetTrophyRoadRewards");
    }

    private void ClaimPass()
    {
        var pass = client.Ask("GetBattlePass", new { SendPass = false })["Current"]!;
        foreach (var line in new[] { "Free", "Premium", "PremiumPlus" })
        {
            foreach (var (tier, reward) in Entries(pass[$"{line}Rewards"]))
            {
                if (!(bool)reward["Claimed"]!)
                {
                    Claim("ClaimBattlePassReward", new JsonObject
                    {
                        ["IsPrevious"] = false, ["RewardLine"] = line, ["Tier"] = int.Parse(tier),
                    });
                }
            }
        }

        foreach (var _ in pass["LastTierRewards"]!.AsArray())
        {
            time.Advance(BetweenPurchases);
            Claim("ClaimBattlePassReward", new JsonObject
            {
                ["IsPrevious"] = false, ["RewardLine"] = "Free", ["Tier"] = "LastTier",
            });
        }
    }

    private void TendChests()
    {
        List<JsonNode> Slots() => [.. client.Ask("GetBattleRewards")["ChestSlots"]!.AsArray().Select(slot => slot!)];

        foreach (var ready in Slots().Where(slot => (bool)slot["Opening"]! && (int)slot["Remaining"]! == 0))
            client.Ask("ClaimBattleRewardsChest", new { ChestId = (string)ready["Id"]!, UseGem = false });

        var slots = Slots();
        if (slots.Count > 0 && !slots.Exists(slot => (bool)slot["Opening"]!))
            client.Ask("OpenBattleRewardsChest", new { ChestId = (string)slots[0]["Id"]! });
    }

    private void ClaimMedals()
    {
        foreach (var (id, levels) in Entries(client.Ask("GetPlayerAchievements")["UnclaimedAchievements"]))
        {
            foreach (var (level, _) in Entries(levels))
                client.Ask("ClaimAchievement", new { AchievementId = id, AchievementLevel = int.Parse(level), MedalIndex = 0 });
        }
    }

    private void EmptyInbox()
    {
        foreach (var bundle in client.Ask("GetInbox")["Bundles"]!.AsArray())
        {
            foreach (var (index, item) in bundle!["Items"]!.AsArray().Index())
            {
                if (!(bool)item!["Claimed"]!)
                    Claim("ClaimInboxReward", new JsonObject { ["BundleId"] = (string)bundle["Id"]!, ["ItemIndex"] = index });
            }
        }
    }

    private void Spin()
    {
        var wheel = client.Ask("GetFortuneWheel");
        if ((string)wheel["Price"]!["Value"]! == "0")
            client.Ask("PurchaseFortuneWheel", new { SpinId = (int)wheel["SpinId"]!, IsFreeSpin = true });
    }

    private void ClaimThemes()
    {
        foreach (var (theme, _) in Entries(client.Ask("GetPlayerLobbyThemes")["LobbyThemes"]))
            client.Ask("ClaimLobbyThemeReward", new { LobbyThemeId = int.Parse(theme) });
    }

    private void ClaimCups()
    {
        foreach (var (round, state) in Entries(client.Ask("GetAllTournamentsSummary")))
        {
            if ((bool)state["HasReward"]!)
                client.Ask("ClaimTournamentRewards", new { TournamentId = round });
        }

        EmptyInbox();
    }

    private void Upgrade()
    {
        while (costs.NextUpgrade(Stored) is { } next)
        {
            var answer = next.Item == null
                ? client.Ask("UpgradeHero", new { next.HeroId, next.Level, UseGem = false })
                : client.Ask("UpgradeHeroItem", new { next.HeroId, ItemId = next.Item, next.Level, UseGem = false });
            if (!IsOk(answer))
                return;
        }
    }
}
