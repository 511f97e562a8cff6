namespace Roriv.Game.Battle;

/// <summary>
/// Points from the screen's edge toward one participant who is out of view. A leader's star and a carrier's flag show at any
/// distance, a plain pointer only for somebody who is within the widest view and not concealed.
/// </summary>
public sealed class IndicatorItemsController(byte pid, bool isPet) : Component
{
    private const float EdgeMargin = 44;

    private readonly Image pointer = Kit.Image(null, 96);
    private readonly Image sign = Kit.Image(null, 34);
    private readonly EdgeSlide slide = new();
    private bool isAlly;

    public IndicatorsType Shown { get; private set; }

    private static BattleManager Battle => BattleManager.Instance;

    protected override Node Build() => Group(pointer.Holding(sign.At(0, -8)).Scaled(isPet ? 0.55f : 0.75f).Hidden());

    protected override void OnCreated() => isAlly = Battle.GetTeamId(pid) == Battle.Store.myTeamid;

    protected override void OnLateFrame()
    {
        var target = Battle.GetPlayerByPId(pid);
        var type = target is null ? IndicatorsType.None : GetIndicatorState(target);
        var view = Camera.Main.View;
        var offset = type == IndicatorsType.None ? Vector2.Zero : (target!.Node.WorldPosition - view.Center) / (view.Size / 2);
        var farness = Math.Max(Math.Abs(offset.X), Math.Abs(offset.Y));
        var isTooFar = type == IndicatorsType.Pointer && !Camera_Battle.WidestView().Contains(target!.Node.WorldPosition);
        Show(farness <= 1 || isTooFar ? IndicatorsType.None : type);
        if (Shown == IndicatorsType.None)
        {
            slide.Rest();
            return;
        }

        var half = Node.Parent!.Size / 2;
        var margin = new Vector2(EdgeMargin);
        Node.Position = Vector2.Clamp(offset * half, margin - half, half - margin);
        var clear = Battle.InGameUI.ClearPlace(Node.ScreenRect().Center, margin, room: margin, slide.Place);
        Node.LocalPosition = Node.Parent.ScreenToLocal(slide.Towards(clear));
        pointer.Node.Rotation = (offset * half - Node.Position).Angle() - 90;
        sign.Node.Rotation = -pointer.Node.Rotation;
        var isUrgent = Shown == IndicatorsType.Star && Battle.Store.IsMatchPoint(Battle.Mode.requirePoint);
        Node.Scale = new(isUrgent ? 1.2f + 0.15f * MathF.Sin(Clock.Time * 9) : 1);
    }

    private IndicatorsType GetIndicatorState(PlayerManager target)
    {
        var (status, flags) = (Battle.GetPlayerStatus(pid), target.playerStateManager);
        if (!flags.isAlive || !target.playerView.Node.ActiveInTree)
            return IndicatorsType.None;
        var mode = isPet ? GameMode.None : Battle.Store.map.gameMode;
        if (mode == GameMode.Hunt && Battle.Store.ScoreOf(target.initialData.teamid).rank == 1)
            return IndicatorsType.Star;
        if (mode == GameMode.CaptureTheFlag && status.score != 0)
            return IndicatorsType.Flag;
        return flags.isObservable || Battle.MainPlayer is { playerStateManager.isInSight: true }
            ? IndicatorsType.Pointer : IndicatorsType.None;
    }

    private void Show(IndicatorsType type)
    {
        if (type == Shown)
            return;
        Shown = type;
        var (body, content) = type switch
        {
            IndicatorsType.Star => ("pointer-star", "pointer-content-star"),
            IndicatorsType.Flag => (isAlly ? "pointer-flag-own" : "pointer-flag-enemy", "pointer-content-flag"),
            _ => (isAlly ? "pointer-own" : "pointer-enemy", null),
        };
        (pointer.Picture, sign.Picture) = (HudKit.PictureOf(body), content is null ? null : HudKit.PictureOf(content));
        pointer.Node.SetActive(type != IndicatorsType.None);
    }
}
