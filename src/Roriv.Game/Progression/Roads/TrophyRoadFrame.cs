namespace Roriv.Game.Progression.Roads;

/// <summary>The colours of a road item's rim and window in one claim state.</summary>
public sealed record FrameType(TrophyState state, Color edge, Color window);

/// <summary>Colours a road item for its claim state. It is attached to the card, which jumps when its lock falls.</summary>
public sealed class TrophyRoadFrame(Graphic edge, Graphic window, List<FrameType> frameTypes) : Component
{
    private const float ChangeSeconds = 0.35f;

    private static readonly Color Dim = Color.Hex(0x5B5596);

    private TrophyState lastState;

    /// <summary>Dim until it is reached, blue while it waits, bright when it is next, and rimmed in green afterwards.</summary>
    public static List<FrameType> Plain(Color next) =>
    [
        new(TrophyState.Lock, Dim, Palette.Groove),
        new(TrophyState.Open, Palette.Sky, Palette.Sky),
        new(TrophyState.Receivable, Palette.Saffron.Light, next),
        new(TrophyState.Received, Palette.Pistachio, Palette.Groove),
    ];

    public void SetFrame(TrophyState state)
    {
        var frame = frameTypes.Find(entry => entry.state == state) ?? frameTypes[0];
        var opens = lastState == TrophyState.Lock && state is (TrophyState.Open or TrophyState.Receivable);
        lastState = state;
        this.CompleteTweens();
        if (!opens)
        {
            (edge.Color, window.Color) = (frame.edge, frame.window);
            return;
        }

        edge.TintTo(frame.edge, ChangeSeconds).For(Node);
        window.TintTo(frame.window, ChangeSeconds).For(Node);
        this.PunchScale(0.1f, ChangeSeconds, vibrato: 5);
    }
}
