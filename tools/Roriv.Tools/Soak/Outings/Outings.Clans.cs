using Roriv.Game.Clans;

namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private static bool CanFoundClan => Data.Instance.SPlayerProfile.player.gold >= 1000;

    /// <summary>One without a clan gets into one first, so that a single visit reaches what members do.</summary>
    private void VisitClan()
    {
        if (!Follow("ClanButton") || (game.Clan is null && !EnterClan()))
            return;
        random.Do(
            (3, ChatInClan),
            (1, () => Follow("Details", "Settings", "NextType", "PickIcon", "Emblem ", "Save")),
            (2, () => Follow("Details", "Member AI", "Promote|Demote|Kick|Report", "Confirm")),
            (1, () => Follow("Details", "Leave", "Confirm")));
    }

    /// <summary>A new member may do nothing to the others, so he founds a clan and lets in the residents who call.</summary>
    private void LeadClan(string action)
    {
        var isLeader = ClanManager.OwnRole is { Edit: true };
        if (!(isLeader || CanFoundClan) || !Follow("ClanButton"))
            return;
        if (!isLeader && !((game.Clan is null || Follow("Details", "Leave", "Confirm")) && FoundClan()))
            return;
        if (game.Wait(2).Clan is { Roles.Count: 1 })
        {
            game.Skip(TimeSpan.FromSeconds(20));
            Follow("Accept");
        }

        Follow("Details", "Member AI", action, "Confirm");
    }

    private bool EnterClan() => CanFoundClan && random.Chance(0.5) ? FoundClan() : JoinClan();

    private bool FoundClan()
    {
        if (!Follow("NameInput"))
            return false;
        player.Type(random.OneOf("Owls", "یاران"));
        return Follow("Location", "Option 1", "NextType|More", "Found", "Confirm");
    }

    private bool JoinClan()
    {
        if (random.Chance(0.7))
            return Follow("Search", "Clan SIMORGHS|Clan LALELERS", "Join");
        if (!Follow("Search", "Clan ANADOLUM", "Request"))
            return false;

        // The residents take five seconds to let him in.
        game.Wait(6);
        return Follow("Back");
    }

    private void ChatInClan()
    {
        if (!Follow("MessageInput"))
            return;
        player.Type(random.OneOf("Hello", "سلام"));
        Follow("Send", "Accept|Reject|Emojis");
    }
}
