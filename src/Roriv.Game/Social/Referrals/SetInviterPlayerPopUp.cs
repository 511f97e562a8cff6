/*
 * Tidies and checks the typed code, sends it as an account change and sorts the answer by its
 * status. Balances are stored in one step and the result is shown in another: a reward closes the
 * pop-up and is presented, then a refusal is explained, and last the opener's callback runs. That
 * callback has to come in through ShowPage; without it, the reward is still shown but nobody is
 * told.
 */
using Roriv.Game.Rewards;

namespace Roriv.Game.Social.Referrals;

/// <summary>Takes the code of the player's inviter. Its <see cref="CallBacks"/> are confirmed after the reward.</summary>
public sealed class SetInviterPlayerPopUp : PopUpPage
{
    private const int ShortestCode = 7;

    /// <summary>Then a lost answer no longer blocks another try.</summary>
    private const float PatienceSeconds = 6;

    private readonly InputField inputCode = Kit.InputField(Strings.Entry("Referral", "CodeHint"), 24, height: 84);
    private Action? confirmCallback;

    private static SocketIOController Socket => SocketIOController.Instance;

    public override void ShowPage(object? data)
    {
        if (data is CallBacks callBacks)
            confirmCallback = callBacks.confirmCallback;
    }

    public void Send_Click()
    {
        // Spaces around the code don't count: " ABC123 " becomes "abc123", six characters, and is
        // refused without asking the server. The invariant culture keeps the result the same in
        // every language of the device.
        var code = inputCode.Text.Trim().ToLowerInvariant();
        if (code.Length < ShortestCode)
        {
            Warn("InvalidPlayerPublicId");
            return;
        }

        var change = new AccountChange(this, "SendReferralFriendInviteCode", () => Socket.SendReferralFriendInviteCode(code))
        {
            GiveUpAfter = PatienceSeconds,
            Failed = () => Utility.Instance.SetWarningDescription(),
        };
        // The "unseen" path only confirms: it shows neither reward nor warning, yet the opener
        // still learns that the inviter is set.
        change.On(socket => ref socket.SendReferralFriendInviteCodeComplete, answer =>
            change.Take(store: () => StoreTotals(answer), show: () => Show(answer), unseen: () => Confirm(answer))).Start();
    }

    protected override Node BuildView()
    {
        inputCode.Submitted += _ => Send_Click();
        return Kit.PopUp(Strings.Entry("Referral", "CodeTitle"), onClose: Back,
            Kit.Emblem(Kit.Image(Picture.Load("menu/heaps/gems-2"), 180)),
            Kit.Paragraph(Strings.Entry("Referral", "CodeText")).Wide(680),
            inputCode.Wide(520).Named("InviterCode"),
            Kit.Answer(Strings.Entry("Referral", "Send"), Send_Click).Named("Send"));
    }

    /// <summary>
    /// Null stands for "no success" in Show and Confirm alike, so an accepted status that brings no
    /// reward confirms nothing either.
    /// </summary>
    private static BaseRewardModel? RewardOf(SendReferralFriendCodeModel answer) =>
        answer.Status is "Ok" or "Already" ? answer.Reward : null;

    private static void StoreTotals(SendReferralFriendCodeModel answer)
    {
        Data.Instance.SPlayerProfile.player.SetBalances(answer.Coin, answer.Gem, answer.RewardToken, answer.Cash);
        // Sent after the balances are set, so that a listener reading the player finds the new
        // totals.
        EventManager.Instance.SendGlobalEvent("UpdateCurrencyData");
    }

    private static void Warn(string status)
    {
        // A status without a text, "Ok" among them, gives null and no warning, which lets Show
        // pass on whatever status it got.
        var key = status switch
        {
            "AnotherPlayerInvited" => "something wrong, try again",
            "CannotSetFriendAsInvter" => "You cannot register the person you invited as an inviter",
            "Timesup" => "The deadline for registering the referral code has expired.",
            "InvalidPlayerPublicId" => "This Public Id is Invalid",
            _ => null,
        };
        if (key is not null)
            Utility.Instance.SetWarningDescription("ErrorTable", key);
    }

    private void Show(SendReferralFriendCodeModel answer)
    {
        if (RewardOf(answer) is { } reward)
        {
            Back();
            RewardManager.Instance.ShowReward(reward, new BaseClaimModel { placeType = Place.Gift });
        }

        Warn(answer.Status);
        Confirm(answer);
    }

    private void Confirm(SendReferralFriendCodeModel answer)
    {
        if (RewardOf(answer) is not null)
            confirmCallback?.Invoke();
    }
}
