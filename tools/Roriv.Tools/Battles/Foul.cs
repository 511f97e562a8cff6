namespace Roriv.Tools.Battles;

/// <summary>Something happened in a battle that never may.</summary>
/// <param name="rule">The same for all fouls of one kind.</param>
internal sealed class Foul(string rule, string details = "") : Exception($"{rule}: {details}")
{
    public string Rule => rule;
}
