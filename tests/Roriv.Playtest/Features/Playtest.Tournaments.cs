using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Framework.Saving;
using Roriv.Server;
using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

// Tournaments. A series goes by its id: "quick", "prize", "gold" or "guest".
public sealed partial class Playtest
{
    private static readonly string[] Series = ["quick", "prize", "gold", "guest"];

    /// <summary>A veteran's lobby in which tournaments are held, and none of the running ones is still to be offered.</summary>
    /// <param name="minute">Of the setup's hour. The last hour's rounds are published at minute 7.</param>
    public static Playtest AmongCups(Action<Player>? arrange = null, Setup? setup = null, double minute = 8)
    {
        setup ??= new();
        var game = LoggingIn(arrange,
            setup with { StartAs = StartAs.Veteran, Happenings = Happenings.Tournaments, Now = setup.Now.AddMinutes(minute) });
        SaveManager.Save(TournamentSlotController.SeenStarted, Series.Select(game.Server.RoundOf).ToList());
        return game.WaitForLobby();
    }

    public Playtest OpenCups() => Click("TournamentButton").WaitForPage("Tournaments").WaitForCups();

    public Playtest WaitForCups() => WaitUntil(() =>
        Find("Tournaments").GetAllInChildren<TournamentBaseSlot>().ToList() is [_, ..] slots
        && slots.TrueForAll(slot => slot.IsRevealed)).Wait(0.4f);

    public Playtest ScrollToRound(string roundId)
    {
        var slot = Find($"Slot {roundId}");
        slot.GetInParent<ScrollView>()!.Set(list => list.Offset = list.OffsetOf(slot));
        return Frames(2);
    }

    /// <summary>Clicks a control on the card of a series' running round.</summary>
    public Playtest ClickInCup(string series, string control) => ClickInRound(Server.RoundOf(series), control);

    public Playtest ClickInRound(string roundId, string control) => ScrollToRound(roundId).Click($"Slot {roundId}/{control}");

    /// <summary>Has the server enter the player and settle a battle for each place. The client hears nothing of it.</summary>
    public Playtest PlayCup(string series, params int[] places)
    {
        Server.PlayRound(Server.RoundOf(series), PlayerId, places);
        return this;
    }

    /// <summary>From the lobby to the page of a cup that he has joined.</summary>
    public Playtest EnterCup(string series) => OpenCups().ClickInCup(series, "Enter").WaitForRanking();

    public Playtest WaitForRanking() =>
        WaitForPage("TournamentDetail").WaitUntil(() => CanClick("TournamentDetail/BattleButton"));
}
