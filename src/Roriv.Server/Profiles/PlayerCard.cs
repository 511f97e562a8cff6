using Roriv.Server.Accounts;
using Roriv.Server.Pass;

namespace Roriv.Server.Profiles;

/// <summary>The public face of a player or a bot, as every "MetaData" member carries it.</summary>
internal sealed record PlayerCard(string Name, string PublicId, Dictionary<string, string> Tags)
{
    public static PlayerCard Of(Player player)
    {
        var card = Of(player.Name, player.PublicId, player.Profile.Avatars.Chosen[0], player.Profile.Banners.Chosen[0]);
        if (player.Pass.Subscription != Subscription.Free)
            card.Tags["BattlePass"] = player.Pass.Subscription == Subscription.Premium ? "0" : "1";
        return card;
    }

    public static PlayerCard Of(string name, string publicId, int avatar, int banner) =>
        new(name, publicId, new() { ["Avatar"] = avatar.ToString(), ["Banner"] = banner.ToString() });
}
