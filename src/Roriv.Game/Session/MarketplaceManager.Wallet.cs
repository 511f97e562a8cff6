namespace Roriv.Game.Session;

// Paying with credits.
public sealed partial class MarketplaceManager
{
    private const string TokenAlphabet = "0123456789abcdefghijklmnopqrstuvwxyz";

    /// <summary>By product. The server takes the same token for the same item as a repeat.</summary>
    private readonly Dictionary<string, string> walletPurchaseTokens = [];

    /// <summary>Asks whether the credits may be spent, or says that there are too few.</summary>
    /// <param name="notEnoughCashAction">Also runs when the player cancels.</param>
    public static void ShowPurchaseFromWallet(
        PurchasePrice price, Action? notEnoughCashAction, Action purchaseFromWallet,
        Action? OnClosePopup = null, DateTime? offerEnd = null)
    {
        if (price.Cost is not { } cost || !price.IsAffordable)
        {
            Utility.Instance.SetWarningDescription(
                "ErrorTable", price.Cost is null ? "something wrong, try again" : "Not enough credit");
            notEnoughCashAction?.Invoke();
            return;
        }

        var answers = new CallBacks
        {
            confirmCallback = purchaseFromWallet,
            cancelCallback = notEnoughCashAction,
            closeCallback = OnClosePopup,
            value = cost,
            offerEnd = offerEnd,
        };
        PageManager.Instance.ShowPageByName("SureToBuyFromCashPopUp", saveLast: true, answers, changeBeforePageState: false);
    }

    /// <summary>The same token until it is consumed.</summary>
    public static string GetWalletPurchaseToken(string product)
    {
        var (tokens, now) = (Instance.walletPurchaseTokens, Clock.Now);
        return tokens.GetValueOrDefault(product) ?? (tokens[product] =
            $"{now.Year}{now.Month}{now.Day}{now.Hour}{now.Minute}{now.Second}{Chance.Source.GetString(TokenAlphabet, 10)}");
    }

    public static void ConsumeFromWallet(string product) => Instance.walletPurchaseTokens.Remove(product);

    /// <summary>A login brings whatever was bought. A token kept past it would turn the next purchase into a repeat.</summary>
    public static void ForgetWalletTokens() => Instance.walletPurchaseTokens.Clear();
}
