namespace Roriv.Game.Battle;

/// <summary>The row beside a participant's health: his capabilities, the marks that others have put on him, a curse.</summary>
public sealed class CapabilityHUD : Component
{
    private readonly Node row = Row(gap: 4).Unmirrored().Pivoted(Anchor.Left);
    private readonly Dictionary<int, (CapabilityView? View, CapabilityType Shown)> boosters = [];
    private readonly Dictionary<byte, CapabilityView> targets = [];
    private CapabilityView? curse;
    private PlayerManager player = null!;

    private static BattleManager Battle => BattleManager.Instance;

    public void Init(PlayerManager playerManager)
    {
        player = playerManager;
        this.Listen(Battle, battle => ref battle.GetPlayerStatusEvent, OnGetPlayerStatus);
        this.Listen(player, participant => ref participant.OnSetTarget, OnSetTarget);
        this.Listen(player, participant => ref participant.OnSpawn, () => Node.SetActive(true));
        OnSetTarget();
    }

    protected override Node Build() => Group(row);

    private static void Remove(CapabilityView? view)
    {
        view?.SetValue(default);
        view?.Node.Destroy();
    }

    private void OnGetPlayerStatus()
    {
        var status = Battle.GetPlayerStatus(player.playerKey);
        row.SetActive(status.state == PlayerStatusType.Alive);
        if (!row.ActiveSelf)
            return;
        if (status.extraDamageCurse && curse is null)
            (curse = row.Add(CapabilityHUDData.ExtraDamageCurse())).SetValue(new() { state = true });
        curse?.Node.SetActive(status.extraDamageCurse);
        for (var index = 0; index < status.capabilityTypes?.Length; index++)
            SetBooster(index, status.capabilityTypes[index]);
    }

    private void SetBooster(int index, CapabilityType report)
    {
        var (view, shown) = boosters.GetValueOrDefault(index);
        if ((report.value, report.maxValue) == (shown.value, shown.maxValue))
            return;
        if (!report.state)
        {
            Remove(view);
            boosters.Remove(index);
            return;
        }
        view ??= CapabilityHUDData.Booster(player.initialData.battleHeroStatus.heroId, index) switch
        {
            EffectOnJoyView effect => player.isMainPlayer ? row.Add(effect) : null,
            { } indicator => row.Add(indicator),
            null => null,
        };
        view?.SetValue(new() { value = report.value, maxValue = report.maxValue, state = true });
        boosters[index] = (view, report);
    }

    private void OnSetTarget()
    {
        foreach (var marker in Battle.Store.initialData.players.Values)
        {
            if (marker.targetPid != player.playerKey)
            {
                targets.Remove(marker.pid, out var lifted);
                Remove(lifted);
                continue;
            }

            var mark = targets.GetValueOrDefault(marker.pid) ?? CapabilityHUDData.Target(marker.battleHeroStatus.heroId);
            if (mark is null)
                continue;
            targets[marker.pid] = row.Add(mark);
            mark.SetValue(new() { value = marker.targetStep, maxValue = marker.targetLimit, state = true });
        }
    }
}
