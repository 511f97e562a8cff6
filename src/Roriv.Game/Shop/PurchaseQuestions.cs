namespace Roriv.Game.Shop;

/// <summary>The last question before something is paid for.</summary>
public sealed class SureToBuyPopUp : QuestionPopUp
{
    /// <summary>Only its confirming runs an action.</summary>
    public override void Back() => BackWithSound();

    protected override Node BuildView() => Question("UI", "SureToBuy", Kit.Emblem("shop"));
}

/// <summary>The gems do not suffice: offers the way to the shop.</summary>
public sealed class RequireGemPopUp : QuestionPopUp
{
    protected override Node BuildView() => Question("UI", "RequireGem", Kit.Emblem("gem"));
}

/// <summary>Asks whether credits may be spent. The value of its <see cref="CallBacks"/> is how many.</summary>
public sealed class SureToBuyFromCashPopUp : QuestionPopUp
{
    private readonly Amount price = Amount.Of(CurrencyType.Cash, 0, height: 120);
    private readonly Label txtDesciption = Kit.Paragraph("", 34).Wide(760);
    private CallBacks answers = new();

    public override void ShowPage(object? data)
    {
        if (data is not CallBacks asked)
            return;
        base.ShowPage(answers = asked);
        price.Label.Text = $"{asked.value}";
        txtDesciption.Phrase = Strings.Entry("ReferralFriends",
                "You have {total} credits in your wallet. Would you like to use {price} of your credits to make a purchase?")
            .With("{price}", $"{asked.value:#,##0.##}")
            .With("{total}", $"{Data.Instance.SPlayerProfile.player.GetCash():#,##0.##}");
    }

    public override void Back()
    {
        BackWithSound();
        answers.closeCallback?.Invoke();
    }

    public void Cancel()
    {
        Back();
        answers.cancelCallback?.Invoke();
    }

    protected override Node BuildView() => Kit.PopUp(ShopLook.ShopText("WalletTitle"), onClose: Back,
        price, txtDesciption, Kit.Caption(ShopLook.ShopText("WalletWarning")),
        Kit.Answers(Strings.Entry("UI", "Cancel"), Cancel, ShopLook.ShopText("Buy"), Confirm));
}
