namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    private static string LookOnClient()
    {
        var player = Data.Instance.SPlayerProfile.player;
        var deck = player.medalDeck.Select(medal => (medal.id, medal.level));
        return Look(player.name, player.Card.GetAvatarId(), player.Card.GetBannerId(), deck);
    }

    private static string LookOnServer(Server.Accounts.Player player)
    {
        var profile = player.Profile;
        var deck = profile.MedalDeck.Select(id => (id, profile.LevelOf(id)));
        return Look(player.Name, profile.Avatars.Chosen[0], profile.Banners.Chosen[0], deck);
    }

    private static string Look(string name, int avatar, int banner, IEnumerable<(string Id, int Level)> deck) =>
        $"{name} with avatar {avatar}, banner {banner} and the medals {string.Join(' ', deck)}";
}
