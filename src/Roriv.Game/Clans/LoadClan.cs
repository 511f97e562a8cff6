namespace Roriv.Game.Clans;

// Not built yet: fetching the clan before its page is opened.
/// <summary>Opens the details of any clan.</summary>
public sealed class LoadClan : Component
{
    public void Load(ClanReportData userData, Action? callback)
    {
        callback?.Invoke();
        PageManager.Instance.ShowPageByName("OtherClanDetail", saveLast: true);
    }
}
