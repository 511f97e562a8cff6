/*
 * Offers the stops for the inbox and for unpacking its bundles. Some use the inbox that a newcomer
 * or veteran starts with, while Holding empties it on the server and lets a callback such as Post
 * fill it again. Bundle opens a bundle's page, from which Take unpacks one card at a time, and
 * Waiting and Refused tamper with the wires to show a claim that hangs or fails. The server's
 * inbox has to be ready before OpenInbox is called.
 */
using Roriv.Game.Rewards;
using Roriv.Server;
using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The inbox with every kind of entry, and bundles being unpacked.</summary>
internal sealed class InboxStops : IStops
{
    private static readonly Localized Title = new("Spring festival", "جشن بهار", "Bahar şenliği");
    private static readonly Localized Thanks =
        new("Thank you for playing with us!", "ممنون که با ما بازی می‌کنی!", "İyi ki varsın!");

    public IEnumerable<Stop> Stops =>
    [
        new("inbox", setup => Playtest.InLobby(setup).OpenInbox()),
        new("inbox-veteran", setup => Veteran(setup).Wheel("GiftItem", -2)),
        new("inbox-kinds", setup => Holding(setup, Post).OpenInbox()),
        new("inbox-empty", setup => Holding(setup, (_, _) => { }).OpenInbox()),
        new("inbox-clan", setup => Playtest.InLobby(setup).OpenInbox().Click("InboxClan")),
        new("inbox-bundle", Bundle) { SettleSeconds = 2 },
        new("inbox-bundle-waiting", Waiting),
        new("inbox-bundle-begun", setup => Take(Take(Bundle(setup), "GoldCard"), "ChestCard")),
        new("inbox-bundle-refused", Refused) { SettleSeconds = 4 },
        new("inbox-bundle-done", setup => Take(Holding(setup, Post).OpenInbox().Click("GiftCodeItem/Select"), "GemCard"))
        {
            SettleSeconds = 2,
        },
        .. Enumerable.Range(0, 3).Select(part => new Stop($"inbox-bundle-veteran-{part + 1}", setup => Hoard(setup, part))),
    ];

    private static Playtest Veteran(Setup setup) => Playtest.InLobby(setup with { StartAs = StartAs.Veteran }).OpenInbox();

    private static Playtest Bundle(Setup setup) =>
        Playtest.InLobby(setup).OpenInbox().Click("GiftBundleItem/Select").WaitForPage("BundleReward");

    /// <summary>
    /// The claim's answer is set to be lost before the card is clicked, so the page stays as it is
    /// between asking and receiving.
    /// </summary>
    private static Playtest Waiting(Setup setup)
    {
        var game = Bundle(setup).Wait(1);
        game.Wires.Lose("ClaimInboxRewardComplete");
        return game.Click("ChestCard/Select");
    }

    /// <summary>
    /// The made-up answer replaces the server's own, and must be in place before the click that
    /// asks for it. The long settle time of this stop leaves room for the client's response.
    /// </summary>
    private static Playtest Refused(Setup setup)
    {
        var game = Bundle(setup).Wait(1);
        game.Wires.Answer("ClaimInboxReward", """{"Status":"invalid"}""");
        return game.Click("GoldCard/Select");
    }

    /// <summary>
    /// Shows the veteran's last bundle, scrolled to the top, middle or end for parts 0, 1 and 2.
    /// Dividing by 2f gives 0, 0.5 and 1; whole-number division would turn the middle into 0.
    /// </summary>
    private static Playtest Hoard(Setup setup, int part)
    {
        var game = Veteran(setup);
        game.Click(game.FindAll("GiftBundleItem/Select")[^1]).WaitForPage("BundleReward").Wait(2);
        game.Find<ScrollView>("BundleReward").NormalizedPosition = part / 2f;
        return game;
    }

    /// <summary>
    /// Starts and ends on the bundle's page, so calls can be nested to unpack several cards in
    /// turn. The reward page is left through its manager, without tapping through what it shows.
    /// </summary>
    private static Playtest Take(Playtest game, string card)
    {
        game.Click($"{card}/Select").WaitForPage("Reward").Wait(0.5f);
        RewardManager.Instance.Back();
        return game.WaitForPage("BundleReward");
    }

    /// <summary>A lobby whose inbox holds only what is posted.</summary>
    private static Playtest Holding(Setup setup, Action<Server.Inboxes.Inbox, DateTimeOffset> post)
    {
        var game = Playtest.InLobby(setup);
        game.Server.Edit(game.PlayerId, player =>
        {
            // Both lists are cleared before post runs, inside one edit, so only what the callback
            // adds is left. An empty callback gives the empty inbox.
            player.Inbox.Messages.Clear();
            player.Inbox.Bundles.Clear();
            post(player.Inbox, setup.Now);
        });
        return game;
    }

    /// <summary>
    /// Posts one entry of each kind, with ages from nothing to forty days, so that the list shows
    /// different dates. The gift-code bundle holds a single reward, and the stop for a finished
    /// bundle relies on that: taking its gems leaves nothing to unpack.
    /// </summary>
    private static void Post(Server.Inboxes.Inbox inbox, DateTimeOffset now)
    {
        var chest = Reward.Chest(ChestType.MegaBox);
        inbox.PostBundle(Place.GiftCode, Title, now, Reward.Gems(250));
        // Posting returns the bundle, whose Id is used to take from it at once, so this entry is
        // already begun when the inbox opens.
        inbox.Take(inbox.PostBundle(Place.ShopBundle, Title, now.AddHours(-3), Reward.Gold(2000), chest, chest).Id, 0);
        inbox.PostBundle(Place.Tournament, Title, now.AddDays(-1), chest);
        inbox.PostMessage(Place.PersonalMessage, Title, Thanks, now.AddDays(-2));
        inbox.PostGift(Title, Thanks, now.AddDays(-40), chest, chest);
    }
}
