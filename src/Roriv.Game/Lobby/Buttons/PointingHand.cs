namespace Roriv.Game.Lobby.Buttons;

/// <summary>A hand that taps at a newly unlocked button. It is hidden at first.</summary>
public sealed class PointingHand : Component
{
    protected override Node Build()
    {
        var hand = Kit.Icon("hand", 92).Turned(25);
        var tap = new Clip("Tap").Position(hand, (0, new Vector2(10, -20)), (0.4f, Vector2.Zero), (0.8f, new Vector2(10, -20)))
            .Looped();
        return Group(hand).With(new Animator(tap) { Default = "Tap" }).Pin(Anchor.BottomRight, 8, 20).Hidden();
    }
}
