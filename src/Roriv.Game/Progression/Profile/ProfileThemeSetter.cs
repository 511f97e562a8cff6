using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Cosmetics.Themes;

namespace Roriv.Game.Progression.Profile;

/// <summary>Shows a lobby theme, silent and without its games, behind a profile.</summary>
public sealed class ProfileThemeSetter : Component
{
    public Task Show(string playerId, MetaDataModel playerMetaData)
    {
        var me = Data.Instance.SPlayerProfile.player;
        return SetTheme(playerId == me.id ? me.SelectedProfileThemeId : playerMetaData.GetProfileBackground());
    }

    public Task SetTheme(int id, Action? callback = null)
    {
        Node.DestroyChildren();
        Data.Instance.lobbiesData.InstantiateLobbyTheme(id, Node).Get<LobbyTheme>()!.MuteTheme();
        callback?.Invoke();
        return Task.CompletedTask;
    }

    public void OpenThemesPopup() => PageManager.Instance.ShowPageByName(nameof(ProfileThemeSelectPopup), saveLast: true, this);

    protected override Node Build() => Group().Fill();
}
