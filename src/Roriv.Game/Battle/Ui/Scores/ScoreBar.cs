namespace Roriv.Game.Battle;

/// <summary>A row of segments: scored ones in the team's colour, pending ones pulsing, and gold when all are scored.</summary>
public sealed class ScoreBar(int length, bool opponents, float width) : Component
{
    private const float Gap = 5;

    private readonly Picture scored = HudKit.PictureOf(opponents ? "score-segment-enemy" : "score-segment-own");
    private readonly Picture waiting = HudKit.PictureOf("score-segment-pending");
    private readonly Picture empty = HudKit.PictureOf("score-segment-empty");
    private readonly Image full = HudKit.Piece(opponents ? "score-full-enemy" : "score-full-own").Hidden();
    private readonly List<Image> segments = [];

    public Label Number { get; } = Kit.Title("0", 48).Sized(76, 70).Named("Points");
    public int Point { get; private set; }

    /// <summary>Points that are as good as made.</summary>
    public int Pending { get; set; }

    /// <summary>Whether a full row is a victory, and so turns gold.</summary>
    public bool Celebrates { get; init; } = true;

    public bool IsFull => Celebrates && Point >= length;

    public void Show(int point)
    {
        if (point == Point)
            return;
        if (point > Point && point <= length)
            segments[point - 1].Bump(0.8f);
        var wasFull = IsFull;
        Number.Text = (Point = point).ToString();
        Number.Bump(0.5f);
        full.Node.SetActive(IsFull);
        if (IsFull && !wasFull)
            full.Bump();
    }

    protected override Node Build()
    {
        var step = width / length;
        for (var i = 0; i < length; i++)
        {
            var segment = new Image(empty) { Fit = ImageFit.Sliced, Border = new(8, 8) }.Sized(step - Gap, 20);
            segments.Add(segment.At((step * (i + 0.5f) - width / 2) * (opponents ? -1 : 1), 0));
        }
        full.Fit = ImageFit.Stretch;
        return Group([.. segments, full.Wide(width)]);
    }

    protected override void OnFrame()
    {
        var pulse = 0.5f + Math.Abs(Clock.Time * 2 % 1 - 0.5f);
        for (var i = 0; i < segments.Count; i++)
        {
            segments[i].Picture = i < Point ? scored : i < Point + Pending ? waiting : empty;
            segments[i].Alpha = segments[i].Picture == waiting ? pulse : 1;
        }
    }
}
