using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    /// <summary>Gives a veteran medals of every level, a full deck, and a level of "MVP" to claim.</summary>
    public static void Decorate(Player player)
    {
        var (record, profile) = (player.Record, player.Profile);
        (record.Wins, record.Losses, record.Kills, record.Mvps, record.HighestWinStreak) = (290, 196, 1340, 61, 9);
        foreach (var (id, level) in new[] { ("Win", 3), ("Kill", 2), ("MVP", 1), ("Trophy", 2) })
            profile.Medals[id] = level;
        foreach (var (heroId, wins, level) in new[] { (1, 120, 3), (2, 70, 2), (3, 38, 2), (4, 19, 1), (5, 9, 1), (6, 3, 0) })
            (record.WinsByHero[heroId], profile.Medals[$"HeroWin_{heroId}"]) = (wins, level);
        new[] { "HeroWin_2", "Win", "HeroWin_4" }.CopyTo(profile.MedalDeck, 0);
    }

    public Playtest OpenProfile() => Click("ProfileButton").WaitForPage("Profile").Wait(0.5f);

    /// <summary>From the own profile to the rename tab's second entry.</summary>
    public Playtest EnterNewName(string name) =>
        Click("Rename").Click("ChangeName/Confirm").Wait(0.5f).Type(name).Click("Confirm").Wait(0.5f);
}
