/*
 * Sends the tournament requests and passes their answers to the callback fields.
 * ListenToTournaments leaves lists and details to TournamentFormats and reads the short records
 * itself. Joining and recharging run in parallel: TournamentFee builds the request for both, and
 * ReadPaidFee reads the members that both answers share. Refusals differ by message: join,
 * recharge and detail call their usual field with null, while a refused claim calls
 * ClaimTournamentRewardsFailed.
 */
using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

/// <summary>
/// The bundle is null when the claim brought none, while the totals are filled in either way.
/// </summary>
public delegate void TournamentClaimAnswer(BundleInboxModel? bundle, int gold, int gem, int rewardToken, string tournamentId);

// Tournaments. A refused join or recharge has no record, and -1 for the number of paid purchases that follows it.
public sealed partial class SocketIOController
{
    public Action<List<TournamentSummaryModel>>? GetAllTournamentsSummaryComplete;
    public Action<List<TournamentSlot>, List<TournamentHistorySlot>>? GetAllTournamentsComplete;
    public Action<JoinTournamentModel?, int>? JoinTournamentComplete;
    public Action<RechargeTournamentAttemptsModel?, int>? RechargeTournamentAttemptsComplete;
    public Action<TournamentDetailModel?>? GetTournamentDetailComplete;
    public TournamentClaimAnswer? ClaimTournamentRewardsComplete;

    /// <summary>For onlookers: whoever asked hears of a refusal through <see cref="AccountChange.Failed"/>.</summary>
    public Action? ClaimTournamentRewardsFailed;
    public Action<TournamentInfoModel>? GetTournamentInfoComplete;

    public bool GetAllTournamentsSummary() => Send("GetAllTournamentsSummary");

    public bool GetAllTournaments() => Send("GetAllTournaments");

    public bool JoinTournament(string tournamentId, MarketplaceType marketplace, bool useGem, string? purchaseToken = "") =>
        Send("JoinTournament", TournamentFee(tournamentId, marketplace, useGem, purchaseToken));

    public bool RechargeTournamentAttempts(
        string tournamentId, MarketplaceType marketplace, bool useGem, string? purchaseToken = "") =>
        Send("RechargeTournamentAttempts", TournamentFee(tournamentId, marketplace, useGem, purchaseToken));

    public bool GetTournamentDetail(string tournamentId) =>
        Send("GetTournamentDetail", new() { ["TournamentId"] = tournamentId });

    public bool ClaimTournamentRewards(string tournamentId, string? phoneNumber = "") =>
        Send("ClaimTournamentRewards", new JsonObject { ["TournamentId"] = tournamentId }.WhenSet("PhoneNumber", phoneNumber));

    public bool GetTournamentInfo(string TournamentId) => Send("GetTournamentInfo", new() { ["TournamentId"] = TournamentId });

    private void ListenToTournaments()
    {
        On("GetAllTournamentsSummaryComplete", () => GetAllTournamentsSummaryComplete,
            (done, json) => done(TournamentFormats.Summaries(json)));
        // One answer feeds both lists, the running tournaments and the past ones.
        On("GetAllTournamentsComplete", () => GetAllTournamentsComplete,
            (done, json) => done(TournamentFormats.Running(json), TournamentFormats.History(json)));
        // On success a missing count becomes 0, so a player without paid purchases stays distinct
        // from a refusal with its -1.
        OnSuccess("JoinTournamentComplete", () => JoinTournamentComplete,
            (done, json) => done(ReadPaidFee(json, new JoinTournamentModel()), json.GetPaidPurchaseCount()),
            refused: _ => JoinTournamentComplete?.Invoke(null, -1));
        OnSuccess("RechargeTournamentAttemptsComplete", () => RechargeTournamentAttemptsComplete,
            (done, json) => done(ReadRecharge(json), json.GetPaidPurchaseCount()),
            refused: _ => RechargeTournamentAttemptsComplete?.Invoke(null, -1));
        On("GetTournamentDetailComplete", () => GetTournamentDetailComplete,
            (done, json) => done(json.Succeeded() ? TournamentFormats.Detail(json) : null));
        // The bundle's members lie in the answer itself, not under a key of their own as in the
        // shop, so a missing Id is the sign that there is none.
        OnSuccess("ClaimTournamentRewardsComplete", () => ClaimTournamentRewardsComplete, (done, json) => done(
                json.Find("Id") is null ? null : json.Bundle(Place.Tournament),
                json["Gold"].Number, json["Gem"].Number, json["RewardToken"].Number, json["TournamentId"].Text),
            refused: _ => ClaimTournamentRewardsFailed?.Invoke());
        // No status is tested here; an answer without an id or icon gives empty strings for them.
        On("GetTournamentInfoComplete", () => GetTournamentInfoComplete, (done, json) => done(new()
        {
            tournamentId = json.Find("TournamentId")?.Text ?? "",
            pointIconURL = json.Find("PointIconURL")?.Text ?? "",
            name = json["Name"].Localized(),
        }));
    }

    /// <summary>
    /// UseGem is sent even when false; the token is added through WhenSet.
    /// </summary>
    private static JsonObject TournamentFee(string tournamentId, MarketplaceType marketplace, bool useGem, string? token) =>
        new JsonObject { ["TournamentId"] = tournamentId, ["MarketPlace"] = (int)marketplace, ["UseGem"] = useGem }
            .WhenSet("Token", token);

    /// <summary>
    /// The members that a recharge adds are set first, then ReadPaidFee fills in the inherited ones
    /// on the same object.
    /// </summary>
    private static RechargeTournamentAttemptsModel ReadRecharge(Json json) => ReadPaidFee(
        json,
        new RechargeTournamentAttemptsModel { attempt = json["Attempt"].Int, chargingFee = TournamentFormats.ChargingFee(json) });

    /// <summary>
    /// Fills in and returns the object it is given. T keeps the caller's type, so a recharge
    /// doesn't come back as a plain JoinTournamentModel. Cash is null when the answer leaves it
    /// out.
    /// </summary>
    private static T ReadPaidFee<T>(Json json, T paid)
        where T : JoinTournamentModel
    {
        paid.status = json["Status"].Text;
        paid.tournamentId = json["TournamentId"].Text;
        paid.gem = json["Gem"].Number;
        paid.gold = json["Gold"].Number;
        paid.rewardToken = json["RewardToken"].Number;
        paid.cash = json.Balance("Cash");
        return paid;
    }
}
