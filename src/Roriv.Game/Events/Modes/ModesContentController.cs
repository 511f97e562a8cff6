namespace Roriv.Game.Events.Modes;

/// <summary>A titled group of mode cards. Only its first card can be played; the others wait for their turn.</summary>
public sealed class ModesContentController(ModeGroup group) : Component
{
    private const float FadeSeconds = 0.4f;
    private const float ShrinkSeconds = 0.8f;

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

        first.Node.Interactable = false;
        turning = first.Node.FadeTo(0, FadeSeconds)
            .Then(Tween.Value(first.Node.Width, 0, ShrinkSeconds, width => first.Node.Width = width).Eased(Ease.InOutQuad))
            .OnComplete(() => Init(modes, expireTime))
            .For(this);
    }

    /// <summary>
    /// Mode switching has just been unlocked: the first card lights up, and the padlocks spring open one by one.
    /// </summary>
    public void PlayUnlock()
    {
        foreach (var (turn, card) in itemControllers.Index())
            card.PlayUnlockAnimation(delay: 0.5f + 0.4f * turn);
    }

    protected override Node Build() => Column(gap: 16, Kit.Heading(Strings.Entry("UI", $"{group}")), content).FillWidth();
}
