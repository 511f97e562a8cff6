using Roriv.Game.Clans;

namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    private static string ClanOnClient()
    {
        var tag = Data.Instance.SPlayerProfile.player.profile.profileData.PlayerMetaData.Clan;
        return Membership(ClanManager.Clan?.ID, tag?.Name, ClanManager.OwnRole?.RoleId);
    }

    private static string ClanOnServer(Playtest game) =>
        game.Clan is { } clan ? Membership(clan.Id, clan.Name, clan.Roles[game.PlayerId]) : Membership(null, null, null);

    private static string Membership(string? id, string? tag, int? role) => $"clan \"{id}\" named \"{tag}\" in role {role ?? 0}";
}
