using System.Text.Json;

namespace Roriv.Server.Battles.Designs;

/// <summary>The heroes, companions, bullets, level tables and maps of the content folder, as battles need them.</summary>
public sealed class BattleContent(string folder)
{
    private readonly Dictionary<int, LevelRow[]> levels = Read<Dictionary<int, LevelRow[]>>(folder, "levels.json");

    public IReadOnlyDictionary<int, BodyDesign> Heroes { get; } = ReadBodies(folder, "heroes.json");

    /// <summary>Pets and forms.</summary>
    public IReadOnlyDictionary<int, BodyDesign> Companions { get; } = ReadBodies(folder, "companions.json");

    public IReadOnlyDictionary<byte, BulletDesign> Bullets { get; } =
        Read<BulletDesign[]>(folder, "bullets.json").ToDictionary(bullet => bullet.Id);

    public IReadOnlyList<MapDesign> Maps { get; } =
    [
        .. Directory.GetFiles(Path.Combine(folder, "maps"), "*.txt").Order(StringComparer.Ordinal)
            .Select(file => new MapDesign(Path.GetFileNameWithoutExtension(file), File.ReadAllLines(file))),
    ];

    /// <summary>What a level multiplies by. Each row of a table has two such factors; source 1 picks the second.</summary>
    public float LevelFactor(int rarity, int level, int source = 0)
    {
        var row = levels[rarity][Math.Clamp(level, 1, levels[rarity].Length) - 1];
        return source == 1 ? row.LevelupAmount2 : row.LevelupAmount1;
    }

    /// <summary>The pets or forms that a hero can bring about with this kind of effect.</summary>
    public IEnumerable<BodyDesign> CompanionsOf(BodyDesign hero, EffectKind kind) =>
        hero.Effects.Where(effect => effect.Do == kind).Select(effect => Companions[effect.Body]).Distinct();

    private static Dictionary<int, BodyDesign> ReadBodies(string folder, string file) =>
        Read<Dictionary<int, BodyDesign>>(folder, file)
            .ToDictionary(entry => entry.Key, entry => entry.Value with { Id = entry.Key });

    private static T Read<T>(string folder, string file) =>
        JsonSerializer.Deserialize<T>(File.ReadAllBytes(Path.Combine(folder, file)), Json.Files)
        ?? throw new InvalidDataException($"{file} is empty.");

    private sealed record LevelRow(float LevelupAmount1, float LevelupAmount2);
}
