/*
 * Lists the lobby themes, tells a player which ones he owns, sets an owned one as his profile
 * background and pays out the reward that an owned theme brings once in 24 hours. The wait lives
 * in the profile's NextThemeClaims, which Claim writes and ClaimAge turns into the seconds that
 * are sent. Ownership is checked before a background or a reward is granted.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Cosmetics;

/// <summary>The lobby's themes: their catalogue, the profile's background, and their daily rewards.</summary>
internal sealed class ThemeRequests(Content content, Claims claims)
{
    private static readonly TimeSpan RewardPeriod = TimeSpan.FromHours(24);

    /// <summary>The pop-up knows no "already", so a repeat is told "ok" once more.</summary>
    private static readonly TimeSpan RepeatWindow = TimeSpan.FromSeconds(30);

    public void Register(Router router)
    {
        router.ForAnyone("GetLobbyThemesList", _ => content.Themes.ToDictionary(each => each.Key, each => each.Value.ToWire()));
        router.ForPlayer("GetPlayerLobbyThemes", Owned);
        router.ForPlayer("ClaimLobbyThemeReward", Claim);
        router.ForPlayer("SetProfileBackground", SetBackground);
    }

    private static object Owned(Request request) => new
    {
        LobbyThemes = request.Player.Profile.LobbyThemes.Owned
            .ToDictionary(id => id, id => new { ClaimTime = ClaimAge(request, id) }),
    };

    private static object SetBackground(Request request)
    {
        var (profile, id) = (request.Player.Profile, request.Payload.Int("BackgroundId"));
        // The refusal carries the background still in force, so the client can go back to it.
        if (!profile.LobbyThemes.Owned.Contains(id))
            return Refusal.Invalid.With(new { BackgroundId = profile.Background });

        profile.Background = id;
        return new { BackgroundId = id, Status = Answer.Ok };
    }

    /// <summary>How long ago the reward became claimable: below 0 while the wait lasts.</summary>
    private static int ClaimAge(Request request, int id) => -Answer.Seconds(NextClaim(request.Player, id) - request.Now);

    /// <summary>
    /// A theme not yet claimed has no entry and yields the default date in year 1, so its reward is
    /// due at once.
    /// </summary>
    private static DateTimeOffset NextClaim(Player player, int id) => player.Profile.NextThemeClaims.GetValueOrDefault(id);

    private object Claim(Request request)
    {
        var (player, id) = (request.Player, request.Payload.Int("LobbyThemeId"));
        var wait = NextClaim(player, id) - request.Now;
        // After a claim at 12:00:00, a request at 12:00:20 has 23:59:40 left, at least 23:59:30,
        // and counts as a repeat. One at 12:01:00 has 23:59:00 left and is refused.
        bool isDue = wait <= TimeSpan.Zero, isRepeat = wait >= RewardPeriod - RepeatWindow;
        if (!player.Profile.LobbyThemes.Owned.Contains(id) || !(isDue || isRepeat)
            || content.Themes.GetValueOrDefault(id)?.Reward is not { } reward)
            return Refusal.Invalid.WithTotals(new { LobbyThemeId = id });

        // A repeat must not move the date, or repeating would prolong the wait. The new date is
        // set before the answer is built, as ClaimAge reads it there: -86400 just after a claim.
        if (isDue)
            player.Profile.NextThemeClaims[id] = request.Now + RewardPeriod;
        return claims.Settle(request, $"theme {id}", Place.Gift, isDue ? reward : null, default,
            (_, _) => new { Status = Answer.Ok, LobbyThemeId = id, ClaimTime = ClaimAge(request, id) });
    }
}
