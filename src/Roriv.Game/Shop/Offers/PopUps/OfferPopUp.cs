namespace Roriv.Game.Shop.Offers.PopUps;

/// <summary>Presents a personal offer until it is sold or runs out.</summary>
public abstract class OfferPopUp : PopUpPage
{
    protected readonly Label title = Kit.Title("", 42);
    protected readonly OfferCountdown time;

    protected OfferPopUp() => time = new OfferCountdown(SetFinishTimer, height: 52);

    /// <summary>A refused check brings a catalogue that lacks the bundle.</summary>
    public override void SetPageEvents() => this.Listen("ResetShopTabsData", () => CallLater(RefreshIfInFront, 0));

    /// <summary>It is shown again without data after a question, and while something is left after the unpacking.</summary>
    public override void ShowPage(object? data)
    {
        if (data is null)
            Refresh();
        else if (!Present(data))
            Back();
    }

    public override void Back() => BackWithSound();

    public void SetFinishTimer() => BundleSale.Expire(this);

    /// <summary>Fills the page. False for data that it can't show.</summary>
    protected abstract bool Present(object data);

    /// <summary>The catalogue may have changed, but something of the offer is left.</summary>
    protected virtual void Restock() { }

    protected void ShowHeading(BundlePacks bundle, DateTime end)
    {
        title.Phrase = new Phrase(() => bundle.Name.Text);
        time.Until(end);
    }

    private void RefreshIfInFront()
    {
        if (isActivated)
            Refresh();
    }

    private void Refresh()
    {
        if (IsSpent)
        {
            PageManager.Instance.BackToLastPage();
            return;
        }

        time.Resume();
        Restock();
    }
}
