/*
 * Handles a click on a medal and the claim that may follow. OnClickMedal shows a bubble, opens the
 * pop-up, or calls Claim. The answer goes through Store, which writes the balances, the deck and
 * the record into the local account, and then through Show, which plays the reward if there is one
 * and goes on to Celebrate. ShowStored tells the rest of the game, and also serves alone when the
 * medal has not grown or the answer comes unseen.
 */
using Roriv.Game.Lobby;

namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>One medal of the grid. On the own profile a click claims its next level, or tells how far that is.</summary>
public sealed partial class MedalController(AchievementsController achievementsController, MedalPopUpData medal, bool isWide)
    : Component
{
    /// <summary>A level has been claimed, and whatever shows medals is to be drawn anew.</summary>
    public const string ClaimedEvent = "MedalClaimed";

    private const string Request = "ClaimAchievement";

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public void OnClickMedal()
    {
        if (!achievementsController.IsOwn)
        {
            achievementsController.ShowDialogeBoxAtPosition(medal.Title, medal.ShownValue, Node);
            return;
        }

        AudioManager.Sfx("SFX_Correct_Button");
        // One click claims one level, the first in the list: with [2, 3] it is 2, and 3 waits for
        // another click.
        if (medal.Unclaimed is [var level, ..])
            Claim(medal.Id, level);
        else
            PageManager.Instance.ShowPageByName(nameof(AchievementMedalPopup), data: medal);
    }

    /// <returns>Whether the medal has grown.</returns>
    private static bool Store(AchievementClaimModel answer)
    {
        // The balances are taken over before the status is looked at, so a refused claim brings
        // them up to date too.
        Player.SetBalances(answer.Coin, answer.Gem, answer.RewardToken, answer.Cash);
        var (id, level) = (answer.AchievementId, answer.AchievementLevel);
        // A claim that the server had already booked is stored like a new one, which lets the
        // local record catch up.
        if (answer.Status is not ("ok" or "already claimed"))
            return false;

        UpdateMedalDeckIfNeed(id, level);
        // Only the step to the very next level counts as growth. From level 1 an answer for 2
        // passes; the same answer again finds level 2, returns false and brings no second
        // ceremony.
        if (Player.PlayerAchievements.achievements.Find(record => record.id == id) is not { } own || level != own.level + 1)
            return false;

        own.level = level;
        own.unclaimedLevels.Remove(level);
        return true;
    }

    private static void UpdateMedalDeckIfNeed(string id, int level)
    {
        // FindIndex gives -1 if the medal is not in the deck or already has that level there; the
        // pattern then skips the update.
        if (Player.medalDeck.FindIndex(entry => entry.id == id && entry.level < level) is >= 0 and var slot)
            Player.UpdateMedalDeck(slot, id, level);
    }

    private static void ShowStored()
    {
        Utility.Instance.GetUIManager()?.profileButtonUI.SetNotification();
        EventManager.Instance.SendGlobalEvent(MedalDeckController.UpdateEvent);
        EventManager.Instance.SendGlobalEvent(ClaimedEvent);
    }

    private void Claim(string id, int level)
    {
        // The index is -1 for a medal outside the deck. Store sets hasGrown and Show reads it, so
        // storing has to come first.
        var (medalIndex, hasGrown) = (Player.medalDeck.FindIndex(entry => entry.id == id), false);
        var change = new AccountChange(this, Request, () => SocketIOController.Instance.ClaimAchievement(id, level, medalIndex));
        change.On(socket => ref socket.ClaimPlayerAchievementComplete, answer =>
        {
            // The event is shared by the cells, so an answer about another medal is left alone.
            if (answer.AchievementId == id)
                change.Take(store: () => hasGrown = Store(answer), show: () => Show(answer, hasGrown), unseen: ShowStored);
        });
        if (change.Start())
            Node.Add(new WaitMark(Request));
    }

    private void Show(AchievementClaimModel answer, bool hasGrown)
    {
        if (!hasGrown)
        {
            ShowStored();
        }
        else if (answer.Reward is { } reward)
        {
            // The loader and the hold on the back button last while the particles fly; Celebrate,
            // passed on as the callback, ends both.
            LoaderManager.Instance.Show(showImage: false);
            PhysicalBack.Hold(this);
            CurrencyRewardParticleManager.Instance!.PlayCollectParticles(AchievementMedalPopup.CurrencyOf(reward),
                reward.GetValue(), Node, CurrenciesManager.Instance.SetIncreaseCurrencies, Celebrate);
        }
        else
        {
            Celebrate();
        }
    }

    private void Celebrate()
    {
        // Also runs for a level without a reward, where Show has set neither the loader nor the
        // hold.
        LoaderManager.Existing?.Hide();
        PhysicalBack.Release(this);
        if (this.IsOnScreen())
            PageManager.Instance.ShowPageByName(GetMedalPage.PageName, saveLast: true, new MedalModel(medal.Id, medal.Level));
        // Comes last because ClaimedEvent can have the grid redrawn and this cell replaced, while
        // the lines before still need it.
        ShowStored();
    }
}
