using Roriv.Server.Catalogues;
using Roriv.Server.Community;
using Roriv.Server.Matches;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Tutorials;

namespace Roriv.Server.Accounts;

/// <summary>Sign-up, login and renaming.</summary>
internal sealed class SignIn(Content content, NewPlayers newPlayers, People people, MatchRequests matches)
{
    public void Register(Router router)
    {
        router.ForAnyone("Signup", SignUp);
        router.ForAnyone("Login", Login);
        router.ForPlayer("Rename", Rename);
    }

    private object? SignUp(Request request)
    {
        // "GMail" and "GId" are ignored: nothing here can check that they are the sender's.
        if (request.Connection.PlayerId != null || ValidName(request) is not { } name)
            return null;

        var made = request.Connection.SignedUp;
        if (made == null || request.Store.Find(made.PlayerId) == null)
            request.Connection.SignedUp = made = newPlayers.SignUp(request.Store, name, request.Now);

        return Describe(people.Get(request.Store, made.PlayerId), request.Now, made.Code, match: null);
    }

    private object? Login(Request request)
    {
        // The reset wipes the client's saved values, so it goes only to one that named a player and was wrong.
        if (request.Connection.PlayerId == null)
            return request.Connection.NamesPlayer ? new Push("ResetComplete", Answer.Empty) : null;

        matches.DropPracticeBattle(request.Player.Id);
        var person = people.Get(request.Store, request.Player.Id);
        if (request.Player.Block?.Notice(request.Now) is { } notice)
            return notice;

        DailyCredits.Grant(request.Player, content.Shop.DailyCredits, request.Now);
        return Describe(person, request.Now, authCode: null, matches.BattleToRejoin(request));
    }

    /// <summary>The client has no form for a refused name, so a refusal is silence.</summary>
    private object? Rename(Request request)
    {
        var player = request.Player;
        if (ValidName(request) is not { } name)
            return null;

        bool isRepeat = name == player.Name && player.Renames > 0;
        if (!isRepeat)
        {
            if (request.Now < player.NextRenameAt || !player.SpendGems(RenameCost(player)))
                return null;

            // The first name is chosen in a hurry, so it may be changed without a wait.
            if (player.Renames++ > 0)
                player.NextRenameAt = request.Now + content.Accounts.RenameWait;
            player.Name = name;
            player.Tutorials.Finish(TutorialTask.BattleOne);
        }

        return Answer.WithTotals(player, new
        {
            NewName = player.Name,
            RenameTimer = Answer.Seconds(player.NextRenameAt - request.Now),
            NextRenameCost = RenameCost(player),
        });
    }

    /// <summary>The request's "Name", trimmed, if a player or a clan may bear it, or already does.</summary>
    public static string? ValidName(Request request, string? oldName = null)
    {
        string name = request.Payload.Text("Name").Trim();
        return name == oldName || StringUtility.CheckLetters(name, out _) ? name : null;
    }

    private int RenameCost(Player player) =>
        content.Accounts.RenameCosts[Math.Min(player.Renames, content.Accounts.RenameCosts.Length - 1)];

    private object Describe(Person person, DateTimeOffset now, string? authCode, object? match)
    {
        var player = person.Account;
        var heroes = player.Heroes.ToDictionary(pair => pair.Key.ToString(), object (pair) => pair.Value);
        heroes["Selected"] = player.SelectedHero;

        return Answer.WithTotals(player, new
        {
            player.Id,
            AuthCode = authCode,
            player.Name,
            player.PublicId,
            person.Card.Tags,
            GMail = "",
            Tel = player.Phone,
            Resources = new { player.Cash },
            Profile = new
            {
                RenameCost = RenameCost(player),
                RenameTimer = Answer.Seconds(player.NextRenameAt - now),
                Visibility = player.Profile.IsVisible,
                Trophy = player.Trophies,
                MaxTrophy = player.Road.Highest,
                GemGrab_Victories = 0,
                Deathmatch_Victories = player.Record.Wins,
            },
            Heroes = heroes,
            player.Skins,
            Emojis = player.Profile.Emojis.Owned,
            Sprays = player.Profile.Sprays.Owned,
            EmojiDeck = player.Profile.Emojis.Chosen,
            SprayDeck = player.Profile.Sprays.Chosen,
            MatchData = match,
            TutorialTasks = player.Tutorials.ToWire(),
            JoystickConfig = player.Profile.Controls,
            SelectedLobbyThemeId = player.Profile.LobbyThemes.Chosen[0],
        });
    }
}
