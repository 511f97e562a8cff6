namespace Roriv.Server.Profiles;

/// <summary>How a player shows himself, and his settings.</summary>
public sealed partial class Profile
{
    public bool IsVisible { get; set; } = true;
    public ControlLayout? Controls { get; set; }

    public Collection Emojis { get; init; } = new();
    public Collection Sprays { get; init; } = new();
    public Collection Avatars { get; init; } = new();
    public Collection Banners { get; init; } = new();
    public Collection LobbyThemes { get; init; } = new();

    internal void Equip(int[] cosmetics)
    {
        Emojis.Fill(cosmetics, slots: cosmetics.Length);
        Sprays.Fill(cosmetics, slots: cosmetics.Length);
        Avatars.Fill(cosmetics, slots: 1);
        Banners.Fill(cosmetics, slots: 1);
        LobbyThemes.Fill([0], slots: 1);
    }
}

/// <summary>The cosmetics of one kind that a player owns, and those of them that are in use: one, or a deck.</summary>
public sealed class Collection
{
    public HashSet<int> Owned { get; init; } = [];
    public List<int> Chosen { get; init; } = [];

    /// <summary>Adds these to the owned ones, and puts them into the slots that are still empty.</summary>
    internal void Fill(int[] ids, int slots)
    {
        Owned.UnionWith(ids);
        Chosen.AddRange([.. ids.Except(Chosen).Take(slots - Chosen.Count)]);
    }

    /// <summary>Puts an owned one in a slot. If it was in another slot, the two change places.</summary>
    internal bool Choose(int id, int slot = 0)
    {
        if (!Owned.Contains(id) || slot < 0 || slot >= Chosen.Count)
            return false;

        if (Chosen.IndexOf(id) is >= 0 and var earlier)
            Chosen[earlier] = Chosen[slot];
        Chosen[slot] = id;
        return true;
    }
}

/// <summary>A player's battles, counted.</summary>
public sealed partial class BattleRecord
{
    public int Wins { get; set; }
    public int Draws { get; set; }
    public int Losses { get; set; }
    public int Mvps { get; set; }
    public int Kills { get; set; }

    /// <summary>Those of the losses in which he wasn't there to the end, or at all.</summary>
    public int Desertions { get; set; }

    internal int Battles => Wins + Draws + Losses;
}
