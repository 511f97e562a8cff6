using Roriv.Game.Heroes;
using Roriv.Game.Inbox;
using Roriv.Game.Progression.Pass;
using Roriv.Game.Progression.Trophies;
using Roriv.Game.Rewards.Views;
using Roriv.Game.Shop;

namespace Roriv.Game.Rewards.Choosing;

/// <summary>One hero, or with a key one of his items, that could get the power points.</summary>
public sealed record Choice(int HeroId, string ItemKey = "")
{
    public UiItemManagerModel? Progress =>
        UiItemManager.Instance.CheckItemState(HeroId, ItemKey == "" ? UiItemManager.HeroLevelKey : ItemKey);
}

/// <summary>
/// Power points whose receiver the player chooses. The choice goes to the server; the feature that gets the answer hands
/// the real reward to the page, where it takes this view's place.
/// </summary>
public abstract partial class ChoosableReward(CountRewardModel rewardData) : BaseReward(rewardData)
{
    private static readonly string[] Claims =
        [MilestoneClaim.Request, TierClaim.Request, InboxClaims.Request, BuyManager.Request];

    private readonly OrderedDictionary<Choice, Node> cards = [];

    private static string? UnansweredClaim => Array.Find(Claims, AccountChange.IsUnderWay);

    protected static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>"" for heroes and "Item" for items, as it stands in the names of pages, texts and analytics labels.</summary>
    protected abstract string Kind { get; }

    protected abstract GAResourceEventCurrencyType currencyType { get; }

    protected abstract IEnumerable<Choice> Candidates { get; }

    /// <summary>Claimed when nothing can take more points; none where such a claim makes no sense.</summary>
    protected abstract Choice? Fallback { get; }

    /// <summary>Opens a choice, unless the rewards of an earlier claim are still to come: they would take its place.</summary>
    public static void Open(BaseRewardModel reward, BaseClaimModel claim)
    {
        if (!MustWait())
            RewardManager.Instance.ShowReward(reward, claim);
    }

    /// <summary>A tap beside the cards does nothing: it would throw the choice away.</summary>
    public override void GetReward() { }

    protected override void SetData()
    {
        if (claimModel is { placeType: Place.TrophyRoad or Place.FreeBattlePass or Place.PremiumBattlePass } claim)
            RewardAnalytics.ReportReward(
                Reward, claim, currencyType, Count, $"{claim.placeType}Choosable{Kind}Card");

        // The answer can come at once, and the page must have finished showing this entry by then.
        if (cards.Count == 0)
            CallLater(ClaimWithoutChoice, 0);
    }

    private static bool MustWait()
    {
        if (UnansweredClaim is null)
            return false;
        Utility.Instance.SetWarningDescription("ErrorTable", "StillWaiting");
        return true;
    }

    private void ClaimWithoutChoice()
    {
        if (Fallback is { } choice && Send(choice))
            return;
        Utility.Instance.SetWarningDescription("Reward", "NothingToChoose");
        Page.Abandon();
    }

    private void ShowPopUp(Choice choice)
    {
        if (MustWait())
            return;
        if (claimModel?.placeType == Place.Shop)
            Send(choice);
        else
            PageManager.Instance.ShowPageByName($"ConfirmChoosable{Kind}PopUp", data: new ChoiceQuestion(
                () => Handover(choice), new() { confirmCallback = () => Confirm(choice) }));
    }

    private void Confirm(Choice choice)
    {
        if (Send(choice) && UnansweredClaim is { } request)
            cards[choice].Add(new WaitMark(request));
    }

    private bool Send(Choice choice)
    {
        var (socket, hero, item) = (SocketIOController.Instance, choice.HeroId, choice.ItemKey);
        switch (claimModel)
        {
            case TrophyRoadClaimModel road:
                return MilestoneClaim.Send(Page, road.trophyMilestone, hero, item);
            case BattlePassClaimModel pass:
                return TierClaim.Send(Page, pass, hero, item);
            case BundleRewardClaimModel { placeType: Place.ShopBundle, onChosen: { } claim }:
                claim(hero, item);
                return true;
            case ShopCardCalimModel { callBack: { } buy }:
                buy(hero, item);
                return true;
            default:
                return false;
        }
    }
}

public sealed class ChoosablePowerPointReward(ChoosablePowerPointRewardModel rewardData) : ChoosableReward(rewardData)
{
    protected override string Kind => "";

    protected override GAResourceEventCurrencyType currencyType => GAResourceEventCurrencyType.HeroCard;

    protected override IEnumerable<Choice> Candidates => Player.heroes.Select(hero => new Choice(hero.heroid));

    protected override Choice? Fallback => claimModel?.placeType == Place.Shop ? null : new(1);

    protected override Picture Icon => VisualDataMenu.Instance.ShopData.shopCardTabData.heroPowerPointIcon.itemIcon;
}

public sealed class ChoosableItemPowerPointReward(ChoosableItemPowerPointRewardModel rewardData) : ChoosableReward(rewardData)
{
    private readonly Rarity choosableCardRarity = rewardData.rarity;

    protected override string Kind => "Item";

    protected override GAResourceEventCurrencyType currencyType => GAResourceEventCurrencyType.ItemCard;

    protected override IEnumerable<Choice> Candidates =>
        from hero in Player.heroes
        from item in Data.Instance.SCaches.FindHero(hero.heroid)?.items ?? []
        where item.Value.Rarity == choosableCardRarity && hero.Items.ContainsKey(item.Key)
        select new Choice(hero.heroid, item.Key);

    protected override Choice Fallback => new(1, "MainWeapon");

    protected override Picture Icon =>
        VisualDataMenu.Instance.ShopData.shopCardTabData.GetItemPowerPointIcon(choosableCardRarity).itemIcon;
}

public sealed record ChoiceQuestion(Func<Node> Picture, CallBacks Answers);

/// <summary>Asks once more before the power points are given.</summary>
public sealed class ConfirmChoosablePopUp(string textKey) : QuestionPopUp
{
    private readonly Node picture = Row(gap: 0);

    public override void ShowPage(object? data)
    {
        if (data is not ChoiceQuestion question)
            return;
        base.ShowPage(question.Answers);
        picture.DestroyChildren();
        picture.Add(question.Picture());
    }

    protected override Node BuildView() => Question("Reward", textKey, picture);
}
