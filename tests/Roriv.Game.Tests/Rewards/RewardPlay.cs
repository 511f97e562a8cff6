using System.Text.Json;
using Roriv.Game.Rewards;

namespace Roriv.Game.Tests.Rewards;

internal static class RewardPlay
{
    private static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    /// <summary>What the client believes that the player owns.</summary>
    public static string Possessions()
    {
        var player = Data.Instance.SPlayerProfile.player;
        var heroes = player.heroes.OrderBy(hero => hero.heroid)
            .Select(hero => (hero.heroid, hero.level, hero.cards, hero.Items.OrderBy(item => item.Key)));
        var skins = player.skins.SelectMany(hero => hero.skins, (hero, skin) => (hero.heroId, skin)).Order();
        var doublers = Data.Instance.SBattlePass.BattlePass.TotalPassTokenDoubler;
        return JsonSerializer.Serialize((player.gold, player.gem, player.rewardToken, heroes, skins, doublers), Fields);
    }

    /// <summary>Restarts, and the login must bring just what the client believed it had.</summary>
    public static Playtest AssertALoginAgrees(this Playtest game)
    {
        var believed = Possessions();
        game.Wires.Delay = 0;
        game.Restart().WaitForLobby();
        Assert.Equal(Possessions(), believed);
        return game;
    }

    /// <summary>Taps until the reward page has closed, and returns the kinds that it showed.</summary>
    public static List<RewardsType> TapThrough(this Playtest game)
    {
        var shown = new List<BaseRewardModel>();
        for (var taps = 0; game.WaitForPage("Reward").Frames().TopPage == "Reward" && taps < 200; taps++)
        {
            if (RewardManager.Instance.CurrentView is { } view && !shown.Contains(view.Reward))
                shown.Add(view.Reward);
            if (game.ClickAt(Screen.Size / 2).Wait(0.3f).TopPage != "Reward")
                break;
        }

        return shown.ConvertAll(entry => entry.Type);
    }
}
