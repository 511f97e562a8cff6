using Roriv.Game.Shop.Offers;
using Roriv.Game.Tests.Rewards;
using Roriv.Server;

namespace Roriv.Game.Tests.Offers;

internal static class OfferPlay
{
    public const string HeroOffer = "HeroCardOfferPopUpController";
    public const string PackOffer = "ResourceOfferPopUpController";
    public const string Sure = "SureToBuyPopUp";

    public static List<string> Running => [.. RunningOffer.All().SelectMany(offer => offer.Bundles, (_, bundle) => bundle.Id)];

    /// <summary>A first lobby, with the starter hero's offer over it.</summary>
    public static Playtest Start(Action<Server.Accounts.Player>? arrange = null) =>
        Playtest.LoggingIn(arrange, new Setup { Happenings = Happenings.Offers }).WaitForPage(HeroOffer).Wait(1);

    public static Playtest Dismiss(this Playtest game) => game.Press(Key.Escape).WaitForPage("UIManager").Wait(1);

    public static Playtest OpenOffers(this Playtest game) => game.Click("ShopButton").WaitForPage("Shop").Wait(3);

    public static Playtest LoseABattle(this Playtest game)
    {
        game.Click("BattleButton").WaitForBattle();
        var battle = game.TakeOverBattle().Match;

        var (referee, own) = (battle.World.Referee, battle.HeroOf(game.PlayerId).Team);
        Array.Fill(referee.Points, 3);
        referee.Points[own] = 0;
        referee.End((own + 1) % referee.Points.Length);
        return game.SeeResult().Click("Exit").WaitForLobby();
    }

    public static BundlePacks Weekly(string name) =>
        Data.Instance.SShop.Shop.BundlePacks.Single(bundle => bundle.Id.StartsWith($"{name}_", StringComparison.Ordinal));

    public static Playtest ScrollTo(this Playtest game, string card)
    {
        var tab = game.Find<ShopOfferTabController>().Node;
        var scroll = tab.GetInChildren<ScrollView>()!;
        scroll.Offset = scroll.OffsetOf(game.FindAll(card)[0]);
        return game.Wait(0.2f);
    }

    public static Playtest ClaimOne(this Playtest game)
    {
        game.WaitForPage("BundleReward").Wait(1.5f);
        game.Click(game.Clickable.First(node => node.Name == "Select")).Wait(1);
        if (game.TopPage == "Reward")
            game.TapThrough();
        return game.Wait(1.5f);
    }

    public static Playtest Unpack(this Playtest game, int cards)
    {
        for (var i = 0; i < cards; i++)
            game.ClaimOne();
        return game.Click("Exit").Wait(1);
    }
}
