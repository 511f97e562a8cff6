namespace Roriv.Game.Session.Models;

/// <summary>A personal offer that is shown now. It ends so many hours after it was triggered.</summary>
public sealed class OfferBundleLocalData
{
    public string bundleId = "";
    public DateTime offerTime;
    public int expireHourTime;
    public bool isPackOffer;
    public bool isArenaOffer;

    public DateTime EndTime => offerTime.AddHours(expireHourTime);
}

/// <summary>The running streaks of wins and losses with a hero.</summary>
public sealed class WinHeroData
{
    public int heroId;
    public int StrikeWinCount;
    public int StrikeLooseCount;

    public static WinHeroData Load(int heroId) => SaveManager.Load<WinHeroData>(KeyOf(heroId)) ?? new() { heroId = heroId };

    public void Save() => SaveManager.Save(KeyOf(heroId), this);

    private static string KeyOf(int heroId) => $"strike_win_Lose{heroId}";
}
