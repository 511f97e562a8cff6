namespace Roriv.Game.Lobby.Chests;

public sealed partial class ChestInMenuUI
{
    private const string NewChestClip = "OenNewChestAnim";
    private const float secondBgFadeDuration = 0.5f;

    private readonly Box chestBg = new(Color.Clear, radius: 24) { EdgeWidth = 4 };
    private readonly Box secondBgForAnimation = new(Palette.Cream, radius: 24);
    private readonly Rig skeleton = new();
    private readonly TimerManager timer = new(Kit.Title("", 24));
    private readonly Amount price = Amount.Of(CurrencyType.Gem, 0, height: 34);
    private Node finishedStateObject = null!;
    private Node emptyStateObject = null!;
    private Node priceTag = null!;
    private Image mark = null!;
    private Label caption = null!;
    private Animator battleRewardChestAnimator = null!;

    protected override Node Build()
    {
        var slot = Group(
            finishedStateObject = Group(Kit.Rays(Palette.Cream.WithAlpha(0.8f), 280).At(0, 16)).Fill(4).Clipped(20),
            emptyStateObject = Group(
                new Image(Picture.Load("menu/empty-chest-slot")).Fill(),
                Kit.Image(Shapes.Star, 68).Tinted(Palette.Groove).At(0, 18)).Fill(),
            skeleton.Sized(128).At(0, 24),
            Row(gap: 2, caption = Kit.Title("", 24), timer, mark = Kit.Image(null, 26)).Sized(132, 34).Pin(Anchor.Bottom, 0, 9),
            priceTag = Kit.Pill(40, price).Padded(8, 0).Pin(Anchor.Top, 0, -24).Named("GemsToOpen"),
            secondBgForAnimation.Fill().Set(flash => flash.Node.Dissolve = 1));
        return Kit.Pressable(slot.With(chestBg).With(BuildAnimator()).Sized(142, 146), OnClick).Named($"Chest {index}");
    }

    private static string? ClipOf(ChestState state) => state switch
    {
        ChestState.NoChest => "NoChestStateAnim",
        ChestState.Lock or ChestState.AvailableForQueue => "LockStateChestAnimation",
        ChestState.Opening => "OpeningStateChestAnim",
        ChestState.Finished => "FinishStateChestAnim",
        ChestState.Avaialbe => "UnLockStateChestAnimation",
        _ => null,
    };

    private Animator BuildAnimator()
    {
        Clip Hop(ChestState state) => new Clip(ClipOf(state)!).At(0, PlayDissolveEffect)
            .Scale(skeleton, (0, 0.8f), (0.15f, 1.25f, Ease.OutQuad), (0.4f, 1, Ease.OutBack));

        return battleRewardChestAnimator = new Animator(
            new Clip(NewChestClip).Y(skeleton, (0, 260), (0.7f, 24, Ease.OutBounce)).Alpha(skeleton, (0, 0), (0.15f, 1))
                .At(0.25f, PlayDissolveEffect),
            new Clip(ClipOf(ChestState.NoChest)!).Scale(emptyStateObject, (0, 0), (0.3f, 1, Ease.OutBack)),
            new Clip(ClipOf(ChestState.Lock)!).Scale(mark, (0, 2.5f), (0.3f, 1, Ease.OutBack)),
            Hop(ChestState.Opening),
            Hop(ChestState.Finished),
            Hop(ChestState.Avaialbe))
        { KeepsState = true };
    }

    private void PlayAnimationState(string? clip)
    {
        if (clip is not null)
            battleRewardChestAnimator.Play(clip);
    }

    private void PlayDissolveEffect() =>
        Tween.Value(0.2f, 1, secondBgFadeDuration, amount => secondBgForAnimation.Node.Dissolve = amount)
            .For(secondBgForAnimation);

    private void ShowState()
    {
        var isEmpty = menuChest is null;
        var (isFinished, isOpening) = (currentState == ChestState.Finished, currentState == ChestState.Opening);
        (chestBg.Fill, chestBg.Edge) = currentState switch
        {
            ChestState.NoChest => (Palette.Dusk.WithAlpha(0.7f), Color.Clear),
            ChestState.Finished => (Palette.Pistachio.Face, Palette.Night),
            ChestState.Opening => (new Gradient(Palette.Turquoise.Dark, Palette.Dusk), Palette.Turquoise),
            ChestState.Avaialbe => (new Gradient(Palette.Violet, Palette.Indigo), Palette.Saffron),
            _ => (new Gradient(Palette.Indigo, Palette.Dusk), Palette.Edge),
        };
        emptyStateObject.SetActive(isEmpty);
        finishedStateObject.SetActive(isFinished);
        caption.SetActive(isEmpty || isFinished);
        caption.Phrase = Strings.Entry("UI", isEmpty ? "EmptyChestSlot" : "Open");
        caption.Color = isEmpty ? Palette.Lilac : Palette.Cream;
        mark.Picture = Kit.IconPicture(currentState == ChestState.IsInQueue ? "clock" : "lock");
        mark.SetActive(currentState is ChestState.Lock or ChestState.AvailableForQueue or ChestState.IsInQueue);
        timer.SetActive(!isEmpty && !isFinished);
        priceTag.SetActive(isOpening);
        skeleton.SetActive(!isEmpty);
        CancelCall(UpdatePriceValueText);
        if (menuChest is not null)
            ShowChest(menuChest, isFinished, isOpening);
    }

    private void ShowChest(TimeBasedChestInMenu chest, bool isFinished, bool isOpening)
    {
        skeleton.Figure = Props.Chest(chest.chestType);
        skeleton.Play(isFinished ? "idle" : "fixed", loop: isFinished);
        if (!isOpening)
        {
            timer.Show(chest.remaningSeconds, TimerType.Auto, timerStarted: false);
            return;
        }

        timer.Show(chest.remaining, TimerType.Auto, timerEndCallBack);
        UpdatePriceValueText();
        Repeat(UpdatePriceValueText, 1, 1);
    }

    private void UpdatePriceValueText() => price.Label.Text = $"{priceValue}";
}
