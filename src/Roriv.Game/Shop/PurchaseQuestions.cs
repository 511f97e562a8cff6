namespace Roriv.Game.Shop;

/// <summary>Has <see cref="SureToBuyPopUp"/> ask in other words, about something that is no purchase.</summary>
public sealed class WordedCallBacks(Phrase title, Phrase text, string emblem) : CallBacks
{
    public (Phrase Title, Phrase Text, string Emblem) Wording => (title, text, emblem);
}

/// <summary>The last question before something is paid for.</summary>
public sealed class SureToBuyPopUp : QuestionPopUp
{
    private readonly Label title = Kit.Title("", 42);
    private readonly Label description = Kit.Paragraph("", 36).Wide(720);
    private readonly Node picture = Row(gap: 0);

    public override void ShowPage(object? data)
    {
        if (data is not CallBacks)
            return;
        base.ShowPage(data);
        (title.Phrase, description.Phrase, var emblem) = (data as WordedCallBacks)?.Wording
            ?? (Strings.Entry("UI", "SureToBuyTitle"), Strings.Entry("UI", "SureToBuyText"), "shop");
        picture.Refill([emblem], icon => data is CallBacks { price: { Cost: { } cost } price } and not WordedCallBacks
            ? Kit.Emblem(Amount.Of(price.Currency, cost, height: 110)).Wide(420)
            : Kit.Emblem(icon));
    }

    /// <summary>Only its confirming runs an action.</summary>
    public override void Back() => BackWithSound();

    protected override Node BuildView() => Kit.PopUp(title, Kit.CloseButton(Back),
        picture, description, Kit.Answers(Strings.Entry("UI", "Cancel"), Back, Strings.Entry("UI", "SureToBuyYes"), Confirm));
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
    private readonly Label txtDescription = Kit.Paragraph("", 34).Wide(760);
    private CallBacks answers = new();

    public override void ShowPage(object? data)
    {
        if (data is not CallBacks asked)
            return;
        base.ShowPage(answers = asked);
        var cost = price.Label.Text = Utility.Instance.GroupDigits(asked.value);
        txtDescription.Phrase = Strings.Entry("ReferralFriends",
                "You have {total} credits in your wallet. Would you like to use {price} of your credits to make a purchase?")
            .With("{price}", cost)
            .With("{total}", Utility.Instance.GroupDigits(Data.Instance.SPlayerProfile.player.GetCash()));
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
        price, txtDescription, Kit.Caption(ShopLook.ShopText("WalletWarning")),
        Kit.Answers(Strings.Entry("UI", "Cancel"), Cancel, ShopLook.ShopText("Buy"), Confirm));
}
