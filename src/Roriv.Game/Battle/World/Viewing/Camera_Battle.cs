using Roriv.Engine.Physics;
using Roriv.Game.Framework.Effects;

namespace Roriv.Game.Battle;

/// <summary>Flies over the arena, then follows the player's hero. It also keeps the lists of who is in view.</summary>
public sealed partial class Camera_Battle : Component
{
    private const float zoomOutOnDeathValue = 1.5f, zoomOutOnDeathTime = 1;
    private const float FollowSharpness = 7;

    /// <summary>
    /// Raised once, when the opening ends or is skipped, just before <see cref="cameraTransitionDoneState"/> is set.
    /// </summary>
    public Action? onCamTransitionDoneAct;
    public Node? mainPlayer;
    public Node? playerTeam;
    public Node? enemyTeam;

    /// <summary>The room that the HUD takes at the sides and at the top and bottom, in canvas units.</summary>
    public static readonly Vector2 HudMargin = new(40, 110);

    /// <summary>The cells shown past the map's edges, so that a hero there is not under the buttons or the score.</summary>
    private static readonly Vector2 BeyondMap = new(5, 3.5f);

    /// <summary>More cells at the top, since a hero's name and bars stand over his head.</summary>
    private const float Headroom = 1.2f;

    private readonly BoxCollider viewRange = new() { Meets = LayerMask.Of(BattleLayers.Teammates, BattleLayers.Enemies) };
    private float heroSize = 7;

    /// <summary>Cells added to the half height while zoomed out.</summary>
    private float zoomedOut;
    private Tween? zoom;

    public Camera camera { get; } = new();
    public CameraShake cameraShake { get; } = new();
    public bool cameraTransitionDoneState { get; private set; }

    /// <summary>The length of one canvas unit in the world.</summary>
    public float CanvasUnit => Canvas.ScaleFactor / camera.PixelsPerUnit;

    private static BattleManager Battle => BattleManager.Instance;

    /// <summary>Follows another body, such as a steered pet. The opening is not interrupted.</summary>
    public void Follow(Node target)
    {
        if (cameraTransitionDoneState)
            camera.Follow = target;
    }

    public void SetZoomOut()
    {
        if (cameraTransitionDoneState)
            ZoomTo(zoomOutOnDeathValue, zoomOutOnDeathTime);
    }

    public void SetZoomIn()
    {
        if (cameraTransitionDoneState)
            ZoomTo(0, zoomOutOnDeathTime);
    }

    public void Shake(ShakeMeasure measure)
    {
        foreach (var shake in VisualDataBattle.Instance.ShakeData.Shakes)
        {
            if (shake.shakeMeasure == measure && measure != ShakeMeasure.None)
                cameraShake.ShakeCamera(shake.shakeType, shake.shakeDuration, shake.shakeAmount);
        }
    }

    protected override Node Build() =>
        Group(new Canvas(SortingLayer.Hud, 100).Holding(darkScreen.Holding(new HexagonManager()).Fill().Hidden()))
            .With(camera).With(cameraShake).With(viewRange);

    protected override void OnCreated()
    {
        viewRange.Entered += other => InSightList(other)?.Add(other);
        viewRange.Exited += other => InSightList(other)?.Remove(other);
        this.Listen(Battle, battle => ref battle.OnJoinCompleteEvent, OnJoinComplete);
        this.Listen(Battle, battle => ref battle.GetResultCompleteEvent, () => ZoomTo(zoomedOut + zoomInValue, zoomInDuration));
    }

    /// <summary>What the hero who sees furthest would see from here.</summary>
    public static Rect WidestView() => Rect.Around(Camera.Main.View.Center,
        2 * HalfHeightFor(Data.Instance.SCaches.maxCameraOrthographicSize) * new Vector2(Screen.Aspect, 1));

    /// <summary>Every frame, as the window may be resized.</summary>
    protected override void OnFrame()
    {
        camera.HalfHeight = HalfHeightFor(heroSize) + zoomedOut;
        viewRange.Size = camera.View.Size;
    }

    /// <summary>A narrow screen shows as many columns as a wide one.</summary>
    private static float HalfHeightFor(float size) => size * Math.Max(1, Data.Instance.SCaches.maxCameraAspect / Screen.Aspect);

    private static List<Collider>? InSightList(Collider other) =>
        other.Node.Tag == BattleLayers.ViewRangeTag ? null
        : other.Node.Layer == BattleLayers.Enemies ? Battle.enemiesInSight
        : Battle.teammatesInSight;

    private void OnJoinComplete()
    {
        var store = Data.Instance.SBattleData;
        if (VisualDataMenu.Instance.HeroesData.heroes.Find(hero => hero.id == store.myHeroId) is { } currentHero)
            heroSize = currentHero.cameraOrthographicSize;

        var shown = Rect.Around(-FieldArt.HalfCell, new Vector2(store.map.width, store.map.height) + 2 * BeyondMap);
        camera.Limits = Rect.Between(shown.Min, shown.Max + new Vector2(0, Headroom));
        StartRoutine(Opening(store.initialData.gameTime));
    }

    private void ZoomTo(float cells, float seconds)
    {
        zoom?.Kill();
        zoom = Tween.Value(zoomedOut, cells, seconds, value => zoomedOut = value).Eased(Ease.Linear).For(this);
    }
}
