using Roriv.Engine.Device;
using Roriv.Game.Rewards;
using Roriv.Game.Social.Referrals;

namespace Roriv.Game.Tutorials.Prompts;

/// <summary>Invites the player once to follow the game's social page, which the server rewards.</summary>
public sealed class InstagramTutorial() : PromptTutorial("Instagram", InstagramManager.PageName)
{
    private const string SaveKey = "DoneInstagramTutorial";
    private const int victoriesCount = 10;
    private const float RewardDelay = 1;

    public override Task ShowTutorial(object? data)
    {
        var wasOffered = SaveManager.Load<InstagramTutorialVisit>(SaveKey) is { DoneInstagramTutorial: true };
        if (data is not null || (Wins >= victoriesCount && !wasOffered))
            Ask(data);
        else
            MoveOn();
        return Task.CompletedTask;
    }

    protected override void Accept() => TaskReport.Send(this, Name, DoneTutorialTaskComplete);

    protected override void OpenLink() => Machine.OpenUrl(BuildSettings.Current.Store.instagramURL);

    protected override void Finished()
    {
        SaveManager.Save(SaveKey, new InstagramTutorialVisit { DoneInstagramTutorial = true });
        MoveOn();
    }

    /// <summary>The totals are stored at once: by the time of the show, something else may have changed them again.</summary>
    private void DoneTutorialTaskComplete(TaskAnswer answer)
    {
        Stores.SPlayerProfile.player.SetBalances(answer.Gold, answer.Gem);
        CallLater(() =>
        {
            // He may have set off for a battle by now, and then sees it when he is back.
            After(Wait.Until(() => PageManager.IsFree && RewardManager.Existing is not null),
                () => RewardManager.Instance.ShowReward(answer.Rewards, new BaseClaimModel()));
        }, RewardDelay);
    }
}
