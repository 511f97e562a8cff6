namespace Roriv.Game.Events.Modes;

/// <summary>A titled group of mode cards. Only its first card can be played; the others wait for their turn.</summary>
public sealed class ModesContentController(ModeGroup group) : Component
{
    private const float FadeSeconds = 1;
    private const float ShrinkSeconds = 1;

    /// <summary>The others begin to close the gap when the leaving card has lost a fifth of its colour.</summary>
    private const float ShrinkDelay = 0.2f * FadeSeconds;

    private readonly Node content = Row(gap: 20).FillWidth();
    private List<ModesItemController> itemControllers = [];
    private Tween? turning;

    /// <summary>A mode without pictures gets no card.</summary>
    public void Init(List<GameMode> modes, DateTime expireTime)
    {
        var known = VisualDataMenu.Instance.GameModesData.gameModeTypes;
        var cards = modes.Select((mode, turn) => (Look: known.Find(entry => entry.type == mode), Turn: turn))
            .Where(card => card.Look is not null);
        var period = Data.Instance.SPlayerData.PlayerData.Modes.Period;
        itemControllers = content.Refill(cards, card => new ModesItemController(
            card.Look!, group, isActive: card.Turn == 0, expireTime + period * Math.Max(0, card.Turn - 1)));
    }

    /// <summary>
    /// When the first card's turn is over it leaves, and the others move up. Otherwise only the countdowns change.
    /// </summary>
    public void ChangeFirstItemAtTheEndOfTimer(List<GameMode> modes, DateTime expireTime)
    {
        turning?.Kill();
        if (itemControllers is not [var first, _, ..] || modes.FirstOrDefault() == first.myGameMode)
        {
            Init(modes, expireTime);
            return;
        }

        turning = Leave(first, Axes.X).OnComplete(() => Init(modes, expireTime)).For(this);
    }

    /// <summary>What the group offers is over.</summary>
    public void Leave() => Leave(Node, Axes.Y);

    /// <summary>
    /// Mode switching has just been unlocked: the first card lights up, and the padlocks spring open one by one.
    /// </summary>
    public void PlayUnlock()
    {
        foreach (var (turn, card) in itemControllers.Index())
            card.PlayUnlockAnimation(delay: 0.5f + 0.4f * turn);
    }

    /// <summary>Takes a part out of a row or column: it fades where it stands, and the others close its gap.</summary>
    private static Tween Leave(Node part, Axes axis)
    {
        part.SettleLayout();
        var (size, list, index) = (part.Size, part.Parent!, part.SiblingIndex);
        var gap = Group(part.Sized(size.X, size.Y).Pin(axis == Axes.X ? Anchor.Left : Anchor.Top).Mirrored())
            .Sized(size.X, size.Y).Set(node => node.Interactable = false);
        list.Add(gap).SiblingIndex = index;
        var closing = axis == Axes.X
            ? Tween.Value(size.X, 0, ShrinkSeconds, width => gap.Width = width)
            : Tween.Value(size.Y, 0, ShrinkSeconds, height => gap.Height = height);
        return Tween.Sequence().Append(part.FadeTo(0, FadeSeconds).Eased(Ease.Linear))
            .Insert(ShrinkDelay, closing.Eased(Ease.Linear))
            .OnComplete(gap.Destroy);
    }

    protected override Node Build() => Column(gap: 16, Kit.Heading(Strings.Entry("UI", $"{group}")), content).FillWidth();
}
