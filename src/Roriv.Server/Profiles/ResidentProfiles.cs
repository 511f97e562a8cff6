using Roriv.Server.Community;

namespace Roriv.Server.Profiles;

/// <summary>Gives the residents a past to show: wins with their heroes, and the medals that their battles have earned.</summary>
internal static class ResidentProfiles
{
    /// <summary>The number of the one who hides his profile.</summary>
    private const int Recluse = 13;

    public static void Furnish(Resident resident, IEnumerable<Achievement> achievements)
    {
        var (account, dice) = (resident.Account, new Random(resident.Number));
        var (profile, record) = (account.Profile, account.Record);
        profile.IsVisible = resident.Number != Recluse;
        profile.Favourite = new HeroLook(account.SelectedHero, account.Heroes[account.SelectedHero].SelectedSkin);
        record.HighestWinStreak = Math.Min(record.Wins, dice.Next(1, 4) + (int)Math.Log2(record.Wins));

        int winsLeft = record.Wins;
        foreach (int heroId in account.Heroes.Keys)
            winsLeft -= record.WinsByHero[heroId] = (winsLeft + 2) / 3;
        record.WinsByHero[account.SelectedHero] += winsLeft;

        foreach (var achievement in achievements.Where(achievement => achievement.LevelReachedBy(account) > 0))
            profile.Medals[achievement.Id] = achievement.LevelReachedBy(account);
        dice.Shuffled(profile.Medals.Keys).OrderByDescending(profile.LevelOf).Take(profile.MedalDeck.Length).ToArray()
            .CopyTo(profile.MedalDeck, 0);
    }
}
