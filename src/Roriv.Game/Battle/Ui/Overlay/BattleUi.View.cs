namespace Roriv.Game.Battle;

public sealed partial class BattleUi
{
    public readonly PlayersInfoManager PlayersInfoManager = new();
    public readonly Node ping = Kit.Pill(44).Away();

    private readonly Label timerLabel = Kit.Title("", 44).Sized(150, 64).Named("Clock");
    private readonly Image timerPlate = HudKit.Piece("timer-plate");
    private readonly Node timerParent = Group().Fill().Away();
    private readonly Label pingText = Kit.Text("", 24);
    private readonly Image pingIcon = HudKit.Piece("signal", 0.45f);
    private readonly Label countDown = Kit.Title("", 110).Tinted(Palette.Saffron.Light).Named("Countdown").Hidden();
    private readonly Label deathCountDown = Kit.Title("", 110).Named("RespawnIn").Hidden();
    private readonly Node death = Group().Away();
    private readonly Node startBattle = Banner("banner", "StartFight");
    private readonly Node overtimeNotice = Banner("banner-enemy", "Overtime");
    private readonly Node gameFinish = Banner("banner-own", "GameFinish");
    private readonly Node lastKillNotice =
        Kit.Ribbon(HudKit.Words("LastKill"), Palette.Pomegranate, 56).Pulsing(1.08f, 0.8f).Away();

    protected override Node Build() => Group(
        ping.Holding(pingIcon, pingText).Pin(Anchor.TopLeft, 150, BaseModeHUD.Top + 14),
        timerParent.Holding(timerPlate.Pin(Anchor.Top, 0, BaseModeHUD.Top).Holding(timerLabel)),
        lastKillNotice.Pin(Anchor.Top, 0, 168),
        countDown,
        death.At(0, -170).Holding(
            Kit.Pill(72, Kit.Title(HudKit.Words("RespawnIn"), 40)),
            Kit.Image(Shapes.StarPlate(Palette.Indigo), 190).At(0, -140).Holding(deathCountDown)),
        startBattle,
        overtimeNotice,
        gameFinish,
        PlayersInfoManager).Fill();

    private static Node Banner(string picture, string key) =>
        HudKit.Piece(picture).Holding(Kit.Title(HudKit.Words(key), 76).Sized(640, 110).At(0, 10)).Named(key).Hidden();

    /// <summary>The banner springs up clear of the player's hero, stays that long and shrinks away.</summary>
    private static void Announce(Node banner, float seconds)
    {
        var view = Battle.camera.View;
        var isHeroHigh = Battle.MainPlayer?.Node.WorldPosition.Y > view.Center.Y + 0.25f;
        var guideSpeaks = Battle.Mode.modeType is GameMode.Tutorial1 or GameMode.Tutorial2;
        banner.At(0, isHeroHigh || guideSpeaks ? -200 : 330).Scaled(0).SetActive(true);
        Tween.Sequence()
            .Append(banner.ScaleTo(1, 0.35f).Eased(Ease.OutBack))
            .Wait(seconds)
            .Append(banner.ScaleTo(0, 0.35f).Eased(Ease.InBack))
            .OnComplete(() => banner.SetActive(false))
            .For(banner);
    }

    /// <summary>The next number of a countdown swells.</summary>
    private static void Strike(Label label, int number)
    {
        var node = label.Node;
        node.KillTweens();
        label.Text = number.ToString();
        node.Scaled(0.4f).Faded(1).SetActive(true);
        node.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
    }
}
