using System.Text.Json;

namespace Roriv.Server.Pass;

/// <summary>What a season's pass is called, tells and shows. The stories take turns by the pass's id.</summary>
/// <param name="Texts">The name, the three parts and the two pop-ups, as they are sent.</param>
/// <param name="Images">Files in the "pictures" folder, under the keys that the client reads.</param>
internal sealed record Story(JsonElement Texts, Dictionary<string, string> Images)
{
    /// <summary>The client's book begins with this pass.</summary>
    public const int FirstPassId = 27;

    /// <summary>Seasons count from the year 2000, which would give the book hundreds of papers.</summary>
    private const int SeasonsBeforeThePass = 311;

    public static int PassIdOf(int season) => season - SeasonsBeforeThePass;
}
