namespace Roriv.Game.Battle;

/// <summary>The button of an active item: its uses left, its cooldown, and whether it can be used right now.</summary>
public sealed class ActiveButtonSetter(int id) : Component
{
    private readonly Image icon = Kit.Image(null, 76);
    private readonly Image ground = HudKit.Piece("button-item");
    private readonly Image sweep = HudKit.Dial("button-cooldown", 120).Set(image => image.FillFrom = FillFrom.CounterClockwise);
    private readonly Image countImage = HudKit.Dial("button-ring", 128).Tinted(Palette.Turquoise.Light);
    private readonly Image unAvailableIcon = Kit.Icon("lock", 44).Pin(Anchor.TopRight).Hidden();
    private readonly Label seconds = Kit.Title("", 40).Sized(80, 56);
    private readonly Node marks = Group();
    private ActiveData item = new();
    private HudButton button = null!;
    private float waitLeft;
    private float waitLength;

    /// <summary>On the battle's clock, which also runs while the window is minimised.</summary>
    private float readyAt;

    private int shownSeconds;
    private bool itemState = true;

    private static BattleManager Battle => BattleManager.Instance;

    /// <summary>It has uses left, has cooled down, and its condition holds.</summary>
    public bool IsReady => button.Interactable;

    public void Init(ActiveData activeData)
    {
        item = activeData;

        // The hero's third and fifth items are its active ones.
        var heroId = Battle.GetPlayerInitialData(Battle.Store.myPid).battleHeroStatus.heroId;
        icon.Picture = VisualDataMenu.Instance.HeroItemsData.GetItemIcon(heroId, id == 1 ? 3 : 5, ItemPlace.InBattle);
        HudKit.Slice(marks, item.maxCount, radius: 56.5f);
        this.Listen(Battle, battle => ref battle.ReceiveEventsComplete, OnReceiveEventsComplete);
        this.Listen(Battle, battle => ref battle.GetPlayerStatusEvent, () => itemState = BattleActiveItem.IsUsable(item, Battle));
        SetCooldown(item.cooldownRemaining * item.cooldownInterval);
        Node.Appear();
    }

    public void OnClickActiveBtn() => InGameUi.Send(id == 1 ? PressedButton.ActiveA : PressedButton.ActiveB);

    protected override Node Build()
    {
        var face = HudKit.Socket(128).Holding(
            ground.At(0, 4).Holding(icon.At(0, 2)), sweep, countImage, marks, seconds, unAvailableIcon);
        button = new(id == 1 ? Key.Digit1 : Key.Digit2, face, OnClickActiveBtn);
        return Group(button).Sized(128);
    }

    protected override void OnFrame()
    {
        var hadToWait = waitLeft > 0;
        waitLeft = Math.Max(0, readyAt - Battle.gameTime);
        var isIdle = waitLeft == 0 && item.itemCount > 0;
        sweep.FillAmount = item.itemCount > 0 ? HudKit.Share(waitLeft, waitLength) : 1;
        ground.Node.Grey = isIdle && itemState ? 0 : 0.8f;
        unAvailableIcon.Node.SetActive(isIdle && !itemState);
        if (button.Interactable != (isIdle && itemState))
            button.Interactable = isIdle && itemState;
        if (hadToWait && isIdle)
            ground.Bump();

        var whole = item.itemCount > 0 ? (int)MathF.Ceiling(waitLeft) : 0;
        if (whole != shownSeconds)
            seconds.Text = (shownSeconds = whole) > 0 ? whole.ToString() : "";
    }

    private void SetCooldown(float duration)
    {
        (waitLength, readyAt) = (duration, Battle.gameTime + duration);
        countImage.FillAmount = HudKit.Share(item.itemCount, item.maxCount);
    }

    private void OnReceiveEventsComplete()
    {
        foreach (var happened in Battle.Store.gameEvents)
        {
            if (happened is not PlayerUseActiveItemEvent use || use.pid != Battle.Store.myPid || use.itemIndex + 1 != id)
                continue;
            item.itemCount = use.itemCount;
            SetCooldown(item.cooldownInterval - (Battle.gameTime - use.eventTime));
        }
    }
}
