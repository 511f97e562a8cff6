namespace Roriv.Game.Events.Modes;

/// <summary>A titled group of mode cards. Only its first card can be played; the others wait for their turn.</summary>
public sealed class ModesContentController(ModeGroup group) : Component
{
    private const float FadeSeconds = 1;
    private const float ClosingDelay = 0.2f;
    private const float ClosingSeconds = 1;

    private readonly Node content = Row(gap: 20).FillWidth();
    private List<ModesItemController> itemControllers = [];
    private Tween? turning;

    /// <summary>Two answers may come for one turn, and the cards leave only once.</summary>
    private (List<GameMode> Modes, DateTime ExpireTime) newest;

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
        newest = (modes, expireTime);
        if (turning is { IsAlive: true })
            return;

        if (itemControllers is not [var first, _, ..] || modes.FirstOrDefault() == first.myGameMode)
        {
            Init(modes, expireTime);
            return;
        }

        turning = Leave(first, ClosingDelay).OnComplete(() => Init(newest.Modes, newest.ExpireTime)).For(this);
    }

    /// <summary>What it offers is over. Its texts are gone before those below move over them.</summary>
    public void Leave() => Leave(Node, closingDelay: FadeSeconds);

    /// <summary>
    /// Mode switching has just been unlocked: the first card lights up, and the padlocks spring open one by one.
    /// </summary>
    public void PlayUnlock()
    {
        foreach (var (turn, card) in itemControllers.Index())
            card.PlayUnlockAnimation(delay: 0.5f + 0.4f * turn);
    }

    protected override Node Build() => Column(gap: 16, Kit.Heading(Strings.Entry("UI", $"{group}")), content).FillWidth();

    /// <summary>Takes a part out of a row or column: it fades where it stands, while those after it close the gap.</summary>
    private static Tween Leave(Node part, float closingDelay)
    {
        part.Interactable = false;
        var motion = Tween.Sequence().Append(part.FadeTo(0, FadeSeconds).Eased(Ease.Linear));
        var followers = part.Parent!.Children.Skip(part.SiblingIndex + 1).ToList();
        foreach (var follower in followers)
        {
            var way = CornerOf(part) - CornerOf(followers[0]);
            motion.Insert(closingDelay, follower.MoveTo(way, ClosingSeconds).Eased(Ease.Linear));
        }

        return motion.OnComplete(() =>
        {
            part.Destroy();
            followers.ForEach(follower => follower.Position = Vector2.Zero);
        });
    }

    private static Vector2 CornerOf(Node part) => part.LocalPosition + new Vector2(part.Rect.Min.X, part.Rect.Max.Y);
}
