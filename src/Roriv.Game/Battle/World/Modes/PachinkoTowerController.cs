namespace Roriv.Game.Battle;

/// <summary>The machine that fills up and throws out a fuse, until it has given all it has.</summary>
public sealed class PachinkoTowerController : BaseTowerController
{
    private const float Size = 1.1f;
    private const float GlowFrom = 0.8f, GlowUntil = 0.985f;

    /// <summary>It pauses while this many of its fuses lie about.</summary>
    private const int MostUnclaimed = 10;

    private readonly Image _fillBar = new(FieldArt.Load("items/tower-pachinko-fill")) { FillAmount = 0 };
    private readonly Image _glowEffectSp = FieldArt.Sprite("items/tower-pachinko-glow", Size);
    private readonly Label _numLbl = Kit.Title("0", 52);
    private readonly Label _lbl = Kit.Title("", 52).Tinted(Palette.Saffron.Light);
    private int? count;
    private string notice = "";

    public bool IsGlowing => _glowEffectSp.Node.ActiveSelf;

    public override void Init(Tower tower, int mapWidth, bool inverse)
    {
        base.Init(tower, mapWidth, inverse);
        this.Listen(UDPClient.Instance, client => ref client.onPachinkoTowersUpdateAct, towers => UpdateData(towers[0]));
    }

    public void UpdateData(Tower tower)
    {
        var fill = tower.value / 255f;
        _fillBar.KillTweens();
        _fillBar.FillTo(fill, 0.25f);
        if (count != tower.count)
        {
            count = tower.count;
            _numLbl.Text = $"{Math.Min(tower.count, Tower.maxCount)}";
        }

        CheckFuseInfo();
        if (tower.count <= Tower.maxCount && fill >= GlowFrom)
            GlowEffectActivity(fill < GlowUntil);
    }

    public void CheckFuseInfo()
    {
        var unclaimed = count - BattleManager.Instance.FuseManager._fuseOnPlayers;
        var wanted = count >= Tower.maxCount ? "FULL" : unclaimed >= MostUnclaimed ? "STOP" : "";
        if (wanted == notice)
            return;

        notice = wanted;
        _fillBar.Node.SetActive(notice == "");
        _lbl.Text = notice == "" ? "" : Strings.Get("UI", $"Pachinko{notice}");
    }

    protected override Node Build() => Group(
        Group(
            _glowEffectSp.Hidden(),
            FieldArt.Sprite("items/tower-pachinko", Size),
            Canvas.InWorld(FieldArt.UnitsPerCell / Size).Holding(
                _numLbl.Sized(120, 70).At(0, -64),
                _fillBar.Sized(142, 12).At(0, -110),
                _lbl.Sized(260, 70).At(0, 92))).At(0, 0.6f)).Standing();

    private void GlowEffectActivity(bool active)
    {
        if (active == IsGlowing)
            return;

        _glowEffectSp.Node.SetActive(active);
        Tween.KillAll(this);
        if (!active)
            return;

        Tween.Sequence()
            .Append(_glowEffectSp.FadeTo(1, 0.15f)).Append(_glowEffectSp.FadeTo(0, 0.1f))
            .Append(_glowEffectSp.FadeTo(1, 0.05f)).Append(_glowEffectSp.FadeTo(0, 0.025f))
            .Looped(4).For(this);
    }
}
