namespace Roriv.Game.Battle;

/// <summary>Shows a transformation by hiding a hero's own root and putting a second one in its place for a while.</summary>
public sealed class TransformHeroManager
{
    public readonly List<PlayerManager> transformHeroes = [];

    /// <summary>The forms being loaded, by participant. A later event for the same hero overtakes its entry.</summary>
    private readonly Dictionary<byte, PlayerTransformEvent> loading = [];

    private static BattleManager Battle => BattleManager.Instance;

    /// <summary>For heroes who had another form already when the player joined.</summary>
    internal void ShowJoinedForms()
    {
        foreach (var hero in Battle.Store.initialData.players.Values.Where(hero => hero.transformState))
        {
            var transform = new PlayerTransformEvent
            {
                pid = hero.pid,
                heroId = hero.transformHero,
                maxHealth = hero.transformMaxHealth,
                transformInitData = hero.transformInitData,
            };
            TransformHero(transform).Forget();
        }
    }

    internal async Task TransformHero(PlayerTransformEvent transform)
    {
        var (battle, pid) = (Battle, transform.pid);
        loading[pid] = transform;
        var reference =
            Data.Instance.HeroesSkinsData.GetHeroReference(transform.heroId, battle.SkinOf(pid), HeroSection.BattleHero);
        var asset = reference is null ? null : await AddressableManager.Instance.Load<BattleHeroAsset>(reference);
        if (asset is null || !battle.Exists || loading.GetValueOrDefault(pid) != transform
            || battle.GetPlayerByPId(pid) is not { } shown)
            return;
        var forms = battle.Store.initialData.transformHeroes.FindAll(form => form.heroId == transform.heroId);
        if ((forms.Find(form => form.ownerId == pid) ?? forms.FirstOrDefault()) is not { } taken)
            return;

        var record = shown.initialData.Copy();
        record.battleHeroStatus = taken.Copy();
        record.battleHeroStatus.maxHealth = transform.maxHealth;
        record.initPosition = shown.Node.Position;
        var own = battle.GetPlayerInitialData(pid);
        (own.transformState, own.transformHero) = (true, transform.heroId);

        var body = battle.CreateRoot("Transform", asset, record);
        shown.TransformHero();
        body.Init(record, asset, transform.transformInitData, replaces: shown);
        transformHeroes.Add(body);
        FinishSwap(shown);
    }

    internal void InverseTransformHero(byte pid)
    {
        loading.Remove(pid);
        if (Battle.GetPlayerByPId(pid, originalHero: true) is not { } own
            || transformHeroes.Find(form => form.playerKey == pid) is not { } body)
        {
            return;
        }

        (own.initialData.transformState, own.initialData.transformHero) = (false, own.initialData.battleHeroStatus.heroId);
        body.TransformHero();
        own.UnTransformHero(body);
        FinishSwap(body);
    }

    private void FinishSwap(PlayerManager replaced)
    {
        if (transformHeroes.Remove(replaced))
            replaced.Node.Destroy();
        Battle.RefreshBodies();
        if (!Battle.IAm(replaced.playerKey) || Battle.MainPlayer is not { } hero)
            return;
        Battle.camera_Battle.mainPlayer = hero.Node;
        Battle.camera_Battle.Follow(hero.Node);
        if (hero is { isMainPlayer: true, playerStateManager.isAlive: true })
            Battle.InGameUI.SetJoySticksState(true);
    }
}
