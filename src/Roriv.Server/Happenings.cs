namespace Roriv.Server;

/// <summary>
/// What the game brings up by itself. A test leaves out what it doesn't look at, so that no pop-up covers its subject.
/// </summary>
[Flags]
public enum Happenings
{
    None = 0,
    Offers = 1,
    Tournaments = 2,
    CalendarEvent = 4,
    Holiday = 8,
    Tutorials = 16,

    /// <summary>Bots invite the player to their parties, and ask to join his.</summary>
    PartyInvitations = 32,

    /// <summary>A hero and a skin are announced, and can't be had for a while.</summary>
    Releases = 64,

    All = Offers | Tournaments | CalendarEvent | Holiday | Tutorials | PartyInvitations | Releases,
}
