using Roriv.Game.Heroes;
using Roriv.Game.Shop;

namespace Roriv.Game.Rewards.Choosing;

public abstract partial class ChoosableReward
{
    private const float DoubleTapSeconds = 0.2f;

    private float nextTap;

    protected abstract Picture Icon { get; }

    private int Count => rewardData.Value.Count;

    protected override Node BuildView()
    {
        foreach (var choice in Candidates.Where(choice => choice.Progress?.CanTakeMoreCards == true))
            cards.Add(choice, Card(choice));
        return Kit.FullPage(Text($"Choose{Kind}Heading"), Page.Back,
            Row(gap: 20, Prize(), Choices())).AtDusk();
    }

    /// <summary>A few stand large in the middle; more fill the page from its top.</summary>
    private Node Choices() => cards.Count <= 3
        ? Group(Row(gap: 30, cards.Values).Scaled(1.2f)).Fill()
        : Kit.Scroll(Grid(columns: 0, gap: 22, cards.Values).Padded(12)).Fill();

    /// <summary>The pack that is to be given away, as the shop shows it.</summary>
    private Node Prize()
    {
        var tone = Reward is ChoosableItemPowerPointRewardModel cards ? Palette.Of(cards.rarity) : Palette.Turquoise;
        return ShopLook.Card(tone, ShopLook.TallCard,
            Kit.Title(Goods.NameOf(Reward), 34).Set(label => label.Wraps = true).FillWidth().Tall(100),
            ShopLook.TallNiche(tone, Goods.View(Reward, 280)),
            Spacer(),
            Gain(),
            Spacer());
    }

    private Amount Gain() => new(Icon, $"+{Count}", height: 104);

    private Node Card(Choice choice) => Kit.Pressable(ChoiceCard.Of(choice, Count), () => Select(choice))
        .Named($"Choice {choice.HeroId} {choice.ItemKey}".TrimEnd());

    /// <summary>The cards beside their receiver, for the question.</summary>
    private Node Handover(Choice choice) => Row(gap: 48, ChoiceCard.Of(choice, Count), Gain());

    private void Select(Choice choice)
    {
        if (Clock.Time < nextTap)
            return;
        nextTap = Clock.Time + DoubleTapSeconds;
        ShowPopUp(choice);
    }
}
