namespace Roriv.Game.Battle;

/// <summary>A team's flagpole, bare while its flag is away.</summary>
public sealed class FlagTowerController : BaseTowerController
{
    private const float Size = 1.5f;

    private readonly Image pole = FieldArt.Sprite("items/tower-flag-empty", Size);
    private readonly Image shadow = FieldArt.Sprite("items/tower-flag-shadow", Size);

    public FlagItemController teammateFlagController { get; } = new("own");
    public FlagItemController enemyFlagController { get; } = new("enemy");

    /// <summary>It belongs to the player's team.</summary>
    public bool teammateFlag => towerData.metaData == Data.Instance.SBattleData.myTeamid;

    public bool HasFlag { get; private set; }

    public override void Init(Tower tower, int mapWidth, bool inverse)
    {
        base.Init(tower, mapWidth, inverse);
        SetFlagAnimation(tower);
        teammateFlagController.Init();
        enemyFlagController.Init();
        this.Listen(BattleManager.Instance, battle => ref battle.GetPlayerStatusEvent, OnGetPlayerStatus);
    }

    public void SetFlagAnimation(Tower flagTower)
    {
        if (HasFlag == (flagTower.value != 0))
            return;

        HasFlag = !HasFlag;
        pole.Picture = FieldArt.Load($"items/tower-flag-{(HasFlag ? FieldArt.SideOf(towerData.metaData) : "empty")}");
        shadow.Node.SetActive(HasFlag);
        pole.CompleteTweens();
        pole.PunchScale(0.18f, 0.4f);
    }

    protected override Node Build() => Group(
        shadow.Sorted(SortingLayer.Floor, 2).Hidden(),
        pole.Standing(),
        teammateFlagController.At(0, 1).Hidden(),
        enemyFlagController.At(0, 1).Hidden());

    private void OnGetPlayerStatus()
    {
        foreach (var tower in Data.Instance.SBattleData.battleStatus.towers)
        {
            if (tower.id == towerData.id)
                SetFlagAnimation(tower);
        }
    }
}

/// <summary>The flag on its way from the pole to the hero who took it.</summary>
public sealed class FlagItemController(string side) : FlyingItem
{
    public Vector2 firstPosition { get; private set; }

    public void Init() => firstPosition = Node.WorldPosition;

    protected override Node Build() => Group(FieldArt.Sprite($"items/flag-{side}", 1.2f)).Sorted(SortingLayer.Effects);
}
