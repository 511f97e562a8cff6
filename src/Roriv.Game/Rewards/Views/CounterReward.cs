using Roriv.Game.Framework.Collecting;
using Roriv.Game.Heroes;

namespace Roriv.Game.Rewards.Views;

/// <summary>A reward whose pieces fly to a total, which then counts up.</summary>
public abstract class CounterReward(BaseRewardModel rewardData) : CardReward(rewardData)
{
    private CollectParticleManager collectParticleManager = null!;
    private Node total = null!;
    private Tween? counting;

    public static int CalculateParticleCount(int count) => count switch { >= 0 and <= 14 => 10, >= 15 and <= 24 => 20, _ => 30 };

    protected abstract Node BuildTotal();

    protected abstract IElement BuildParticle();

    /// <summary>Shows the total with that much of the reward added.</summary>
    protected abstract void ShowTotal(int added, bool isIncreasing);

    protected sealed override IElement BuildFooter()
    {
        var goal = new Node().Sized(60, 20);
        var source = new LimitedAreaConfig
        {
            areaType = AreaType.Circle, areaState = AreaState.Position, center = new(0, 400),
            productiveRadius = 190, nonProductiveRadius = 60,
        };
        collectParticleManager = new()
        {
            runType = RunType.Action,
            particle = BuildParticle,
            timeDistanceBetweenParticles = 0.015f,
            collectConfig = [new(source, new PathConfig(LimitedAreaConfig.In(goal, scale: 0.5f), 0.4f, easeType: Ease.InBack))],
        };
        total = BuildTotal().Named("TotalCount");
        ShowTotal(0, isIncreasing: false);
        return Group(total, goal).With(collectParticleManager);
    }

    protected override void ShowParticle() => collectParticleManager.ShowParticle(CalculateParticleCount(count));

    protected override void Increase()
    {
        total.PunchScale(0.12f, 0.4f);
        counting = Tween.Count(0, count, 0.4f, added => ShowTotal(added, isIncreasing: true)).For(this).OnComplete(Settle);
    }

    protected override void Skip()
    {
        counting?.Kill();
        collectParticleManager.ResetParticle();
        ShowTotal(count, isIncreasing: false);
    }
}

/// <summary>Gold, gems, reward tokens or an event's resources. The balance holds the reward already.</summary>
public sealed class CurrencyReward(CountRewardModel rewardData) : CounterReward(rewardData)
{
    private readonly int balance = BalanceOf(rewardData.Type);
    private Amount totalCount = null!;

    protected override void SetData()
    {
        base.SetData();
        var currency = Reward.Type == RewardsType.Gem ? GAResourceEventCurrencyType.Gem : GAResourceEventCurrencyType.Coin;
        if (Reward.Type != RewardsType.RewardToken)
            RewardAnalytics.ReportReward(Reward, claimModel, currency, count);
    }

    protected override Node BuildTotal() =>
        Kit.Pill(84, totalCount = new Amount(Look.Picture, "", height: 68)).WideBetween(280, 600);

    protected override IElement BuildParticle() => Kit.Image(Look.Picture, 76);

    protected override void ShowTotal(int added, bool isIncreasing) =>
        totalCount.Label.Text = $"{Math.Max(0, balance - count) + added}";

    private static int BalanceOf(RewardsType type) => type switch
    {
        RewardsType.Gold => Data.Instance.SPlayerProfile.player.gold,
        RewardsType.Gem => Data.Instance.SPlayerProfile.player.gem,
        RewardsType.RewardToken => Data.Instance.SPlayerProfile.player.rewardToken,
        RewardsType.CalendarEventResourceA => Data.Instance.CalendarEventData.EventData?.ResourceA ?? 0,
        _ => Data.Instance.CalendarEventData.EventData?.ResourceB ?? 0,
    };
}

/// <summary>Power points of a hero or of an item, filling the bar towards its next level.</summary>
public sealed class PowerPointReward(BaseRewardModel rewardData) : CounterReward(rewardData)
{
    private readonly UiItemManagerModel before = (rewardData is ItemPowerPointRewardModel { Value: var item }
        ? UiItemManager.Instance.CheckItemState(item.HeroId, item.ItemId)
        : UiItemManager.Instance.CheckItemState(((HeroPowerPointRewardModel)rewardData).Value.HeroId))
        ?? new(ItemState.HeroLocked, cards: 0, level: 1, default, default);

    private ProgressBar progress = null!;
    private Node progressFull = null!;

    protected override void SetData()
    {
        base.SetData();
        var currency = Reward is ItemPowerPointRewardModel
            ? GAResourceEventCurrencyType.ItemCard
            : GAResourceEventCurrencyType.HeroCard;
        RewardAnalytics.ReportReward(Reward, claimModel, currency, count);
    }

    protected override Node BuildTotal() => Row(gap: 14,
        Reward is ItemPowerPointRewardModel item ? Owner(RewardLook.OfHero(item.Value.HeroId)) : null,
        Kit.StarBadge(Kit.Title($"{before.level}", 40), Palette.Turquoise, 88),
        progress = new ProgressBar(Palette.Sky, height: 60).Wide(480)
            .Holding(progressFull = Kit.Icon("upgrade", 84).Pin(Anchor.Right, -60, 6).Mirrored().Hidden()));

    protected override IElement BuildParticle() => Kit.Image(Shapes.StarPlate(Look.Color), 64);

    protected override void ShowTotal(int added, bool isIncreasing)
    {
        var now = before with { cards = before.cards + added };
        now.ShowOn(progress);
        if (now.cards < now.CardsRequired || progressFull.ActiveSelf)
            return;
        progressFull.SetActive(true);
        if (!isIncreasing)
            return;
        AudioManager.Sfx("SFX_HeroPowerPointFullSlider");
        progressFull.PunchScale(0.6f, 0.5f);
    }

    private static Node Owner(RewardLook hero) => Row(gap: 12, hero.View(84), Kit.Title(hero.Name, 38), Space(12));
}
