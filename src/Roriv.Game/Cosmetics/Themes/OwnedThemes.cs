namespace Roriv.Game.Cosmetics.Themes;

/// <summary>The player's themes.</summary>
public static class OwnedThemes
{
    public static PlayerThemeModel? Find(int id) => Data.Instance.SPlayerProfile.themes.Find(theme => theme.Id == id);

    /// <summary>Everyone has the garden.</summary>
    public static bool Has(int id) => id == 0 || Find(id) is not null;

    /// <summary>The reward of a theme that was just bought or won can be claimed at once.</summary>
    public static void Add(int id)
    {
        if (Find(id) is null)
            Data.Instance.SPlayerProfile.themes.Add(new() { Id = id, claimTime = Clock.Now });
    }
}
