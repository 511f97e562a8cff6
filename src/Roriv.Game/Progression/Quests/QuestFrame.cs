namespace Roriv.Game.Progression.Quests;

/// <summary>A group of quests under its title, which sticks to the panel's left edge while the group passes it.</summary>
public sealed class QuestFrame(string questType, DateTime? expireTime, Action onExpired, List<IElement> cards) : Component
{
    private const float Inset = 20;

    private readonly TimerManager timer = new(Kit.Title("", 26));
    private Node visitedTitle = null!;

    private (Phrase Name, Phrase TimerLabel, Tone Tone) Look => questType switch
    {
        "Daily" => (Text("Daily Quests"), Text("Refreshes In"), Palette.Turquoise),
        "Events" => (Text("Event Quests"), Text("Refreshes In"), Palette.Pomegranate),
        "BattlePass" => (Text("Season Quests"), Text("New Quest In"), Palette.Saffron),
        "Special" => (Text("Special Quests"), Text("Refreshes In"), Palette.Sky),
        _ => ("", "", Palette.Iris),
    };

    protected override Node Build()
    {
        var (name, timerLabel, tone) = Look;
        visitedTitle = Column(gap: 6,
            Row(gap: 0, Kit.Title(name, 30).Sized(290, 44).At(0, 3)).Sized(QuestCard.Width, 60).With(new Slab(tone)),
            expireTime is null ? null : Row(gap: 8, Kit.Icon("clock", 30), Kit.Caption(timerLabel, 22), timer));
        return Row(gap: Inset, cards).Unmirrored().Padded(Inset, 130, Inset, Inset).FillHeight().With(Kit.Well(28))
            .Named($"{questType}Quests").Holding(visitedTitle.Pin(Anchor.TopLeft, Inset, 16).Named("Title"));
    }

    protected override void OnEnabled()
    {
        if (expireTime is { } end)
            timer.Show(end, TimerType.Auto, onExpired);
    }

    protected override void OnLateFrame()
    {
        var edge = Node.ScreenToLocal(Vector2.Zero).X - Node.Rect.Left + Kit.Margin;
        visitedTitle.X = Math.Max(Inset, Math.Min(edge, Node.Width - Inset - visitedTitle.Width));
    }

    private static Phrase Text(string key) => Strings.Entry("BattlePass", key);
}
