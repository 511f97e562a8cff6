namespace Roriv.Game.Rewards;

/// <summary>Whether a chest is shown by its figure or by its picture.</summary>
public enum ChestIconType { Skeleton, Image }

/// <summary>
/// One prize of a tournament or a leaderboard: its picture, with the amount and the name beside it or, along
/// <see cref="Axes.Y"/>, under it. A part that is switched off shows nothing.
/// </summary>
public sealed class RewardIconSetter(float size = 64, Axes axis = Axes.X) : Component
{
    public bool hasDownloadableObject = true, hasPhysicalText = true;
    public bool hasResourceRewardObjects = true, hasResourceText = true, hasResourceNameText;
    public bool hasChestRewardObjects = true, hasChestText = true, hasChestNameText, showX = true;
    public ChestIconType chestIconType;

    /// <summary>Pictures that take the place of the heaps.</summary>
    public Dictionary<RewardsType, Picture> resourceCustomeSprite = [];

    /// <summary>The colours of a leaderboard's amounts.</summary>
    public Dictionary<RewardsType, Color> customeColor = [];

    private readonly Node picture = Group().Sized(size);
    private readonly Label amount = Kit.Title("", Math.Clamp(size * 0.5f, 22, 44)).Named("Amount").Hidden();
    private readonly Label title = Kit.Text("", Math.Clamp(size * 0.4f, 22, 30)).WideBetween(0, size * 4).Hidden();

    public void Init(TournamentResourceRewardBase reward)
    {
        Clear();
        switch (reward)
        {
            case TournamentResourceChest chest when hasChestRewardObjects:
                ShowChest(chest.chestType, chest.count);
                break;
            case TournamentResourceCurrencyReward { currencyType: var type } when hasResourceRewardObjects:
                Show(new Image(resourceCustomeSprite.GetValueOrDefault(type) ?? ResourceHeaps.Of(type, reward.count)));
                Write(amount, $"{reward.count}", hasResourceText);
                Write(title, Strings.Entry("Reward", $"{type}"), hasResourceNameText);
                break;
            case TournamentResourcePhysical prize when hasDownloadableObject:
                var image = Show(new Image());
                image.Node.Attach(new ImageDownloader(image)).Download(prize.physicalRewardIconUrl);
                Write(title, prize.physicalRewardName, hasPhysicalText);
                break;
        }
    }

    /// <summary>The form for leaderboards, which know chests, gold and gems.</summary>
    public void Init(BaseRewardModel reward, int chestCount)
    {
        Clear();
        if (reward is ChestRewardModel chest)
        {
            ShowChest(chest.Value.ChestType, chestCount);
        }
        else if (reward.Type is RewardsType.Gold or RewardsType.Gem)
        {
            Show(new Image(RewardLook.Of(reward)?.Picture));
            OverrideRewardAmount(reward.GetValue());
            amount.Color = customeColor.GetValueOrDefault(reward.Type, Palette.Cream);
        }
    }

    public void OverrideRewardAmount(int value) => Write(amount, $"{value}", isWanted: true);

    protected override Node Build() =>
        axis == Axes.Y ? Column(gap: 4, picture, amount, title) : Row(gap: 6, picture, amount, title);

    private static void Write(Label label, Phrase text, bool isWanted)
    {
        label.Phrase = text;
        label.SetActive(isWanted);
    }

    private void Clear()
    {
        picture.DestroyChildren();
        amount.Hidden().Tinted(Palette.Cream);
        title.Hidden();
    }

    private T Show<T>(T element) where T : IElement => picture.Add(element.Fill());

    private void ShowChest(ChestType type, int count)
    {
        if (chestIconType == ChestIconType.Skeleton)
            Show(new Rig { Figure = Props.Chest(type) }).Play("fixed");
        else
            Show(new Image(RewardLook.OfChest(type).Picture));
        Write(amount, showX ? $"X{count}" : $"{count}", hasChestText && count > 0);
        Write(title, Strings.Entry("UI", $"{type}"), hasChestNameText);
    }
}

/// <summary>The heaps of gold and gems that stand for a prize, by its size.</summary>
public static class ResourceHeaps
{
    /// <summary>The most that the small and the middle heap stand for.</summary>
    private static readonly int[] GemLimits = [100, 500], GoldLimits = [1000, 5000];

    public static Picture Of(RewardsType currency, int count)
    {
        var (name, limits) = currency == RewardsType.Gem ? ("gems", GemLimits) : ("gold", GoldLimits);
        return Picture.Load($"menu/heaps/{name}-{1 + limits.Count(limit => count > limit)}");
    }
}
