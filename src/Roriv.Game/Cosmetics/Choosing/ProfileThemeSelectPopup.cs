using Roriv.Game.Progression.Profile;

namespace Roriv.Game.Cosmetics.Choosing;

/// <summary>Chooses the theme behind the player's profile, for the <see cref="ProfileThemeSetter"/> that opens it.</summary>
public sealed class ProfileThemeSelectPopup() : ThemeSelectPopup("ChooseProfile")
{
    private const string Tag = "ProfileBG";

    private ProfileThemeSetter? profileThemeSetter;

    protected override int SelectedId => Player.SelectedProfileThemeId;

    public override void SetPageProperty() => SpawnThemeItems();

    public override void ShowPage(object? data)
    {
        profileThemeSetter ??= data as ProfileThemeSetter;
        base.ShowPage(data);
    }

    protected override void OnSelectPopupItem(int id)
    {
        var change = new AccountChange(this, "SetProfileBackground", () => SocketIOController.Instance.SetProfileBackground(id))
        {
            WhenBusy = WhenBusy.Queue,
        };
        change.On(socket => ref socket.SetProfileBackgroundComplete,
            (selected, status) => change.Take(store: status == "ok" ? () => SetBackground(selected) : null)).Start();
    }

    protected override void OnBuyThemeItemComplete(int id) => OnSelectPopupItem(id);

    /// <summary>The profile may still be open when this pop-up is not.</summary>
    private void SetBackground(int id)
    {
        Player.SelectedProfileThemeId = id;
        Player.tags[Tag] = Player.profile.profileData.PlayerMetaData.Tags[Tag] = $"{id}";
        var savedProfile = Data.Instance.SPlayerProfile.savedProfiles.Find(saved => saved.playerId == Player.id)?.profile;
        savedProfile?.PlayerMetaData.Tags[Tag] = $"{id}";
        if (profileThemeSetter.IsAlive())
            profileThemeSetter.SetTheme(id, Close);
        else
            Close();
    }
}
