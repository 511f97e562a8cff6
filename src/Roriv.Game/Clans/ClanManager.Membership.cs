namespace Roriv.Game.Clans;

// Founding, editing, joining and leaving, which outlast a broken connection.
public sealed partial class ClanManager
{
    public Action<ClanData, Result>? OnCreateNewClan;
    public Action<string>? OnEditClan;
    public Action<string, ClanData?>? OnJoinClan;

    public void CreateNewClan(ClanCreateData form)
    {
        var change = new AccountChange(this, "CreateClan", () => Socket.CreateClan(form));
        change.On(socket => ref socket.CreateClanComplete, (status, clan, gem, gold, rewardToken, cash) => change.Take(
            store: () =>
            {
                if (status == "ok")
                    SetTag(Store.clan = clan);
                Player.SetBalances(Told(gold), Told(gem), Told(rewardToken), Told(cash));
            },
            show: () =>
            {
                OnCreateNewClan?.Invoke(clan, OutcomeOf(status == "ok"));
                EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
            })).Start();

        static int? Told(int? total) => total >= 0 ? total : null;
    }

    /// <summary>False while an earlier edit is under way.</summary>
    public bool EditClanSetting(ClanCreateData form)
    {
        var change = new AccountChange(this, "EditClan", () => Socket.EditClan(form));
        return change.On(socket => ref socket.EditClanComplete, status => change.Take(show: () => OnEditClan?.Invoke(status)))
            .Start();
    }

    /// <summary>False while an earlier asking is under way.</summary>
    public bool JoinToClan(string clanId)
    {
        var change = new AccountChange(this, "JoinClan", () => Socket.JoinClan(clanId));
        return change.On(socket => ref socket.JoinClanComplete, (status, clan, chat) => change.Take(
            store: status is "ok" or "already" ? () => Keep(clan, chat) : null,
            show: () => OnJoinClan?.Invoke(status, clan))).Start();
    }

    public void LeaveClan()
    {
        var change = new AccountChange(this, "LeaveClan", () => Socket.LeaveClan());
        change.On(socket => ref socket.LeaveClanComplete, status => change.Take(
            store: status == "ok" ? () => Keep(null, new()) : null,
            show: () => OnLeaveClan?.Invoke(OutcomeOf(status == "ok")))).Start();
    }
}
