namespace Roriv.Server.Profiles;

/// <summary>The public face of a player or a resident, as every "MetaData" member carries it. <c>People</c> makes it.</summary>
internal sealed record PlayerCard(string Name, string PublicId, Dictionary<string, string> Tags, ClanTag? Clan = null);

/// <summary>The clan on a card.</summary>
internal sealed record ClanTag(string Id, string Name, int IconId);
