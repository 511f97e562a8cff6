namespace Roriv.Game.Battle;

/// <summary>The button that opens a wheel of the player's four emojis and four sprays, and rests after each one sent.</summary>
public sealed class EmojiSprayBattleButtonsController : Component
{
    private const int Slots = 4;
    private const float TurnSeconds = 0.25f;
    private const float WheelRadius = 240;

    private readonly Image cooldown = HudKit.Dial("button-ring", 112).Tinted(Palette.Turquoise.Light);
    private readonly Image smile = HudKit.Piece("button-emoji");
    private readonly Node wheel = HudKit.Piece("emoji-wheel").Blocking().Named("Wheel");
    private readonly HudButton openButton;
    private bool isTurning;
    private float rest;

    /// <summary>On the battle's clock, which also runs while the window is minimised.</summary>
    private float readyAt;

    public EmojiSprayBattleButtonsController() =>
        openButton = new(Key.T, HudKit.Socket(112).Holding(smile.At(0, 3), cooldown), OpenButton_Click);

    public Node Button => openButton.Node;

    private static bool IsHeroAlive => BattleManager.Instance.MainPlayer is { playerStateManager.isAlive: true };

    /// <summary>A deck with an empty slot leaves the button hidden.</summary>
    public void Initial(List<int> emojis, List<int> sprays, float remainCooldown, Action<int> sendEmoji, Action<int> sendSpray)
    {
        if (emojis.Count < Slots || sprays.Count < Slots || emojis.Concat(sprays).Any(id => id < 1))
            return;
        var visuals = VisualDataBattle.Instance;
        for (var slot = 0; slot < Slots; slot++)
        {
            AddSlot($"Emoji {slot + 1}", visuals.EmojiIcons.GetIcon(emojis[slot]), 157.5f - 45 * slot, slot, sendEmoji);
            AddSlot($"Spray {slot + 1}", visuals.SprayIcons.GetIcon(sprays[slot]), 202.5f + 45 * slot, slot, sendSpray);
        }
        this.Listen(BattleManager.Instance, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
        Node.SetActive(true);
        Rest(remainCooldown, BattleManager.Instance.gameTime);
    }

    /// <summary>Whoever is down can send nothing, and needs the place for the button that gives up.</summary>
    public void OpenButton_Click()
    {
        if (!isTurning && (wheel.ActiveSelf || IsHeroAlive))
            Turn(open: !wheel.ActiveSelf);
    }

    public void Close()
    {
        if (wheel.ActiveSelf)
            Turn(open: false);
    }

    // The drawing's spokes lie between the eight directions; turned by half a sector, they part emojis above from sprays below.
    protected override Node Build() => Group(
        wheel.Turned(22.5f).Away().Holding(Kit.RoundButton("close", OpenButton_Click, 104, Palette.Iris).Turned(-22.5f)),
        openButton.Named("EmojiSpray"));

    protected override void OnFrame()
    {
        var left = Math.Max(0, readyAt - BattleManager.Instance.gameTime);
        cooldown.FillAmount = 1 - HudKit.Share(left, rest);
        smile.Node.Grey = left == 0 && IsHeroAlive ? 0 : 0.8f;
        if (openButton.Interactable != (left == 0))
            openButton.Interactable = left == 0;
    }

    protected override void OnDisabled()
    {
        PhysicalBack.SetOpen(false, Close);
        wheel.KillTweens();
        wheel.Away();
        isTurning = false;
    }

    private void Rest(float seconds, float since) => (rest, readyAt) = (seconds, since + seconds);

    private void AddSlot(string name, Picture? picture, float angle, int slot, Action<int> send)
    {
        var icon = wheel.Add(Kit.Image(picture, 108).Named(name).Turned(-wheel.Rotation));
        icon.Node.Position = Maths.Direction(angle - wheel.Rotation) * 162;
        Kit.Pressable(icon, () =>
        {
            send(slot);
            Close();
        });
    }

    private void Turn(bool open)
    {
        isTurning = true;
        PhysicalBack.SetOpen(open, Close);
        wheel.FadeWhen(open, TurnSeconds, TurnSeconds);
        if (open)
            (wheel.Position, wheel.Scale) = (PlaceOnScreen(), Vector2.Zero);
        wheel.ScaleTo(open ? 1 : 0, TurnSeconds).Eased(open ? Ease.OutBack : Ease.InQuad).OnComplete(() => isTurning = false);
    }

    /// <summary>Beside the button, toward the middle of the screen, wherever the player has put it.</summary>
    private Vector2 PlaceOnScreen()
    {
        var room = Screen.Rect.Transformed(Node.LocalToScreen().Inverted()).Grown(-WheelRadius - Kit.Margin);
        return Vector2.Clamp(new(Math.Sign(room.Center.X) * (WheelRadius + 80), 0), room.Min, room.Max);
    }

    private void OnReceiveEventsComplete()
    {
        var store = BattleManager.Instance.Store;
        foreach (var happened in store.gameEvents)
        {
            if (happened is PlayerSendEmojiEvent emoji && emoji.pid == store.myPid)
                Rest(emoji.cooldown, emoji.eventTime);
            else if (happened is PlayerSprayEvent spray && spray.pid == store.myPid)
                Rest(spray.cooldown, spray.eventTime);
        }
    }
}
