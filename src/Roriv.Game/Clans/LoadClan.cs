namespace Roriv.Game.Clans;

/// <summary>Opens the details of any clan.</summary>
public sealed class LoadClan : Component
{
    public void Load(ClanReportData userData, Action? callback)
    {
        var askedOn = PageManager.Instance.GetActivePage();
        ClanManager.Instance.GetClanByID(userData.clanId, this, (outcome, clan) =>
        {
            // A slow answer must not pull the player out of wherever he has gone since.
            if (outcome == Result.Fail || PageManager.Instance.GetActivePage() != askedOn)
                return;
            PageManager.Instance.ShowPageByName(Detail.OtherClanDetailPage.PageName, saveLast: true, clan);
            callback?.Invoke();
        });
    }
}
