using Roriv.Game.StartUp;

namespace Roriv.Game.Battle;

// From the start of the scene to the moment the battle is on screen.
public sealed partial class BattleManager
{
    private const float NextPartDelay = 0.05f;
    private const float JoinInterval = 1;

    /// <summary>The heroes for the result pages, by participant id.</summary>
    public readonly Dictionary<byte, MenuHeroAsset> resultCharacters = [];

    private readonly RepeatedRequest joinRequest = new();
    private bool isLoadBattle;

    private static HeroesSkinsData Skins => Data.Instance.HeroesSkinsData;

    /// <summary>Makes a participant's root on the map. The caller lists it, and then calls <see cref="RefreshBodies"/>.</summary>
    internal PlayerManager CreateRoot(string kind, BattleHeroAsset asset, BattleInitPlayer record) =>
        mapParent.Add(new PlayerManager().Named($"{kind}_{asset.Character.Name}_Pid: {record.pid} _TeamId: {record.teamid}"));

    private static AssetReference? BodyOf(BattleInitPlayer player, HeroSection section) =>
        Skins.GetHeroReference(player.battleHeroStatus.heroId, player.battleHeroStatus.skinId, section);

    private static Task<Dictionary<AssetReference, object?>> Load(IEnumerable<AssetReference?> references) =>
        AddressableManager.Instance.Load(references.OfType<AssetReference>());

    private void Connect()
    {
        UDPClient.Instance.Connect(Store.matchMake.addr, Store.matchMake.port);
        UDPClient.Instance.joinBattlePacketIndex = 0;
        JoinBattle(delay: 0);
    }

    /// <summary>Asks for the part of the join answer that is due, until it has come.</summary>
    private void JoinBattle(float delay) => joinRequest.Start(this, SendJoinRequest, JoinInterval, delay);

    private void SendJoinRequest()
    {
        var (transport, match, playerId) = (UDPClient.Instance, Store.matchMake, Data.Instance.SPlayerProfile.player.id);
        transport.Enabled = true;
        if (match.isViewer)
            transport.JoinBattleAsViewer(playerId, match.gameId, transport.joinBattlePacketIndex, match.myPid);
        else
            transport.JoinBattle(playerId, match.gameId, transport.joinBattlePacketIndex);
    }

    private void OnJoinComplete(Map joinedMap, BattleInitData initialData)
    {
        if (isLoadBattle)
            return;
        (isLoadBattle, kickedBattle) = (true, false);
        joinRequest.Stop();
        (Store.map, Store.initialData, Store.myPid) = (joinedMap, initialData, Store.matchMake.myPid);
        var me = GetPlayerInitialData(Store.myPid);
        (Store.myTeamid, Store.myHeroId) = (me.teamid, me.battleHeroStatus.heroId);
        LoadBattleData().Forget();
    }

    private async Task LoadBattleData()
    {
        try
        {
            await BuildBattle();
        }
        finally
        {
            // The pings go on, so nothing else would ever get the player out from behind the cover.
            if (Exists && !isJoinComplete && !kickedBattle)
                EndWithPopUp("Try to login again");
        }
    }

    private async Task BuildBattle()
    {
        GridPhysics.SetInterpolation(Store.initialData.interpolationInterval);
        mapParent.Position = new Vector2(map.width, map.height) / -2;
        await ThemeManager.Init(map);
        var (menuAssets, heroAssets) = await LoadAssets();
        if (!Exists)
            return;

        GridPhysics.Initial(ThemeManager.mapBlocks, map.width, map.height);
        SetGameTime(Store.initialData.gameTime);
        LoadPlayers(menuAssets, heroAssets);
        if (MainPlayer is null)
            return;

        BulletManager.BulletPooling();
        SprayManager.Initial();
        TransformHeroManager.ShowJoinedForms();
        PetManager.LoadJoinedPets();
        Announce(OnJoinCompleteEvent);
        isJoinComplete = true;

        // Only events that somebody listens to are acknowledged, so the server has kept repeating those of the meantime.
        UDPClient.Instance.ReceiveEventsComplete = OnReceiveEventsComplete;

        // It repeats a battle's end too. Taken any earlier, that would close the line with the join still unanswered.
        UDPClient.Instance.GetResultComplete = OnGetResultComplete;
        UDPClient.Instance.EndTutorialBattle = OnEndTutorialBattle;
        CallLater(() => MatchMake.Existing?.OnJoinComplete(), 0.01f);
        CallLater(() => SplashScreen.Existing?.Hide(), 0.5f);
    }

    /// <summary>Forms, pets and emojis are loaded too, so that they are there at once when the battle calls for them.</summary>
    private async Task<(Dictionary<AssetReference, object?> Menu, Dictionary<AssetReference, object?> Heroes)> LoadAssets()
    {
        var players = Store.initialData.players.Values;
        var menuAssets = await Load(players.Select(player => BodyOf(player, HeroSection.MenuHero)));
        var heroAssets = await Load(BattleBodies());
        await Load(players.SelectMany(player => player.emojis).Select(id => Data.Instance.EmojisData.GetReference(id)));
        return (menuAssets, heroAssets);
    }

    private IEnumerable<AssetReference?> BattleBodies() =>
    [
        .. Store.initialData.players.Values.Select(player => BodyOf(player, HeroSection.BattleHero)),
        .. Store.initialData.transformHeroes
            .Select(form => Skins.GetHeroReference(form.heroId, SkinOf(form.ownerId), HeroSection.BattleHero)),
        .. Store.initialData.playerPet.Select(pet => Skins.GetPetReference(pet.petId, SkinOf(pet.ownerId))),
    ];

    private void LoadPlayers(Dictionary<AssetReference, object?> menuAssets, Dictionary<AssetReference, object?> heroAssets)
    {
        foreach (var record in Store.initialData.players.Values)
        {
            if (BodyOf(record, HeroSection.MenuHero) is { } menuBody && menuAssets[menuBody] is MenuHeroAsset menuHero)
                resultCharacters[record.pid] = menuHero;
            if (BodyOf(record, HeroSection.BattleHero) is not { } body || heroAssets[body] is not BattleHeroAsset battleHero)
                continue;

            var player = CreateRoot("Player", battleHero, record);
            player.Init(record, battleHero);
            playersList.Add(player);
            RefreshBodies();
            if (!IAm(record.pid))
                continue;
            camera_Battle.mainPlayer = player.Node;
            if (!Mode.teammateModeState)
                camera_Battle.playerTeam = player.Node;
        }
    }
}
