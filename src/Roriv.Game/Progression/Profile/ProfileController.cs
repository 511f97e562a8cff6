using Roriv.Game.Heroes.List;
using Roriv.Game.Lobby;
using Roriv.Game.Progression.Profile.Medals;

namespace Roriv.Game.Progression.Profile;

/// <summary>The page of one player's profile. It loads the own one with every lobby, but has a view only once opened.</summary>
public sealed partial class ProfileController : Page
{
    public const string PageName = "Profile";

    private readonly ProfileLoader loader = new();
    private ProfileModel profile = new();

    public ProfileController() => pageName = PageName;

    public string playerId { get; private set; } = "";

    private bool isMainPlayer => playerId == Player.id;

    private bool HasView => scroll.IsAlive();

    private static Player Player => Data.Instance.SPlayerProfile.player;

    /// <summary>Fetches a profile for the next opening. <paramref name="onDone"/> gets none for a hidden one.</summary>
    public void LoadProfile(string playerID, Action<ProfileModel?> onDone) => loader.Load(playerID, loaded =>
    {
        if (loaded is not null)
        {
            (playerId, profile) = (playerID, loaded);
            Root.DestroyChildren();
            if (isActivated)
                ShowPage(null);
        }

        onDone(loaded);
    });

    public override void SetPageEvents()
    {
        loader.OnGetPlayerAchievementComplete += FillMedals;
        this.Listen(MedalController.ClaimedEvent, FillMedals);
        this.Listen(SocketIOController.Instance, socket => ref socket.RenameComplete, FinishLateRename);
    }

    public override void ShowPage(object? data)
    {
        if (playerId == "")
            (playerId, profile) = (Player.id, Player.profile.profileData);
        if (!HasView)
            Fill();

        Utility.Instance.GetUIManager()?.purpleBackGround.SetActive(false);
        CurrenciesManager.Instance.Show();
        trophyHint.Hide();
        scroll.Offset = 0;
        contacts?.Refresh();
    }

    public override void FocusOnPage(object? data) => contacts?.Refresh();

    /// <summary>The view and its theme are kept only while the player can come back to them.</summary>
    public override void HidePage(object? data)
    {
        loader.Cancel();
        CurrenciesManager.Instance.Hide();
        if (PageManager.Instance.pageStack.Contains(this))
            ShowMainProfile();
        else
            Root.DestroyChildren();
    }

    public override void Back()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        if (PageManager.Instance.pageStack.Count > 0)
            base.Back();
        else
            PageManager.Instance.ShowPageByName(nameof(UIManager), flushStack: true);
    }

    public void OnClickFighter() =>
        PageManager.Instance.ShowPageByName(CharacterSelectPageController.PageName, saveLast: true, heroProfile);

    public void ShowTrophyHint() => trophyHint.Play();

    protected override Node Build() => base.Build().With(loader);

    protected override Node BuildView() => Group();

    private void Fill()
    {
        var card = profile.PlayerMetaData;
        Root.Add(View());
        ShowName();
        heroProfile.SetHeroPower(playerId, profile);
        themeSetter.Show(playerId, card).Forget();
        avatarController.Show(card.GetAvatarId());
        bannerController.Show(card.GetBannerId());
        clanLine.SetClan(card);
        medalDeck.InitializeMedals(card, playerId);
        FillMedals();
    }

    private void FillMedals()
    {
        if (!HasView)
            return;
        if (!isMainPlayer)
            achievementsController.InitializeMedals(profile.PlayerAchievements, playerId);
        else if (loader.PlayerAchievementRecieved)
            achievementsController.InitializeMedals(Player.PlayerAchievements, playerId);
    }
}
