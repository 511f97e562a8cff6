using Roriv.Server.Catalogues;

namespace Roriv.Server.Heroes;

/// <summary>What the lobby's rules need of a hero in the catalogue. The battle server reads the rest.</summary>
internal sealed record HeroEntry(
    Localized Name,
    int Rarity,
    Price Price,
    HeroEntry.Drop ChestConfig,
    Dictionary<string, HeroEntry.Item> Items,
    Dictionary<int, HeroEntry.Skin> Skins)
{
    public sealed record Drop(bool IsAvailable, int MinimumRequiredArena);

    public sealed record Item(int Rarity);

    public sealed record Skin(int Rarity);
}

/// <summary>What it costs to reach a level. The first row of a table is level 1.</summary>
internal sealed record LevelRow(int CardRequired, int GoldRequired);
