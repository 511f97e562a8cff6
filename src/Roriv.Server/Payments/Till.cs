using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Logs;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Payments;

/// <summary>The one way to take a price: in gold, gems or tokens, or in credits with the wallet's token.</summary>
internal sealed class Till(Prices prices, TimeProvider time)
{
    private const int WalletMarketplace = 100;
    private const int LongestToken = 64;
    private const int TokensKept = 16;

    /// <summary>The client repeats every half second, and holds the same purchase back for longer than this.</summary>
    private static readonly TimeSpan RepeatWindow = TimeSpan.FromSeconds(2.5);

    /// <summary>What comes this soon after a connection's first request was asked on the one before.</summary>
    private static readonly TimeSpan ReconnectionWindow = TimeSpan.FromSeconds(2);

    /// <summary>After a longer silence the client has given the connection up.</summary>
    private static readonly TimeSpan LongestStall = TimeSpan.FromSeconds(10);

    private static readonly Refusal WrongPayment = new("invalidtoken");

    /// <summary>
    /// Sells for the request's "MarketPlace" and "Token", once however often it is asked. The answer has the status, the
    /// balances and the count of paid purchases beside what <paramref name="describe"/> gives.
    /// </summary>
    /// <param name="item">Names what is bought among everything that can be.</param>
    /// <param name="find">Null when he can't buy it now. A repeat doesn't ask.</param>
    public object Sell(Request request, string item, Func<Ware?> find, Func<Handover, object> describe)
    {
        var (player, payload) = (request.Player, request.Payload);
        bool fromWallet = payload.Int("MarketPlace") == WalletMarketplace;
        string token = payload.Has("Token") ? payload.Text("Token") : "";
        if (fromWallet != (token != "") || token.Length > LongestToken)
            return WrongPayment;

        var earlier = Repeated(request, item, token);
        var handover = earlier?.Handover;
        if (handover == null)
        {
            if (find() is not { } ware)
                return Refusal.Invalid;
            if (fromWallet != (ware.Price.Currency == CurrencyType.SKU))
                return WrongPayment;
            if (!Take(player, ware.Price))
                return Refusal.NotEnough;
            handover = ware.Deliver();
            Log(request, handover, new Origin(ware.Place, (int)ware.Price.Currency, AmountOf(ware.Price)));
        }

        Remember(request, new Sale(item, token, request.Now, handover), earlier);
        var answer = Answer.WithTotals(player, describe(handover));
        answer["Status"] = Answer.Status(already: earlier != null);
        answer["PaidPurchaseCount"] = player.Wallet.PaidPurchases;
        return answer;
    }

    /// <summary>
    /// Takes a fee as the request's "MarketPlace" and "UseGem" say, or tells why not. Gems replace only the gold that is missing.
    /// For requests that have their own way to tell a repeat.
    /// </summary>
    public Refusal? Charge(Request request, Price price)
    {
        var (player, payload) = (request.Player, request.Payload);
        bool inCredits = price.Currency == CurrencyType.SKU;
        if (inCredits != (payload.Int("MarketPlace") == WalletMarketplace) || inCredits != payload.Has("Token"))
            return WrongPayment;

        int missing = price.Currency == CurrencyType.Gold && payload.Flag("UseGem") ? AmountOf(price) - player.Gold : 0;
        if (missing > 0 && player.SpendGems(prices.GemsForGold(missing)))
            player.Gold += missing;
        return Take(player, price) ? null : Refusal.NotEnough;
    }

    /// <summary>Takes the price if the player has all of it. For requests that have their own way to tell a repeat.</summary>
    public bool Take(Player player, Price price)
    {
        int amount = AmountOf(price);
        switch (price.Currency)
        {
            case CurrencyType.Gold when player.Gold >= amount:
                player.Gold -= amount;
                return true;
            case CurrencyType.Gem:
                return player.SpendGems(amount);
            case CurrencyType.RewardToken when player.RewardTokens >= amount:
                player.RewardTokens -= amount;
                return true;
            case CurrencyType.CalendarEventResourceA when player.Calendar.ResourceA >= amount:
                player.Calendar.ResourceA -= amount;
                return true;
            case CurrencyType.CalendarEventResourceB when player.Calendar.ResourceB >= amount:
                player.Calendar.ResourceB -= amount;
                return true;
            case CurrencyType.SKU when player.Cash >= amount:
                player.Cash -= amount;
                player.CreditsSpent += amount;
                player.Wallet.PaidPurchases++;
                return true;
            default:
                return false;
        }
    }

    public int AmountOf(Price price) =>
        price.Currency == CurrencyType.SKU ? prices.CashProducts[price.Value] : int.Parse(price.Value);

    /// <summary>Without a token a purchase has no id, so only its timing tells a repeat.</summary>
    private Sale? Repeated(Request request, string item, string token)
    {
        var wallet = request.Player.Wallet;
        if (token != "")
            return wallet.WithToken.Find(sale => sale.Token == token && sale.Item == item);

        if (wallet.LastWithoutToken is not { } last || last.Item != item)
            return null;

        // The computer's clock may be set between two repeats, so on one connection a timestamp tells how far apart they are.
        var connection = request.Connection;
        var gap = connection.LastSaleAt is { } soldAt ? time.GetElapsedTime(soldAt) : request.Now - last.AskedAt;

        // A line that stalls pulls two repeats apart, but puts at most one ping between them.
        bool wasHeldUp = gap <= LongestStall && connection.Pings > 0 && connection.Pings - connection.PingsAtLastSale <= 1;
        bool hasReconnected = time.GetElapsedTime(connection.InUseSince!.Value) <= ReconnectionWindow;
        return gap <= RepeatWindow || wasHeldUp || hasReconnected ? last : null;
    }

    /// <summary>A bundle keeps its price until its rewards are claimed, which is when they are logged.</summary>
    private static void Log(Request request, Handover handover, Origin origin)
    {
        if (request.Player.Inbox.Find(handover.BundleId) is { } bundle)
        {
            bundle.Purchase = origin with { Place = bundle.Type };
            return;
        }

        foreach (var paid in handover.Rewards)
            RewardLog.Write(request, paid, origin);
    }

    private void Remember(Request request, Sale sale, Sale? earlier)
    {
        var (wallet, connection) = (request.Player.Wallet, request.Connection);
        if (sale.Token == "")
            (wallet.LastWithoutToken, connection.LastSaleAt, connection.PingsAtLastSale) =
                (sale, time.GetTimestamp(), connection.Pings);
        else if (earlier == null)
            wallet.WithToken.Add(sale);
        wallet.WithToken.RemoveRange(0, Math.Max(0, wallet.WithToken.Count - TokensKept));
    }
}
