using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Inboxes;

/// <summary>A title, with the text or the rewards that go under it.</summary>
internal sealed record Letter(Localized Title, Localized? Text = null, Reward[]? Rewards = null);

/// <summary>What the game itself posts: a welcome with presents, and the news of each season.</summary>
/// <param name="VeteranBundle">Holds every kind that the other presents lack, so that all can be tried.</param>
internal sealed record Greetings(Letter Welcome, Letter Gift, Letter Bundle, Letter VeteranBundle, Letter Season)
{
    public void Greet(Player player, DateTimeOffset now)
    {
        player.Inbox.PostMessage(Place.SystemMessage, Welcome.Title, Welcome.Text!, now);
        player.Inbox.PostGift(Gift.Title, Gift.Text!, now, Gift.Rewards!);
        player.Inbox.PostBundle(Place.GiftBundle, Bundle.Title, now, Bundle.Rewards!);
        if (player.StartedAs == StartAs.Veteran)
            player.Inbox.PostBundle(Place.GiftBundle, VeteranBundle.Title, now, VeteranBundle.Rewards!);
    }

    /// <summary>Of the seasons that began while a player was away, he hears only of the current one.</summary>
    public void CatchUp(Player player, DateTimeOffset now)
    {
        int season = Cycle.Season(now).Number;
        if (player.Inbox.SeasonAnnounced >= season)
            return;

        player.Inbox.SeasonAnnounced = season;
        player.Inbox.PostMessage(Place.BroadcastMessage, Season.Title, Season.Text!, now);
    }
}
