namespace Roriv.Game.Battle.Ui.Overhead;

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
    private readonly Label number = Kit.Title("", 26).Named("Health");
    private int shown = -1;
    private float share = 1;
    private float hurtFollowsAt;

    public void Show(int current, int max)
    {
        current = Math.Clamp(current, 0, Math.Max(max, 0));
        share = HudKit.Share(current, max);
        if (current == shown)
            return;
        if (current < shown)
        {
            // Under steady fire the pale bar must still get its turn.
            if (Clock.Time > hurtFollowsAt + HurtDelay)
                hurtFollowsAt = Clock.Time + HurtDelay;
            Node.Bump(0.15f);
        }
        number.Text = (shown = current).ToString();
    }

    protected override Node Build() => HudKit.Piece("health-back").Holding(hurt, fill, alarm, number.Sized(160, 40));

    protected override void OnFrame()
    {
        fill.FillAmount = alarm.FillAmount = Follow(fill.FillAmount, FillSpeed);
        if (Clock.Time >= hurtFollowsAt)
            hurt.FillAmount = Follow(hurt.FillAmount, HurtSpeed);
        var blinks = side == PlayerType.Self && share < LowHealth;
        alarm.Node.Alpha = blinks ? Math.Abs(Clock.Time / BlinkSeconds % 2 - 1) : 0;
    }

    private float Follow(float value, float speed) =>
        Math.Abs(value - share) < 0.005f ? share : Maths.Lerp(value, share, Clock.DeltaTime * speed);
}
