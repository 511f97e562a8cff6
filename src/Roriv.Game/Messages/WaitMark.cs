namespace Roriv.Game.Messages;

/// <summary>
/// A star that turns on what was clicked while an <see cref="AccountChange"/> of that kind is under way, and so tells why
/// further clicks do nothing. It keeps no pointer away, and a quick answer comes before it is seen.
/// </summary>
public sealed class WaitMark(string request, float size = 104) : Component
{
    protected override Node Build() =>
        new Box(Palette.Night.WithAlpha(0.75f), Box.Round).Holding(Kit.Spinner(size * 0.7f)).Sized(size).Floating().Faded(0)
            .Named(nameof(WaitMark));

    protected override void OnCreated() => Node.FadeTo(1, 0.2f).Delayed(0.35f);

    protected override void OnFrame()
    {
        if (!AccountChange.IsUnderWay(request))
            Node.Destroy();
    }
}
