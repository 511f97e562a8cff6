using Roriv.Server.Accounts;
using Roriv.Server.Logs;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Matches;

/// <summary>
/// What a battle is fought for when it is no ordinary one, such as a tournament's round. Only those whose occasions are equal
/// meet, and it comes back with the outcome as <see cref="Battles.BattleSetup.Context"/>.
/// </summary>
/// <param name="Mode">It goes before whatever the client asked for.</param>
internal abstract record Occasion(GameMode Mode)
{
    /// <summary>For the battle log.</summary>
    public virtual string? TournamentId => null;

    /// <summary>Without them, pass tokens and quests still count.</summary>
    public virtual bool GivesTrophiesAndChest => true;

    /// <summary>True when <see cref="Award"/> is about to give this person something in place of the chest.</summary>
    public virtual bool ReplacesChest(Player player, SettledSeat seat, DateTimeOffset now) => false;

    /// <summary>Adds its own to what a person has earned. A deserter comes here too.</summary>
    public abstract PlayerRewards Award(Store store, Player player, SettledSeat seat, PlayerRewards earned, DateTimeOffset now);
}

/// <summary>
/// Finds the occasion that a search names. It is asked at every repeat, and null ends the search with an error.
/// </summary>
internal delegate Occasion? Admission(Request request);
