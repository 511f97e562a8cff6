namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    private static IEnumerable<string> SkinsOnClient() =>
        Data.Instance.SPlayerProfile.player.skins.SelectMany(owned => owned.skins, (owned, skin) => Skin(owned.heroId, skin));

    private static IEnumerable<string> SkinsOnServer(Server.Accounts.Player player) =>
        player.Skins.SelectMany(owned => owned.Value, (owned, skin) => Skin(owned.Key, skin));

    private static string Skin(int heroId, int skinId) => $"skin {skinId} of hero {heroId}";
}
