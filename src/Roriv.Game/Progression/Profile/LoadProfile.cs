namespace Roriv.Game.Progression.Profile;

/// <summary>Opens a player's profile once it has been fetched.</summary>
public sealed class LoadProfile : Component
{
    /// <summary>An answer that finds the player on another page than the one where he asked opens nothing.</summary>
    public static void Open(string playerId, Action? callback = null)
    {
        var pages = PageManager.Instance;
        var askedOn = pages.GetActivePage();
        (pages.GetPageByName(ProfileController.PageName) as ProfileController)?.LoadProfile(playerId, profile =>
        {
            callback?.Invoke();
            if (profile is null)
                Utility.Instance.SetWarningDescription("ErrorTable", "Profile Invisible Description");
            else if (pages.GetActivePage() == askedOn)
                pages.ShowPageByName(ProfileController.PageName, saveLast: true);
        });
    }

    public void Load(UserData userData, Action? callback) => Open(userData.playerId, callback);
}
