/*
 * Builds the stops for cups: the list in its various states, the questions before joining, a cup's
 * page with its tabs, and the claiming of prizes. Lobby starts a game among cups at a chosen
 * minute, PlayCup then adds results to a series, and OpenCups or EnterCup leads to the list or to
 * one cup. The minute and the results decide what the screens show, so changing either can turn a
 * stop into a different scene.
 */
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The list with every kind of card, a cup's page with all its tabs, and the way to a prize.</summary>
internal sealed class TournamentStops : IStops
{
    /// <summary>
    /// Two stops do not go through Lobby: cups-offer asks for the tournament happening, so that the
    /// offer comes up by itself, and cups-list-empty starts a plain veteran's lobby with no cups
    /// arranged.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        new("cups-offer", setup => Playtest.InLobby(setup with { StartAs = StartAs.Veteran, Happenings = Happenings.Tournaments })
            .WaitForPage("TournamentOfferPopUp").Wait(1)),
        new("cups-list", setup => Lobby(setup).OpenCups()),
        new("cups-list-paid", setup => Scrolled(setup, 0.38f)),
        new("cups-list-coming", setup => Scrolled(setup, 0)),
        new("cups-list-joined", setup => Lobby(setup).PlayCup("quick", 1, 3).PlayCup("prize", 1, 2, 2, 2).OpenCups()),
        new("cups-list-ended", setup => Lobby(setup, minute: 1).OpenCups()),
        new("cups-list-lottery", setup => Lobby(setup, minute: 5).OpenCups()),
        new("cups-list-draw", setup => Lobby(setup, minute: 5).OpenCups().Wheel("TournamentPanelController", -3).Wait(1)),
        new("cups-list-recharge", setup => Lobby(setup).PlayCup("gold", 2, 2, 2).OpenCups()),
        new("cups-list-empty", setup => Playtest.InLobby(setup with { StartAs = StartAs.Veteran })
            .Click("TournamentButton").Wait(1)),
        new("cups-join-free", setup => Lobby(setup).OpenCups().ClickInCup("quick", "Price")),
        new("cups-join-paid", setup => Lobby(setup).OpenCups().ClickInCup("gold", "Price")),
        new("cups-info", setup => Lobby(setup).OpenCups().ClickInCup("quick", "Info").ClickInCup("prize", "Info").Wait(1)),
        new("cups-rules", setup => Lobby(setup).OpenCups().Click("Tournaments/Role")),
        new("cups-history", setup => Lobby(setup).OpenCups().Click("History")),
        new("cups-history-own", setup => Claimed(setup).Wait(1).Click("History")),
        new("cups-prizes", setup => Won(setup)),
        new("cups-phone", setup => Won(setup, "prize").Type("0912")),
        new("cups-phone-confirm", setup => Won(setup, "prize").Type("09120000000").Click("TakePhoneNumber/Confirm")),
        new("cups-detail", Gold),
        new("cups-detail-leading", setup => Lobby(setup).PlayCup("quick", 1, 1, 1).EnterCup("quick")),
        new("cups-detail-recharge", setup => Lobby(setup).PlayCup("prize", 2, 2, 2).EnterCup("prize")),
        new("cups-detail-guest", setup => Lobby(setup).PlayCup("guest").EnterCup("guest")),
        new("cups-detail-story", setup => Gold(setup).Click("TournamentDetail/Story")),
        new("cups-detail-rules", setup => Gold(setup).Click("TournamentDetail/Role")),
        new("cups-detail-rewards", setup => Gold(setup).Click("TournamentDetail/Reward")),
        new("cups-detail-lottery", setup => Lobby(setup).PlayCup("prize").EnterCup("prize").Click("TournamentDetail/Reward")),
        new("cups-detail-shop", setup => Gold(setup).Click("TournamentDetail/Shop").Wait(1)),
        new("cups-hearts", setup => OutOfHearts(setup, "gold")),
        new("cups-hearts-free", setup => OutOfHearts(setup, "quick")),
    ];

    private static Playtest Lobby(Setup setup, double minute = 8) => Playtest.AmongCups(setup: setup, minute: minute);

    /// <summary>
    /// Six results of 1 and a single 2 give the cup some history. The recharge and hearts stops use
    /// three results of 2, so this series stays short of theirs.
    /// </summary>
    private static Playtest Gold(Setup setup) => Lobby(setup).PlayCup("gold", 1, 1, 1, 1, 1, 1, 2).EnterCup("gold");

    /// <summary>
    /// Three results of 2 use up the hearts, so the battle button leads to the question about
    /// hearts instead of a battle.
    /// </summary>
    private static Playtest OutOfHearts(Setup setup, string series) =>
        Lobby(setup).PlayCup(series, 2, 2, 2).EnterCup(series).Click("TournamentDetail/BattleButton");

    private static Playtest Scrolled(Setup setup, float position)
    {
        var game = Lobby(setup).OpenCups();
        // Position 0 is the end of the list, where the coming cups are, and 0.38 stops a little
        // before it, at the paid ones.
        game.Find<ScrollView>("TournamentPanelController").NormalizedPosition = position;
        return game;
    }

    /// <summary>First in the Quick cup, and lucky in the Prize cup's draw.</summary>
    private static Playtest Won(Setup setup, string? claiming = null)
    {
        var game = Lobby(setup, minute: 55).PlayCup("quick", 1, 1, 1, 1).PlayCup("prize", 1);
        // The round must be looked up before time is skipped, while it is still the current one;
        // afterwards the same series name would lead to a later round.
        var round = claiming is null ? null : game.Server.RoundOf(claiming);
        // The play starts at minute 55, and 13 minutes more make 68, which is past the full hour
        // and so past the end of the rounds just played.
        game.Skip(TimeSpan.FromMinutes(13)).OpenCups();
        // With nothing to claim, the list is left with its prizes waiting. Otherwise only the
        // named round is claimed: "prize" leads on to the phone number that the cups-phone stops
        // type, and "quick" serves Claimed.
        return round is null ? game : game.ClickInRound(round, "Claim").Wait(1);
    }

    /// <summary>
    /// Opens the list anew after the claim, so that the caller can go from there to the player's
    /// own history.
    /// </summary>
    private static Playtest Claimed(Setup setup) => Won(setup, "quick").Open("Tournaments", "Tournament");
}
