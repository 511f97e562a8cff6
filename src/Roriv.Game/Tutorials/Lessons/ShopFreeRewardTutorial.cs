/*
 * Leads the player from the lobby's shop button to the free item of the daily offers. ShowTutorial
 * waits for the shop's data and then hides, skips ahead or shows the first step. NextStep receives
 * the shown items, lights up the free one and lets the guide speak, and ResetSteps drops that item
 * again. Done settles which purchase completes the lesson.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Shop;
using Roriv.Game.Shop.Items;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>Taking the shop's free offer of the day.</summary>
public sealed class ShopFreeRewardTutorial() : GuidedTutorial(ShopManager.tutorial_ShopFreeReward)
{
    private TutorialDialogue dialogue = null!;
    private DailyShopItem? item;

    public override async Task ShowTutorial(object? data)
    {
        await WaitFor(() => Stores.SShop);
        var slots = Stores.SShop.Shop.DailyOfferPacks.DailySlots;
        // The lesson starts only when the first slot is free and unclaimed; a free slot further
        // down leads to SkipAhead.
        if (!slots.Exists(slot => slot.Price.IsFree))
            Manager.HideTutorial();
        else if (!slots[0].Price.IsFree || slots[0].Claimed)
            SkipAhead();
        else
            await ShowStep(0);
    }

    /// <param name="data">The items of the daily tab.</param>
    public override async Task NextStep(object? data)
    {
        // ShowNext is awaited only after the item is set, because the step's hint reads that field
        // through its lambda.
        var shown = ShowNext();
        item = (data as IEnumerable<BaseShopItem>)?.OfType<DailyShopItem>().FirstOrDefault(each => each.price.IsFree);
        item?.lighter.SetActive(true);
        await shown;
        await Say("Black&White_ShopFreeReward", dialogue);
    }

    public override Task ResetSteps(bool fast)
    {
        if (item.IsAlive())
            item.lighter.SetActive(false);
        item = null;
        return base.ResetSteps(fast);
    }

    /// <param name="data">The daily slot that was bought.</param>
    public override Task<bool> Done(object? data) =>
        data is DailySlot slot && !(slot.Price.IsFree && slot.Claimed) ? Task.FromResult(false) : base.Done(data);

    protected override void BuildSteps()
    {
        AddStep("Shop", Hint.At("ShopHint", () => Hint.Top<UIManager>()?.shopButtonUI));
        AddStep("Claim", Hint.At("FreeHint", () => item));
        root.Add(dialogue = Bubbles.Aside("Shop", Anchor.Bottom));
    }
}
