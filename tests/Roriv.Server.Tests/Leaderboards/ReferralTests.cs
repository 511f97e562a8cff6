/*
 * Checks the naming of an inviter and what both sides earn by it. Name sends a code and returns
 * the status, and Earned signs the inviter in and returns the credits gained since the start of
 * the test.
 */
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Leaderboards;

public sealed class ReferralTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void An_inviter_is_named_once_and_in_time_and_every_answer_has_the_totals()
    {
        var (inviter, guest, late) = (server.NewPlayer(), server.NewPlayer(), server.NewPlayer());
        int gems = guest.Stored.Gems;

        Assert.Equal("InvalidPlayerPublicId", Name(guest, guest.PublicId));
        Assert.Equal("InvalidPlayerPublicId", Name(guest, "nobody00"));
        Assert.Equal("Ok", Name(guest, inviter.PublicId));
        Assert.Equal("AnotherPlayerInvited", Name(guest, late.PublicId));
        Assert.Equal("CannotSetFriendAsInvter", Name(inviter, guest.PublicId));
        server.Pass(TimeSpan.FromDays(7));
        // The deadline has passed for both players, but the one who has an inviter is told Already
        // and not Timesup.
        Assert.Equal("Already", Name(guest, inviter.PublicId));
        Assert.Equal("Timesup", Name(late, inviter.PublicId));
        // The guest was paid once, for the one code that was accepted, and not for the repeat.
        Assert.Equal(gems + 200, guest.Stored.Gems);
        // A leading space and Persian digits are accepted in a code. The player is new, so he is
        // still in time.
        Assert.Equal("Ok", Name(server.NewPlayer(), " BOT۰۰۰۷"));
    }

    [Fact]
    public void The_inviter_is_paid_what_is_new_at_each_sign_in()
    {
        var (inviter, guest) = (server.NewPlayer(), server.NewPlayer(player => player.Trophies = 125));
        int credits = inviter.Stored.Cash;
        Name(guest, inviter.PublicId);
        for (int i = 0; i < 3; i++)
            server.Fight(guest, GameMode.Fuse, place: 1, deserted: true);
        // Three deserted battles earn the inviter nothing, while the three losses added below
        // bring 12.
        Assert.Equal(0, Earned());
        guest.Edit(player => player.Record.Losses += 3);
        // The second sign-in finds nothing new, so the total stays at 12.
        Assert.Equal((12, 12), (Earned(), Earned()));

        guest.Edit(player => (player.Trophies, player.Phone, player.Cash) = (5000, "09120000000", 1000));
        foreach (string token in new[] { "first", "first", "second" })
            guest.Ask("PurchaseShopItem", new { ItemId = "gems-30", Category = "GemPacks", MarketPlace = 100, Token = token });
        // A tenth of what the guest really spent. The check for zero below keeps failed purchases
        // from passing unnoticed.
        int commission = (1000 - guest.Stored.Cash) / 10;

        Assert.NotEqual(0, commission);
        // Counted from the start of the test, so the 12 paid earlier are part of the 250.
        Assert.Equal(200 + 50 + commission, Earned());
        Assert.Equal(250 + commission, (int)inviter.Ask("GetReferralFriendsData")["TotalIncome"]!);

        int Earned() => (int)inviter.Ask("Login")["Cash"]! - credits;
    }

    private static string Name(TestClient client, string code)
    {
        var answer = client.Ask("SendReferralFriendInviteCode", new { FriendPublicId = code });
        // Refusals are checked too: each answer must carry the gold and gems the player has after
        // the request.
        Assert.Equal((client.Stored.Gold, client.Stored.Gems), ((int)answer["Coin"]!, (int)answer["Gem"]!));
        return $"{answer["Status"]}";
    }
}
