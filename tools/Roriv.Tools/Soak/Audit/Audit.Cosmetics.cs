namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    private static IEnumerable<string> CosmeticsOnClient()
    {
        var (player, themes) = (Data.Instance.SPlayerProfile.player, Data.Instance.SPlayerProfile.themes);
        yield return Collection("emojis", player.emojis, player.emojiDeck);
        yield return Collection("sprays", player.sprays, player.sprayDeck);
        yield return Collection("themes", themes.Select(theme => theme.Id),
            [player.SelectedLobbyThemeId, player.SelectedProfileThemeId]);
        foreach (var theme in themes.Where(theme => theme.claimTime > Clock.Now + ClaimSlack))
            yield return Claimed(theme.Id);
    }

    private static IEnumerable<string> CosmeticsOnServer(Server.Accounts.Player player)
    {
        var profile = player.Profile;
        yield return Collection("emojis", profile.Emojis.Owned, profile.Emojis.Chosen);
        yield return Collection("sprays", profile.Sprays.Owned, profile.Sprays.Chosen);
        yield return Collection("themes", profile.LobbyThemes.Owned, [profile.LobbyThemes.Chosen[0], profile.Background]);
        foreach (var (id, _) in profile.NextThemeClaims.Where(claim => claim.Value > Clock.UtcNow + ClaimSlack))
            yield return Claimed(id);
    }

    /// <summary>The client hears of a claim time a little late, and rounds it up.</summary>
    private static TimeSpan ClaimSlack => TimeSpan.FromMinutes(7);

    private static string Collection(string kind, IEnumerable<int> owned, IEnumerable<int> chosen) =>
        $"{kind} {string.Join(' ', owned.Order())} with {string.Join(' ', chosen)} in use";

    private static string Claimed(int theme) => $"the reward of theme {theme} claimed";
}
