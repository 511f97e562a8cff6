namespace Roriv.Game.Rewards.Views;

/// <summary>The view of one entry of the reward page. A tap anywhere goes to it.</summary>
public abstract class BaseReward(BaseRewardModel rewardData) : Component
{
    protected const string NextItemSound = "SFX_ChestNextItem";

    private Label? hint;

    public BaseRewardModel Reward => rewardData;

    protected RewardManager Page { get; private set; } = null!;

    protected BaseClaimModel? claimModel { get; private set; }

    /// <summary>Builds the view under the parent and starts it.</summary>
    public void ShowReward(RewardManager page, BaseClaimModel? claim, Node parent)
    {
        (Page, claimModel) = (page, claim);
        parent.Add(this);
        SetData();
    }

    /// <summary>The tap.</summary>
    public abstract void GetReward();

    protected static Phrase Text(string key) => Strings.Entry("Reward", key);

    /// <summary>Starts the view's sounds and motion.</summary>
    protected abstract void SetData();

    protected abstract Node BuildView();

    protected sealed override Node Build() => Group(BuildView().Fill()).Fill().With(new Button(GetReward)).Named("RewardView");

    /// <summary>Goes on to the next entry, which destroys this view.</summary>
    protected void Claim()
    {
        if (Page.CurrentView == this)
            Page.Continue();
    }

    /// <summary>A line at the bottom that says what a tap does; none hides it.</summary>
    protected void ShowHint(string? key, float x = 0)
    {
        hint?.Node.Destroy();
        hint = key is null ? null : Node.Add(Kit.Title(Text(key), 36).Pin(Anchor.Bottom, x, 56).Named("Hint"));
        hint?.Node.Faded(0.2f).FadeTo(1, 0.7f).Looped(type: LoopType.Yoyo);
    }
}
