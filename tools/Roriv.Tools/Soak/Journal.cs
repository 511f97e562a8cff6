using System.Security.Cryptography;
using System.Text;

namespace Roriv.Tools.Soak;

/// <summary>The steps of a soak, of which it keeps the last.</summary>
/// <param name="player">Gives whoever takes the next step.</param>
internal sealed class Journal(Func<Playtest> player, bool isVerbose)
{
    private const int Kept = 25;

    private readonly Queue<string> steps = new();
    private byte[] hash = new byte[4];

    public string LastSteps => string.Join('\n', steps);

    /// <summary>Equal for two runs that took the same steps at the same times.</summary>
    public string Fingerprint => Convert.ToHexStringLower(hash, 0, 4);

    public void Note(string step)
    {
        var game = player();
        var line = $"{game.Played:hh\\:mm\\:ss\\.ff} {game.Name}[{game.Scene} {game.TopPage}] {step}";
        hash = SHA256.HashData([.. hash, .. Encoding.UTF8.GetBytes(line)]);
        steps.Enqueue(line);
        if (steps.Count > Kept)
            steps.Dequeue();

        if (isVerbose)
        {
            Console.WriteLine(string.Join('\n', [.. game.LogLines.Select(logged => $"    {logged}"), line]));
            game.LogLines.Clear();
        }
    }
}
