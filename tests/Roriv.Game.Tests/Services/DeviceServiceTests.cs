/*
 * Checks what the game hands to the device and to outside services: the support contact, the
 * advertising id report and the sign-in callback. The tests set BuildSettings or provide a
 * replacement source first, then read the opened addresses, fetched addresses and log lines that
 * the Playtest records.
 */
namespace Roriv.Game.Tests.Services;

public sealed class DeviceServiceTests : IDisposable
{
    private const string AdvertisingId = "12345678-0000-0000-0000-00000000abcd";

    private readonly Playtest game = Playtest.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_support_contact_is_a_mail_or_a_web_page_with_the_players_details_or_unavailable()
    {
        SaveManager.Save("id", "p1");
        SendMail.Instance.SendDefaultMail();
        Assert.Contains(Strings.Get("ErrorTable", "This feature is unavailable for now"), game.Wait(0.5f).Texts);
        Assert.Empty(game.Device.OpenedUrls);

        BuildSettings.Current.Store.supportURL = "help@roriv.example";
        SendMail.Instance.SendDefaultMail();
        BuildSettings.Current.Store.supportURL = "https://roriv.example/help?id={PlayerId}&public={PublicId}&v={VersionNumber}";
        SendMail.Instance.SendDefaultMail();

        var (mail, version) = (game.Device.OpenedUrls[0], BuildSettings.Current.Build.Version);
        // Spaces have to be percent-encoded here, since a plus sign in a mailto link stays a plus
        // sign. A bare ampersand would end the subject or body early.
        Assert.Matches(@"^mailto:[^?]+\?subject=[^+ &]+&body=[^+ &]+$", mail);
        Assert.Contains("subject=پشتیبانی Roriv", Uri.UnescapeDataString(mail));
        Assert.Contains(" \r\nPlayerId: p1 \r\n publicId:  \r\n DeviceModel: ", Uri.UnescapeDataString(mail));
        // The placeholders are filled in place: the public id is empty here, and the version
        // brings its own "Version: " label into the address.
        Assert.Equal($"https://roriv.example/help?id=p1&public=&v=Version: {version}", game.Device.OpenedUrls[1]);
    }

    [Theory]
    [InlineData(AdvertisingId, "missions.example", 2)]
    [InlineData(AdvertisingId, "", 0)]
    [InlineData("00000000-0000-0000-0000-000000000000", "missions.example", 0)]
    public void A_usable_advertising_id_is_reported_at_every_start_and_never_logged(string id, string host, int reports)
    {
        // The source is provided once, while Start runs before and after the restart, so a count
        // of 2 means one report per start.
        Runtime.Provide<IAdvertisingIdSource>(new FixedId(id));
        Start().Wait(3.1f).Restart();
        Start();

        var url = $"https://missions.example/api.php?secret=abc&route=set_mission&mission=7&action=add_1&google_ad_id={id}";
        Assert.Equal(Enumerable.Repeat(url, reports), game.Wires.Fetched.Select(fetched => fetched.AbsoluteUri));
        // Math.Sign turns 2 reports into 1 and none into 0. The stored mark does not hold back the
        // second start's report.
        Assert.Equal(Math.Sign(reports), SaveManager.Load<int>(SaveManager.MissionReportSentKey));
        Assert.DoesNotContain(game.LogLines, line => line.Contains(id));

        Playtest Start()
        {
            BuildSettings.Current.MissionService = new(host, "abc", 7);
            game.Show(new AdvertisingIDManager());
            return game;
        }
    }

    [Fact]
    public void A_sign_in_without_a_games_service_still_calls_back()
    {
        var answered = false;
        GoogleGameServices.Instance.SignIn(() => answered = true);
        // The callback has to come even though no account results, otherwise a caller waiting for
        // it would hang.
        game.WaitUntil(() => answered, seconds: 1);
        Assert.Null(GoogleGameServices.Instance.Account);
    }

    private sealed class FixedId(string id) : IAdvertisingIdSource
    {
        public (string Id, bool LimitsTracking) Read() => (id, false);
    }
}
