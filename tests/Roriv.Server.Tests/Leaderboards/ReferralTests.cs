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
        Assert.Equal("Already", Name(guest, inviter.PublicId));
        Assert.Equal("Timesup", Name(late, inviter.PublicId));
        Assert.Equal(gems + 200, guest.Stored.Gems);
    }

    [Fact]
    public void The_inviter_is_paid_what_is_new_at_each_sign_in()
    {
        var (inviter, guest) = (server.NewPlayer(), server.NewPlayer(player => player.Trophies = 125));
        int credits = inviter.Stored.Cash;
        Name(guest, inviter.PublicId);
        Assert.Equal((12, 12), (Earned(), Earned()));

        guest.Edit(player => (player.Trophies, player.Phone, player.CreditsSpent) = (5000, "09120000000", 355));

        Assert.Equal(200 + 50 + 35, Earned());
        Assert.Equal(285, (int)inviter.Ask("GetReferralFriendsData")["TotalIncome"]!);

        int Earned() => (int)inviter.Ask("Login")["Cash"]! - credits;
    }

    private static string Name(TestClient client, string code)
    {
        var answer = client.Ask("SendReferralFriendInviteCode", new { FriendPublicId = code });
        Assert.Equal((client.Stored.Gold, client.Stored.Gems), ((int)answer["Coin"]!, (int)answer["Gem"]!));
        return $"{answer["Status"]}";
    }
}
