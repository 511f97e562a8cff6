namespace Roriv.Game.Battle;

/// <summary>The card of a downed hero: over his capsule, or at the screen's edge towards it. It is hidden until bound.</summary>
public sealed partial class CapsuleUiItemController() : EdgeMarker(CardSize / 2)
{
    private const float _canvasFadeDuration = 0.3f, _reviveSliderFillDuration = 0.15f;
    private const int LowTime = 3;

    /// <summary>In canvas units: a card's height with a gap.</summary>
    private const float Storey = 92;

    /// <summary>In cells: who counts as a helper, and the card's places under the capsule and over his bars.</summary>
    private const float HelperDistance = 3, Underneath = -1.25f, OverBars = 3.3f;

    private PlayerManager? _playerManager;
    private Vector2 _targetPos;
    private float lift;

    /// <summary>Its own place, from which other cards may push it up by some storeys.</summary>
    private Vector2 ownPlace;
    private float storey;
    private float _lastReviveValue;
    private int shownLife;

    /// <summary>It is bound to a capsule.</summary>
    public bool initial => _playerManager is not null;

    protected override Vector2 Target => _targetPos;

    public void Init(PlayerManager playerManager, PlayerCapsuleEvent capsuleEvent)
    {
        ResetAllData();
        _playerManager = playerManager;
        Hang(WantedLift(playerManager));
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

    protected override void OnFrame()
    {
        if (_playerManager is { } player)
            Hang(Maths.Lerp(lift, WantedLift(player), Maths.Damping(14, Clock.DeltaTime)));
    }

    /// <summary>Cells above the capsule. The card makes way for a teammate who comes to help.</summary>
    private static float WantedLift(PlayerManager fallen)
    {
        var usual = fallen.GetCapsulePosition().Y - fallen.Node.WorldPosition.Y;
        foreach (var mate in BattleManager.Instance.Bodies)
        {
            var way = mate.Node.Position - fallen.Node.Position;
            if (mate.teamid == fallen.teamid && mate is { isPet: false, IsSeen: true, playerStateManager.isAlive: true }
                && way.Length() < HelperDistance)
                return way.Y > -0.4f ? Underneath : Math.Max(usual, way.Y + OverBars);
        }

        return usual;
    }

    /// <summary>Of cards that would cover each other the upper ones rise; at the top of the screen they sink.</summary>
    private void StackUp(bool isAtTop)
    {
        var unit = BattleManager.Instance.camera_Battle.CanvasUnit;
        ownPlace = _canvasGrp.WorldPosition;
        storey = Maths.Lerp(storey, CardsBeneath(new Vector2(CardSize.X, Storey) * unit), Maths.Damping(14, Clock.DeltaTime));
        _canvasGrp.WorldPosition = ownPlace + new Vector2(0, (isAtTop ? -storey : storey) * Storey * unit);
    }

    private int CardsBeneath(Vector2 reach)
    {
        var count = 0;
        foreach (var body in BattleManager.Instance.Bodies)
        {
            var card = body.HUD.capsuleUiItemController;
            var way = ownPlace - card.ownPlace;
            if (card != this && card.initial && Math.Abs(way.X) < reach.X && Math.Abs(way.Y) < reach.Y
                && (MathF.Round(way.Y, 1), _playerManager!.initialData.pid).CompareTo((0, body.initialData.pid)) > 0)
                count++;
        }

        return count;
    }

    private void Hang(float cells) => _targetPos = _playerManager!.Node.WorldPosition + new Vector2(0, lift = cells);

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
