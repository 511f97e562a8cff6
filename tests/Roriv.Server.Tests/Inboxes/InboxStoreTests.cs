/*
 * Checks the inbox store itself: what it keeps, what it drops and what it refuses to take in. The
 * first test posts through a stored player and then follows one bundle until it is empty, and the
 * second calls a bare Inbox with faulty arguments.
 */
using Roriv.Server.Catalogues;
using Roriv.Server.Inboxes;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Inboxes;

public sealed class InboxStoreTests
{
    private static readonly Localized Text = new("Hello", "سلام", "Selam");
    private static readonly DateTimeOffset Now = DateTimeOffset.UnixEpoch;

    [Fact]
    public void It_keeps_fifty_messages_and_a_bundle_until_its_last_reward_is_taken()
    {
        using var server = new TestServer();
        var client = server.NewPlayer();
        string id = "";
        client.Edit(player =>
        {
            // The id is carried out of the callback, as the bundle is looked up again in the
            // stored player below.
            id = player.Inbox.PostBundle(Place.GiftCode, Text, Now, Reward.Gold(5), Reward.Gems(2)).Id;
            for (int i = 0; i < 60; i++)
                player.Inbox.PostMessage(Place.SystemMessage, Text, Text with { EN = $"{i}" }, Now);
            Assert.Equal(Reward.Gems(2), player.Inbox.Take(id, 1));
        });

        var inbox = client.Stored.Inbox;
        var wire = Answer.Keys(inbox.Find(id)!.ToWire(Now.AddHours(25)));
        // Of the messages 0 to 59 the ten oldest are dropped, so the first one left is 10.
        Assert.Equal((50, "10"), (inbox.Messages.Count, inbox.Messages[0].Description.EN));
        // 25 hours are written as days, a dash and the time: one day and one hour.
        Assert.Equal((10, "1-01:00:00"), ((int)wire["Type"]!, (string?)wire["Time"]));
        Assert.Equal([false, true], wire["Items"]!.AsArray().Select(item => (bool)item!["Claimed"]!));
        // Item 1 is taken already, and 2 and -1 lie outside the two items. Each gives null and
        // leaves the bundle as it is.
        Assert.All([1, 2, -1], index => Assert.Null(inbox.Take(id, index)));
        Assert.Equal(Reward.Gold(5), inbox.Take(id, 0));
        Assert.Null(inbox.Find(id));
        // The emptied bundle is gone, but its id must not be given to a new one.
        Assert.NotEqual(id, inbox.PostGift(Text, Text, Now, Reward.Gold(1)).Id);
    }

    [Fact]
    public void What_the_client_could_not_show_cannot_be_posted()
    {
        var inbox = new Inbox();
        Action[] faults =
        [
            () => inbox.PostGift(Text, Text, Now),
            () => inbox.PostGift(Text, Text, Now, Reward.Gold(1), new Reward(RewardType.Emoji) { Id = 9 }),
            () => inbox.PostBundle(Place.ShopBundle, Text, Now, new Reward(RewardType.Event)),
            () => inbox.PostBundle(Place.Clan, Text, Now, Reward.Gold(1)),
            () => inbox.PostMessage(Place.Gift, Text, Text, Now),
        ];

        Assert.All(faults, fault => Assert.Throws<ArgumentException>(fault));
        // The second gift starts with a valid reward, so this also shows that a refused post
        // leaves nothing half done.
        Assert.Equal((0, 0), (inbox.Bundles.Count, inbox.Messages.Count));
    }
}
