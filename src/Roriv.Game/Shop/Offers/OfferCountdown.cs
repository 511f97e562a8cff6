namespace Roriv.Game.Shop.Offers;

/// <summary>The time that an offer has left, in a capsule.</summary>
public sealed class OfferCountdown(Action finish, float height = 42)
    : ResumingCountdown(Kit.Title("", Math.Max(20, height * 0.56f)))
{
    public OfferCountdown Until(DateTime end)
    {
        CountTo(end, finish);
        return this;
    }

    protected override Node Build() => Kit.Pill(height, Kit.Icon("clock", height * 0.68f), timer).Named("Countdown");
}
