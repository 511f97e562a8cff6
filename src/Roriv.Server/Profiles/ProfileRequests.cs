/*
 * Handles the profile's visibility, control layout, avatar, banner and lobby theme. Each handler
 * changes the requesting player's profile directly, and the collections decide whether a cosmetic
 * may be chosen.
 */
using Roriv.Server.Requests;

namespace Roriv.Server.Profiles;

/// <summary>The profile's settings, and the choice among owned cosmetics. Every answer names what is now in force.</summary>
internal static class ProfileRequests
{
    public static void Register(Router router)
    {
        router.ForPlayer("SetProfileVisible", SetVisible);
        router.ForPlayer("SaveJoystickConfig", SaveControls);
        router.ForPlayer("GetPlayerAvatars", request => new { Avatars = request.Player.Profile.Avatars.Owned });
        router.ForPlayer("GetPlayerBanners", request => new { Banners = request.Player.Profile.Banners.Owned });
        router.ForPlayer("SetAvatar", request => Choose(request, request.Player.Profile.Avatars, "AvatarId"));
        router.ForPlayer("SetBanner", request => Choose(request, request.Player.Profile.Banners, "BannerId"));
        router.ForPlayer("SetLobbyTheme", SetLobbyTheme);
    }

    private static object SetVisible(Request request)
    {
        request.Player.Profile.IsVisible = request.Payload.Flag("Value");
        return new { Value = request.Player.Profile.IsVisible };
    }

    private static object SaveControls(Request request)
    {
        // The whole layout is read before it is assigned, so a malformed value throws and the
        // stored layout stays as it was.
        request.Player.Profile.Controls = ControlLayout.Read(request.Payload);
        return Answer.Empty;
    }

    private static object Choose(Request request, Collection collection, string key)
    {
        // Picture 0 is everyone's, and is never listed as owned.
        int id = request.Payload.Int(key);
        // Set directly, because the collection refuses an id that isn't owned. This needs slot 0
        // to exist already.
        if (id == 0)
            collection.Chosen[0] = 0;
        string status = StatusOf(id == 0 || collection.Choose(id));
        // Read back from the collection, not from the request: a player who wears 3 and asks for
        // an unowned 9 gets 3 with the refusal status.
        return new Dictionary<string, object> { [key] = collection.Chosen[0], ["Status"] = status };
    }

    private static object SetLobbyTheme(Request request)
    {
        // Theme 0 needs no exception here, since equipping a profile adds it to the owned themes.
        var themes = request.Player.Profile.LobbyThemes;

        // This one answer spells "status" in lower case.
        string status = StatusOf(themes.Choose(request.Payload.Int("LobbyThemeId")));
        return new { SelectedLobbyTheme = themes.Chosen[0], status };
    }

    private static string StatusOf(bool chosen) => chosen ? Answer.Ok : Refusal.Invalid.Status;
}
