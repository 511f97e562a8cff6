using Roriv.Game.Tutorials;

namespace Roriv.Game.Heroes.Upgrades;

/// <summary>A row of a hero's items, and for the picked one what it does and what its next level costs and gives.</summary>
public sealed partial class UpgradeItemManager : UpgradePopUp
{
    private string pickedKey = "";

    /// <summary>From the answer until the end of its show, which has the screen meanwhile.</summary>
    private bool isInUpgradeAnimation;

    /// <summary>The item that was last asked for, and the hero's power at that moment.</summary>
    private (string ItemKey, int Power) asked = ("", 0);

    protected override string itemKey => pickedKey;

    protected override string Kind => "Item";

    private Hero? heroData => Data.Instance.SCaches.FindHero(heroId);

    public override void SetPageEvents()
    {
        this.Listen(Socket, socket => ref socket.UpgradeHeroItemComplete, OnUpgradeHeroItemComplete);
        this.Listen("PlayUpgradeItemAnimation", StartOfUpgradeItemAnimation);
        this.Listen("EndOfUpgradeItemAnimation", EndOfUpgradeItemAnimation);
    }

    public override void ShowPage(object? data)
    {
        EventManager.Instance.SendGlobalEvent("UpgradePopUpState", true);
        if (data is UpgradeItemData chosen)
            (heroId, pickedKey) = chosen;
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
        var hasCards = State.state == ItemState.LevelUp;
        base.Upgrade();
        if (hasCards)
            TutorialManager.Instance.SleepTutorial().Forget();
    }

    protected override void Send(int level, bool useGem)
    {
        asked = (pickedKey, HeroFacts.Power(heroId));
        Socket.UpgradeHeroItem(heroId, pickedKey, level, useGem);
    }

    private void OnUpgrateItemClick(string key)
    {
        if (key == pickedKey)
            return;
        pickedKey = key;
        AudioManager.Sfx("SFX_Correct_Button");
        SetItemDataToPopUp(heroData!.items[key]);
        details.KillTweens();
        details.Faded(0).FadeTo(1, 0.2f);
    }

    /// <summary>An upgrade that was granted is the detail page's to store and to show.</summary>
    private static void OnUpgradeHeroItemComplete(UpgradeHeroItemModel? data)
    {
        if (data is null)
            Utility.Instance.SetWarningDescription("Upgrade", "UpgradeHeroItemFailed");
    }

    private void StartOfUpgradeItemAnimation()
    {
        isInUpgradeAnimation = true;
        Root.SetActive(false);
        if (asked.ItemKey != "")
            ReportUpgrade(asked.ItemKey, asked.Power);
    }

    private void EndOfUpgradeItemAnimation()
    {
        isInUpgradeAnimation = false;
        Root.SetActive(isActivated);
        CreateItems(heroData!);
    }
}
