using System.Security.Cryptography;
using System.Text;
using Roriv.Server.Storage;

namespace Roriv.Server.Accounts;

/// <summary>The secrets that prove a player: one for each device he has signed in on. Only their hashes are stored.</summary>
internal static class AuthCodes
{
    public static string Issue(Database database, string playerId)
    {
        string code = RandomNumberGenerator.GetHexString(64, lowercase: true);
        database.Execute("INSERT INTO codes VALUES ($1, $2)", playerId, Hash(code));
        return code;
    }

    public static bool Proves(Database database, string playerId, string code) =>
        database.Query<byte[]>("SELECT hash FROM codes WHERE player_id = $1", playerId).Exists(hash => Matches(hash, code));

    /// <summary>A plain hash is enough: a code has 256 random bits, so there is nothing to guess.</summary>
    public static byte[] Hash(string code) => SHA256.HashData(Encoding.UTF8.GetBytes(code));

    public static bool Matches(byte[] hash, string code) => CryptographicOperations.FixedTimeEquals(hash, Hash(code));
}
