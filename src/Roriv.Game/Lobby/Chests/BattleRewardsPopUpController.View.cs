namespace Roriv.Game.Lobby.Chests;

public sealed partial class BattleRewardsPopUpController
{
    private readonly Rig skeleton = new();
    private readonly Box timerBg = Kit.Well(Box.Round);
    private readonly TimerManager timer = new(Kit.Title("", 36));
    private readonly Amount currencyObject = Amount.Of(CurrencyType.Gem, 0, height: 56);
    private Label title = null!;
    private Label description = null!;
    private Label timerText = null!;
    private Node inQueueLabel = null!;
    private KitButton button = null!;

    protected override Node BuildView() =>
        Kit.PopUp(title = Kit.Title("", 42), Kit.CloseButton(Back),
            Group(Kit.Rays(Palette.Saffron.Light.WithAlpha(0.45f), 520), skeleton.Sized(380).At(0, 14)).Sized(380, 280),
            description = Kit.Paragraph("", 32).Wide(760),
            Row(gap: 14, Kit.Icon("clock", 48), timerText = Kit.Text("", 28), timer).Padded(28, 0).Tall(72).With(timerBg),
            inQueueLabel = Kit.Title(Strings.Entry("UI", "InQueue"), 30).Tinted(Palette.Turquoise.Light),
            button = Kit.Button(Palette.Saffron, Confirm, height: 104, Kit.Title("", 42), currencyObject)
                .WideBetween(380, 700).Named("Confirm"));

    private void Draw()
    {
        var (chest, state) = (chestPopUpData.battleRewards, chestPopUpData.state);
        var (timeKey, actionKey) = state switch
        {
            ChestState.Lock => ("AnotherChestIsInUse", "OpenNow"),
            ChestState.Avaialbe => ("OpeningTime", "Start"),
            ChestState.Opening => ("RemaningTime", "OpenNow"),
            ChestState.AvailableForQueue => ("You have active chest", "PutInQueue"),
            ChestState.IsInQueue => ("You have active chest", "OpenNow"),
            _ => ("RemaningTime", "Open"),
        };
        title.Phrase = Strings.Entry("Reward", $"{chest.chestType}");
        description.Phrase = Strings.Entry("Reward", $"{chest.chestType}Confirmation");
        skeleton.Figure = Props.Chest(chest.chestType);
        skeleton.Play("fixed");

        var mustWait = state is ChestState.Lock or ChestState.AvailableForQueue or ChestState.IsInQueue;
        timerBg.Fill = mustWait ? Palette.Pomegranate.Dark : Palette.Night;
        timerText.Phrase = Strings.Entry("UI", timeKey);
        inQueueLabel.SetActive(state == ChestState.IsInQueue);
        button.Label.Phrase = Strings.Entry("UI", actionKey);
        button.Slab.Tone = CostsGems ? Palette.Turquoise : Palette.Saffron;
        currencyObject.SetActive(CostsGems);
        DrawPrice();

        if (state == ChestState.Opening)
            timer.Show(chest.remaining, TimerType.Auto, OnFinishTimer);
        else
            timer.Show(state == ChestState.Finished ? 0 : chest.remaningSeconds, TimerType.Auto, timerStarted: false);
    }

    private void DrawPrice()
    {
        var canPay = Utility.Instance.HasEnoughResource(CurrencyType.Gem, chestPopUpData.value);
        currencyObject.Show(CurrencyType.Gem, chestPopUpData.value, canPay);
    }
}
