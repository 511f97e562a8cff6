using Roriv.Game.Lobby;
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Shop;

internal static class ShopPlay
{
    public static Player Me => Data.Instance.SPlayerProfile.player;

    public static Playtest OpenShop(this Playtest game, string tab) => game.Click("ShopButton").WaitForPage("Shop").Tab(tab);

    public static Playtest Tab(this Playtest game, string tab) => game.Wait(0.6f).Click($"Shop/{tab}");

    public static Playtest Confirm(this Playtest game, string popUp) => game.WaitForPage(popUp).Click($"{popUp}/Confirm");

    /// <summary>Once the flights have landed, the counters show the account, and a fresh login brings nothing new.</summary>
    public static void AssertEqualsAFreshLogin(this Playtest game)
    {
        game.Wires.Delay = 0;
        var account = game.Wait(3).Account;
        Assert.Equal(
            [$"{account.Gold}", $"{account.Gems}", $"{account.RewardTokens}", $"{account.Cash}"],
            CurrenciesManager.Instance.currencyData.Select(counter => counter.value.Text));

        game.AssertALoginAgrees();
    }
}
