namespace Roriv.Game.Battle;

/// <summary>Health as a number and a bar, with a pale bar behind that lingers to show what a hit took.</summary>
internal sealed class HealthBar(PlayerType side) : Component
{
    private const float FillSpeed = 18;
    private const float HurtSpeed = 6;
    private const float HurtDelay = 0.35f;
    private const float LowHealth = 0.3f;
    private const float BlinkSeconds = 0.25f;

    private readonly Image fill = HudKit.Piece(side switch
    {
        PlayerType.Self => "health-fill-self",
        PlayerType.Teammate => "health-fill-own",
        _ => "health-fill-enemy",
    });

    private readonly Image hurt = HudKit.Piece("health-fill-hurt");
    private readonly Image alarm = HudKit.Piece("health-fill-enemy").Faded(0);
    private readonly Label number = Kit.Title("", 29).Named("Health");
    private readonly RefMaker<CoroutineController> _healthBarCoro = new(), _hurtBarCoro = new();
    private int shown = -1;
    private float share = 1;

    public void Show(int current, int max)
    {
        current = Math.Clamp(current, 0, Math.Max(max, 0));
        MoveTo(HudKit.Share(current, max));
        if (current == shown)
            return;
        if (current < shown)
            Node.Bump(0.15f);
        number.Text = (shown = current).ToString();
    }

    protected override Node Build() => HudKit.Piece("health-back").Holding(hurt, fill, alarm, number.Sized(160, 40));

    protected override void OnFrame()
    {
        alarm.FillAmount = fill.FillAmount;
        var blinks = side == PlayerType.Self && share < LowHealth;
        alarm.Node.Alpha = blinks ? Math.Abs(Clock.Time / BlinkSeconds % 2 - 1) : 0;
    }

    /// <summary>
    /// The routines run on the battle, so a hero who was hidden comes back with his bars settled. One that is running already
    /// only changes course, which gives the pale bar its turn under steady fire too.
    /// </summary>
    private void MoveTo(float target)
    {
        if (target == share)
            return;

        var delay = target < share ? HurtDelay : 0;
        share = target;
        _healthBarCoro.Ref(BattleManager.Instance).Start(Follow(fill, FillSpeed, delay: 0));
        _hurtBarCoro.Ref(BattleManager.Instance).Start(Follow(hurt, HurtSpeed, delay));
    }

    private IEnumerator<Wait> Follow(Image bar, float speed, float delay)
    {
        yield return Wait.Seconds(delay);
        while (Math.Abs(bar.FillAmount - share) >= 0.005f)
        {
            bar.FillAmount = Maths.Lerp(bar.FillAmount, share, Clock.DeltaTime * speed);
            yield return Wait.NextFrame;
        }

        bar.FillAmount = share;
    }
}
