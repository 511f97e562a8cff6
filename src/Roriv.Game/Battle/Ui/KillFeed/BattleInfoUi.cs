namespace Roriv.Game.Battle;

/// <summary>
/// The kill feed: what the player's team did on the left, what the others did on the right. It also keeps the tallies.
/// </summary>
public sealed class BattleInfoUi : Component
{
    private const float Top = 132;

    private readonly Node left = Group().Pin(Anchor.TopLeft, Kit.Margin + BattleLogRow.Width / 2, Top);
    private readonly Node right = Group().Pin(Anchor.TopRight, Kit.Margin + BattleLogRow.Width / 2, Top);
    private readonly HandledLogs deaths = new();
    private readonly HandledLogs revives = new();

    private static BattleManager Battle => BattleManager.Instance;

    private PoolSystem<BattleLogRow> Rows => field ??= PoolManager.Instance.CreatePoolSystem<BattleLogRow>(left, count: 1)!;

    /// <summary>Adds the box of each row on the screen.</summary>
    public void ListRows(List<Rect> boxes)
    {
        foreach (var column in (ReadOnlySpan<Node>)[left, right])
        {
            for (var i = 0; i < column.Children.Count; i++)
            {
                if (column.Children[i].ActiveSelf)
                    boxes.Add(column.Children[i].ScreenRect());
            }
        }
    }

    protected override Node Build() => Group(left, right).Fill();

    protected override void OnFirstFrame() => this.Listen(Battle, battle => ref battle.OnJoinCompleteEvent, Init);

    private void Init()
    {
        if (!Battle.Mode.logInfoState)
            return;
        this.Listen(UDPClient.Instance, client => ref client.onDeathLogUpdateAct, OnDeathLogUpdate);
        this.Listen(UDPClient.Instance, client => ref client.onReviveLogUpdateAct, OnReviveLogUpdate);
    }

    private void OnDeathLogUpdate(List<DeathLog> logs)
    {
        var hasNews = false;
        foreach (var log in logs)
        {
            if (!deaths.Add(log.logIndex))
                continue;
            hasNews = true;
            AddRow(log.killerPid, log.victimPid, isRevive: false);
            Battle.GetPlayerInitialData(log.killerPid).killCount++;
            Battle.GetPlayerInitialData(log.victimPid).deathCount++;
            var own = Battle.Store.myPid;
            if (log.killerPid == own)
            {
                Battle.MainPlayer?.OnKill?.Invoke();
                AnalyticsManager.Design("Battle", $"Hero{Battle.Store.myHeroId}", "Kill");
            }
            if (log.victimPid == own)
                AnalyticsManager.Design("Battle", $"Hero{Battle.Store.myHeroId}", "Death");
        }
        if (hasNews)
            Battle.OnDeathLogUpdateEvent?.Invoke();
    }

    private void OnReviveLogUpdate(List<ReviveLog> logs)
    {
        foreach (var log in logs)
        {
            if (revives.Add(log.logIndex) && AddRow(log.reviverPid, log.revivedPid, isRevive: true)
                && log.reviverPid == Battle.Store.myPid)
                AnalyticsManager.Design("Battle", $"Mode{Battle.Store.matchMake.mode}", "Revive");
        }
    }

    /// <summary>False for old news, and when the same thing is on show already.</summary>
    private bool AddRow(byte actor, byte other, bool isRevive)
    {
        var column = Battle.IsMyFriend(actor) ? left : right;
        var rows = column.GetAllInChildren<BattleLogRow>().ToList();
        if (OldNews.IsTold || rows.Exists(row => row.Tells(actor, other, isRevive)))
            return false;
        for (var i = 0; i < rows.Count; i++)
            rows[i].MoveToPlace(rows.Count - i);
        var newest = column.Add(Rows.GetItem());
        newest.Node.BringToFront();
        newest.Init(actor, other, isRevive);
        newest.Show(fromLeft: column == left);
        return true;
    }
}
