namespace Roriv.Game.Shop.Offers;

/// <summary>The time left. It goes on whenever it is shown again, and never ends inside the call that starts it.</summary>
public sealed class OfferCountdown(Action finish, float height = 42) : Component
{
    private readonly TimerManager timer = new(Kit.Title("", Math.Max(20, height * 0.56f)));
    private DateTime? endTime;

    public OfferCountdown Until(DateTime end)
    {
        endTime = end;
        Resume();
        return this;
    }

    public void Resume()
    {
        if (endTime is { } end && Node.ActiveInTree)
            timer.Show(end, TimerType.Auto, () => CallLater(finish, 0));
    }

    protected override Node Build() => Kit.Pill(height, Kit.Icon("clock", height * 0.68f), timer).Named("Countdown");

    protected override void OnEnabled() => Resume();
}
