using Roriv.Game.Rewards;
using Roriv.Game.Shop;

namespace Roriv.Game.Inbox;

/// <summary>One group of a bundle's rewards. All that it shows follows from which of the group's items are claimed.</summary>
public abstract class BaseInboxList(BaseBundleRewardDataType group) : Component
{
    /// <summary>The group still holds something to claim.</summary>
    public bool state => NextItem is not null;

    /// <summary>The item that the next claim names.</summary>
    public BundleRewardModel? NextItem => Items.Find(item => !item.Claimed);

    public List<BundleRewardModel> Items { get; } = group switch
    {
        BundleBoxRewardDataType chests => chests.bundleRewards,
        BundleMysteryBoxRewardDataType boxes => boxes.bundleRewards,
        _ => [((BundleRewardDataType)group).bundleReward],
    };

    public BaseRewardModel Reward => Items[0].Reward!;

    /// <summary>Gold and gems are heaps that grow with the amount, and a random hero is the pack of his rarity.</summary>
    protected RewardLook Look => (RewardLook.Of(Reward), Reward) switch
    {
        (null, _) => new(Kit.IconPicture("gift"), "", Palette.Saffron),
        (var look, GoldRewardModel or GemRewardModel or RandomHeroRewardModel) =>
            look with { Picture = Goods.PictureOf(Reward), IsFramed = false },
        (var look, _) => look,
    };

    protected Image tik { get; } = Kit.Icon("check", 56).Named("Tick");

    /// <summary>"+N" for an amount, "left/all" for several chests or boxes, and none for a single thing.</summary>
    protected string? CountText => Reward switch
    {
        ChestRewardModel or MysteryBoxRewardModel =>
            Items.Count < 2 ? "1" : $"{Items.Count(item => !item.Claimed)}/{Items.Count}",
        _ => EntryLook.AmountOf(Reward),
    };

    /// <summary>Shows how much of the group has been claimed.</summary>
    public abstract void SetData();

    protected override void OnEnabled() => SetData();
}

/// <summary>A group as an entry of the inbox lists it.</summary>
public sealed class InboxRewardRow(BaseBundleRewardDataType group, float height, float width) : BaseInboxList(group)
{
    private Label? countText;
    private Node chip = null!;

    public override void SetData()
    {
        countText?.Text = CountText!;
        chip.Alpha = state ? 1 : 0.5f;
        tik.SetActive(!state);
    }

    protected override Node Build()
    {
        countText = CountText is null ? null : Kit.Title("", height * 0.38f);
        return Group(chip = EntryLook.Chip(Look, countText, height, width), tik.Sized(44).Pin(Anchor.TopRight, -4, -6).Mirrored())
            .Sized(width, height).Named($"{Reward.Type}Row");
    }
}
