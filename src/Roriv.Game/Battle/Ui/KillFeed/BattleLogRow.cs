namespace Roriv.Game.Battle;

/// <summary>One kill or revival: who did it, and to whom. It goes back to its pool when it has faded.</summary>
public sealed class BattleLogRow : PoolableComponent
{
    public const float Width = 420;

    private const float Height = 60;
    private const float Gap = 6;
    private const float ShownSeconds = 3.5f;

    private readonly Half left = new(Anchor.Left), right = new(Anchor.Right);
    private readonly Image killSign = HudKit.Piece("kill-icon", 0.9f), reviveSign = HudKit.Piece("revive-icon", 0.9f);
    private (byte Actor, byte Other, bool IsRevive) told;

    public bool Tells(byte actor, byte other, bool isRevive) => told == (actor, other, isRevive);

    public void Init(byte actor, byte other, bool isRevive)
    {
        told = (actor, other, isRevive);
        left.Show(actor);
        right.Show(other);
        killSign.SetActive(!isRevive);
        reviveSign.SetActive(isRevive);
    }

    public void Show(bool fromLeft)
    {
        Node.KillTweens();
        Node.At(fromLeft ? -500 : 500, 0).Faded(1).SetActive(true);
        Node.MoveXTo(0, 0.5f).Eased(Ease.OutBack);
        Node.FadeTo(0, 0.5f).Delayed(ShownSeconds).OnComplete(Hide);
    }

    public void MoveToPlace(int place) => Node.MoveYTo(-(Height + Gap) * place, 0.25f);

    protected override Node Build() => new Box(Palette.Night.WithAlpha(0.85f), radius: 20).Sized(Width, Height)
        .Pivoted(Anchor.Top).Holding(left, killSign, reviveSign, right);

    /// <summary>After an absence it is old, and would keep the same from being told again.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (isPaused || !Node.ActiveSelf)
            return;
        Node.KillTweens();
        Hide();
    }

    private void Hide()
    {
        Node.SetActive(false);
        returnBackToPoolAct?.Invoke();
    }

    private sealed class Half(Vector2 edge) : Component
    {
        private readonly Box back = new(Color.Clear, radius: 16), frame = new(Color.Clear, radius: 14);
        private readonly Image icon = Kit.Image(null, 54);
        private readonly Label name = Kit.Title("", 22).Verbatim();

        public void Show(byte pid)
        {
            var (battle, tone) = (BattleManager.Instance, BattleManager.Instance.SideOf(pid).Tone());
            (name.Text, icon.Picture, _) = battle.GetPlayerNameAndHeroIcon(pid);
            (back.Fill, frame.Fill) = (tone.Dark, tone);
        }

        protected override Node Build() => back.Sized(176, Height - 8).Pin(edge, 4)
            .Holding(frame.Sized(Height - 8).Pin(edge).Holding(icon), name.Sized(114, 44).Pin(edge, 57));
    }
}
