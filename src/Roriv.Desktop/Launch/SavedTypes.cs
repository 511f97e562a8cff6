/*
 * Asks SaveManager to prepare, one after another, the types that are saved on the device. WarmUp
 * runs it on a background thread while start-up goes on, and nothing there waits for it to finish,
 * so a page may load a type before its turn has come.
 */
using Roriv.Game.Framework.Saving;
using Roriv.Game.Services.Pictures;
using Roriv.Game.Session.Models;
using Roriv.Rules.Modes;

namespace Roriv.Desktop.Launch;

/// <summary>What the lobby and its pages load from the device. The first use of each type takes longer than a frame.</summary>
internal static class SavedTypes
{
    /// <summary>
    /// The types are generic arguments, fixed when the program is built, so a newly saved type has
    /// to be added here by hand.
    /// </summary>
    public static void Prepare()
    {
        SaveManager.PrepareList<DownloadedImage>();
        SaveManager.PrepareList<SavedBattleRewardsData>();
        SaveManager.PrepareList<SavedUpgradeNotificationModel>();
        SaveManager.PrepareList<PlayUnlcokedArenaSaveModel>();
        SaveManager.PrepareList<SavedTournamentSummaryModel>();
        SaveManager.PrepareList<OfferBundleLocalData>();
        SaveManager.PrepareList<int>();
        // Here the list itself is the type argument, where the calls above name the element.
        SaveManager.Prepare<List<string>>();
        SaveManager.Prepare<DateTime>();
        SaveManager.Prepare<GameMode>();
        SaveManager.Prepare<GoInTryFromData>();
        SaveManager.Prepare<WinHeroData>();
        SaveManager.Prepare<Weather>();
        SaveManager.Prepare<BattlePassDataUI>();
        SaveManager.Prepare<SavedBattlePassTierData>();
        SaveManager.Prepare<PiggyBankSavedData>();
        SaveManager.Prepare<TrophyDataUI>();
        SaveManager.Prepare<GetNewHeroOfferData>();
        SaveManager.Prepare<LoseByHeroOfferData>();
        SaveManager.Prepare<PlayByHeroOfferData>();
        SaveManager.Prepare<PlayCountOfferData>();
        SaveManager.Prepare<ResourceOfferData>();
        SaveManager.Prepare<ArenaOfferData>();
        SaveManager.Prepare<RateTutorialVisit>();
        SaveManager.Prepare<InstagramTutorialVisit>();
        SaveManager.Prepare<TournamentPointSaveData>();
    }
}
