namespace Roriv.Game.Battle.World.Capsules;

/// <summary>The card of a downed hero: over his capsule, or at the screen's edge towards it. It is hidden until bound.</summary>
public sealed partial class CapsuleUiItemController() : EdgeMarker(CardSize / 2)
{
    private const float _canvasFadeDuration = 0.3f, _reviveSliderFillDuration = 0.15f;
    private const int LowTime = 3;

    private PlayerManager? _playerManager;
    private Vector2 _targetPos;
    private float _lastReviveValue;
    private int shownLife;

    /// <summary>It is bound to a capsule.</summary>
    public bool initial => _playerManager is not null;

    protected override Vector2 Target => _targetPos;

    public void Init(PlayerManager playerManager, PlayerCapsuleEvent capsuleEvent)
    {
        ResetAllData();
        _playerManager = playerManager;
        _targetPos = playerManager.GetCapsulePosition();
        playerManager.OnCapsuleUpdate += OnCapsuleUpdate;
        playerManager.OnAlive += OnAlive;
        playerManager.OnDeath += OnDead;

        var (name, icon, _) = BattleManager.Instance.GetPlayerNameAndHeroIcon(playerManager.initialData.pid);
        var side = playerManager.isMainPlayer ? "self" : FieldArt.SideOf(playerManager.initialData.teamid);
        _parentBg.Picture = FieldArt.Load($"hud/capsule-card-{side}");
        (_playerIcon.Picture, _playerIcon.Alpha, _skullIcon.Alpha) = (icon, 1, 0);
        _nameLbl.Text = name;
        _reviveSlider.FillAmount = _lastReviveValue = capsuleEvent.reviveValue;
        _reviveSlider.Alpha = 0;
        ShowLife((int)capsuleEvent.capsuleLifeTime);
        Node.SetActive(true);
        _canvasGrp.FadeTo(1, _canvasFadeDuration);
    }

    public void ResetAllData()
    {
        if (_playerManager is { } player)
        {
            player.OnCapsuleUpdate -= OnCapsuleUpdate;
            player.OnAlive -= OnAlive;
            player.OnDeath -= OnDead;
        }

        _playerManager = null;
        Node.SetActive(false);
        _canvasGrp.KillTweens();
        _canvasGrp.Alpha = 0;
    }

    protected override void OnCreated()
    {
        if (!initial)
            ResetAllData();
    }

    private void OnCapsuleUpdate()
    {
        if (_playerManager?.playerData is not { state: PlayerStatusType.Capsule } status)
            return;

        if ((int)status.capsuleLifeTime != shownLife)
            ShowLife((int)status.capsuleLifeTime);
        if (status.reviveValue == _lastReviveValue)
            return;

        _lastReviveValue = status.reviveValue;
        _reviveSlider.KillTweens();
        _reviveSlider.FillTo(status.reviveValue, _reviveSliderFillDuration).Eased(Ease.Linear);
        _reviveSlider.Alpha = status.reviveValue > 0 ? 1 : 0;
    }

    private void ShowLife(int seconds)
    {
        shownLife = seconds;
        _lifeTimeLbl.Text = $"{seconds}";
        _lifeTimeLbl.Color = seconds <= LowTime ? Palette.Pomegranate.Light : Color.White;
    }

    private void OnAlive(bool reAlive) => ResetAllData();

    private void OnDead()
    {
        _playerIcon.FadeTo(0, _canvasFadeDuration / 8);
        _skullIcon.FadeTo(1, _canvasFadeDuration / 8);
        _canvasGrp.FadeTo(0, _canvasFadeDuration).Delayed(0.25f).OnComplete(ResetAllData);
    }
}
