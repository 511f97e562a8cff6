/*
 * Lets the player pick one of a hero's items and raises its level through the server. The base's
 * Upgrade settles the payment and calls Send with an Order. A matching answer is stored and passed
 * to the detail page for its show, whose global events hide this pop-up's root and later bring it
 * back with fresh data.
 */
using Roriv.Game.Heroes.Detail;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Heroes.Upgrades;

/// <summary>A row of a hero's items, and for the picked one what it does and what its next level costs and gives.</summary>
public sealed partial class UpgradeItemManager : UpgradePopUp
{
    public const string PageName = "UpgradeItemPopUp";

    private string pickedKey = "";

    /// <summary>From the answer until the end of its show, which has the screen meanwhile.</summary>
    private bool isInUpgradeAnimation;

    protected override string itemKey => pickedKey;

    protected override string Kind => "Item";

    private Hero? heroData => Data.Instance.SCaches.FindHero(heroId);

    public override void SetPageEvents()
    {
        this.Listen("PlayUpgradeItemAnimation", StartOfUpgradeItemAnimation);
        this.Listen("EndOfUpgradeItemAnimation", EndOfUpgradeItemAnimation);
    }

    public override void ShowPage(object? data)
    {
        EventManager.Instance.SendGlobalEvent("UpgradePopUpState", true);
        // Without data, as when UpgradeManager asks for a redraw, the last hero and key stay.
        if (data is UpgradeItemData chosen)
            (heroId, pickedKey) = chosen;
        // Comparing with true catches both a missing hero, which gives null, and a key that he
        // does not have.
        if (heroData?.items.ContainsKey(pickedKey) != true)
        {
            Back();
            return;
        }

        CreateItems(heroData);
        if (data is not null)
            EventManager.Instance.SendGlobalEvent("ShowUpgradeItemPopUp", this);
    }

    public override void Back()
    {
        if (isInUpgradeAnimation)
            return;
        EventManager.Instance.SendGlobalEvent("HideUpgradeItemPopUp");
        BackWithSound();
    }

    protected override void Upgrade()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // Without enough cards the base only leads to buying them, and the tutorial must not be
        // put to sleep for that.
        var hasCards = State.state == ItemState.LevelUp;
        base.Upgrade();
        if (hasCards)
            TutorialManager.Instance.SleepTutorial().Forget();
    }

    protected override void Send(Order order)
    {
        var change = new AccountChange(
            this, "UpgradeHeroItem", () => Socket.UpgradeHeroItem(order.HeroId, order.ItemKey, order.Level, order.UseGem))
        {
            Failed = () => Utility.Instance.SetWarningDescription("Upgrade", "UpgradeHeroItemFailed"),
        };
        // The handler is set before the start, so that no answer goes unheard. It takes only an
        // answer for the ordered hero and item, at the ordered level or above.
        change.On(socket => ref socket.UpgradeHeroItemComplete, model =>
        {
            if (model?.HeroId == order.HeroId && model.ItemId == order.ItemKey && model.ItemLevel >= order.Level)
                change.Take(() => OnUpgradeHeroItemComplete(model, order));
        });
        change.Start();
    }

    private void OnUpgradeItemClick(string key)
    {
        if (key == pickedKey)
            return;
        // Changed before the panel is drawn, which takes its state and the selected card from this
        // key.
        pickedKey = key;
        AudioManager.Sfx("SFX_Correct_Button");
        SetItemDataToPopUp(heroData!.items[key]);
        // Ends the fade of an earlier quick click before a new one begins from zero.
        details.KillTweens();
        details.Faded(0).FadeTo(1, 0.2f);
    }

    /// <summary>The show is the detail page's, so it plays also when this pop-up has been closed.</summary>
    private void OnUpgradeHeroItemComplete(UpgradeHeroItemModel model, Order order)
    {
        ReportUpgrade(order, order.ItemKey, HeroFacts.Power(order.HeroId));
        // Comes before the show, whose end redraws the cards from the stored data. If the detail
        // page does not show this hero, no show is played.
        Store(model);
        CharacterDetailPageController.Showing(model.HeroId)?.PlayItemUpgrade(model);
        TutorialManager.Instance.DoneTutorial(HeroFacts.tutorial_HeroLevelup);
    }

    private void StartOfUpgradeItemAnimation()
    {
        isInUpgradeAnimation = true;
        Root.SetActive(false);
    }

    private void EndOfUpgradeItemAnimation()
    {
        isInUpgradeAnimation = false;
        // The page may have been closed during the show, and then its root stays hidden.
        Root.SetActive(isActivated);
        CreateItems(heroData!);
    }
}
