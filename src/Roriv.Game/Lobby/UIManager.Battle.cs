using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Progression.Pass;
using Roriv.Game.Settings;
using Roriv.Game.Tutorials;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Lobby;

// Leaving for a battle, and picking up where the player came from.
public sealed partial class UIManager
{
    /// <summary>Starts a search, or in a party changes the player's ready state.</summary>
    public void Battle()
    {
        Stores.IsCalendarEventMatch = false;
        AudioManager.Sfx("SFX_StartGame");
        if (!Stores.STrophyRoad.HasData)
            Utility.Instance.SetWarningDescription();
        else if (Party.RefusesSearch())
            return;
        else if (!Party.Exists)
            LoadMatchMake();
        else if (Party.Team.State == TeamState.Battle)
            Utility.Instance.SetWarningDescription("UI", "TeamUpStillFighting");
        else if (Party.Team.State == TeamState.MatchMake)
            return;
        else if (Party.IsLocked)
            TeamupCancelReady();
        else
            TeamupSetReady(Party.Me!);
    }

    public void CancelMatchMake()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        MatchMake.Instance.SetState(false, null);
        SetPageActive(true);
        LobbyThemeController.Instance.ResumeMusic();
        RedrawParty(changeOnline: true);
    }

    /// <summary>The mode's tutorial comes first, if it is still due.</summary>
    private void LoadMatchMake()
    {
        var (tutorials, mode) = (TutorialManager.Instance, SaveManager.Load<GameMode>("ActiveMode"));
        tutorials.KeepLastTutorial();
        tutorials.HideTutorial();
        Action enter = IsPartySearching ? FollowParty : ShowMatchMake;
        tutorials.ShowTutorial($"Mode_{(int)mode}", () => EnterUnlessChanged(mode, enter), mode);
    }

    /// <summary>The mode's turn may have ended during its tutorial, and the next one may need its own.</summary>
    private void EnterUnlessChanged(GameMode mode, Action enter)
    {
        if (SaveManager.Load<GameMode>("ActiveMode") == mode)
            enter();
        else
            LoadMatchMake();
    }

    /// <summary>The party may have given up while its mode was being introduced, and he never asked to fight alone.</summary>
    private void FollowParty()
    {
        if (IsPartySearching)
        {
            ShowMatchMake();
            return;
        }

        Utility.Instance.SetWarningDescription("UI", "TeamUpSearchOver");
        RefreshStates();
    }

    private void ShowMatchMake()
    {
        SetPageActive(false);
        MatchMake.Instance.SetState(true, CancelMatchMake);
    }

    /// <param name="setTryAfter">Unless the link opens a page, the page that was left for a battle is restored.</param>
    private async Task SetComeFromDeepLink(bool setTryAfter)
    {
        var links = DeepLinkManager.Instance;
        if (!links.deepLinkChecked)
            await Clock.Until(() => !Exists || links.deepLinkChecked);

        if (!Exists)
            return;

        var link = links.deepLinkData;
        if (link is DeepLinkShowPageData target)
        {
            _ = After(Wait.Until(() => !firstLoad && PageManager.IsFree), () => Follow(target));
            return;
        }

        links.ResetDeepLinkData();
        switch (link)
        {
            case DeepLinkInTutorailData refusal:
                Utility.Instance.SetWarningDescription(refusal.toastTextMessage, TextType.Warning);
                break;
            case DeepLinkLockedByTrophyData refusal:
                Utility.Instance.SetWarningDescription(refusal.lockedByTrophyMessage, TextType.Warning);
                break;
        }

        if (setTryAfter)
            SetComeFromTry();
    }

    /// <summary>A link is used up only here, so one that waits through a search is followed after the battle.</summary>
    private static void Follow(DeepLinkShowPageData link)
    {
        if (!ReferenceEquals(DeepLinkManager.Instance.deepLinkData, link))
            return;

        DeepLinkManager.Instance.ResetDeepLinkData();
        if (link.pageAddressFromDeepLink == "CurrentBattlePass")
            PageManager.Instance.ShowPageByName(BattlePassManager.PageName, saveLast: true, "CurrentBattlePass");
        else
            PageManager.Instance.ShowPageByName(link.pageAddressFromDeepLink, saveLast: true, link.pageDataFromDeepLink);
    }

    /// <summary>The hero pages and the tournament's page open themselves; the lobby only gets out of their way.</summary>
    private void SetComeFromTry()
    {
        var (fromTry, fromTournament) = (SaveManager.Load<bool>("ComeFromTry"), SaveManager.Load<bool>("ComeFromTournament"));
        menuHeroState = !fromTournament;
        if ((fromTry && Stores.STrophyRoad.HasData) || (fromTournament && Stores.STournament.tournamentsSlot.receiveData))
        {
            PushUIMangerInPageStack();
            if (fromTry && SaveManager.Load<GoInTryFromData>("CallTryFrom") == GoInTryFromData.FromSetting)
                PageManager.Instance.ShowPageByName(nameof(Setting), saveLast: true);
        }

        HeroStage.comeFromTry = fromTry;
    }
}
