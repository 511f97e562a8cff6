using Roriv.Game.Shop;

namespace Roriv.Game.Heroes.Upgrades;

/// <summary>
/// Offers to make up for missing gold with gems. It is opened with a <see cref="UseGemModel"/>, whose callback pays.
/// </summary>
public sealed class UseGemPopUp : QuestionPopUp
{
    private readonly Amount value = Amount.Of(CurrencyType.Gem, 0, height: 120);

    public override void ShowPage(object? data)
    {
        if (data is not UseGemModel model)
            return;
        value.Label.Text = $"{model.gemValue}";
        base.ShowPage(model.callback);
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() => Question("Upgrade", "UseGem", Kit.Emblem(value.Named("GemPrice")).Wide(600));
}

/// <summary>
/// A currency is short: offers the way to its tab in the shop. The value of its <see cref="CallBacks"/> is the currency.
/// </summary>
public sealed class OpenShopPopUp : QuestionPopUp
{
    private readonly Label title = Kit.Title("", 42);
    private readonly Label description = Kit.Paragraph("", 36).Wide(720);
    private readonly Image icon = Kit.Image(null, 140);

    public override void ShowPage(object? data)
    {
        if (data is not CallBacks shortfall)
            return;
        var type = (CurrencyType)shortfall.value;
        (title.Phrase, description.Phrase) = (Strings.Entry("Shop", $"{type}Title"), Strings.Entry("Shop", $"{type}Description"));
        icon.Picture = Amount.IconOf(type);
        base.ShowPage(new CallBacks { confirmCallback = shortfall.confirmCallback + OpenShop, offerEnd = shortfall.offerEnd });

        void OpenShop() =>
            PageManager.Instance.ShowPageByName(
                ShopManager.PageName, saveLast: true, new OpenShopData { fixOnTargetState = true, fixOnTargetType = $"{type}" });
    }

    protected override Node BuildView() => Kit.PopUp(title, Kit.CloseButton(Back),
        Kit.Emblem(icon),
        description,
        Kit.Answers(Strings.Entry("UI", "Cancel"), Back, Strings.Entry("UI", "RequireGemYes"), Confirm));
}
