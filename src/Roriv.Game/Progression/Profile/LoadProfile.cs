namespace Roriv.Game.Progression.Profile;

// Not built yet: fetching the profile before its page is opened.
/// <summary>Opens another player's profile.</summary>
public sealed class LoadProfile : Component
{
    public void Load(UserData userData, Action? callback)
    {
        callback?.Invoke();
        PageManager.Instance.ShowPageByName("Profile", saveLast: true);
    }
}
