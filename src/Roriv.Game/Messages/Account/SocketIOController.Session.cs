/*
 * Opens a session with the server: it asks for version and configuration, signs up or logs in, and
 * links an account to a mail address or phone number. The request methods send, and
 * ListenToSession routes the answers to the callback fields through the readers below. Signing up
 * also wipes the values saved on the device, in a fixed order that DeliverSignup keeps. The
 * linking answers share ReadLink, which reads an account only when the status calls for one.
 */
using Roriv.Engine.Device;

namespace Roriv.Game.Messages;

public delegate void SignupAnswer(Player player, string authCode, List<TutorialData> tutorials, JoystickConfig? controls);

public delegate void LoginAnswer(Player player, Models.MatchMake match, List<TutorialData> tutorials, JoystickConfig? controls);

// Opening a session: version, configuration, sign-up, login and linking the account.
public sealed partial class SocketIOController
{
    public Action<ServerVersionConfig>? GetVersionComplete;
    public Action<Configs>? GetConfigComplete;
    public SignupAnswer? signupComplete;
    public LoginAnswer? loginComplete;
    public Action<RecoveryAccount>? CheckGMailComplete;
    public Action<RecoveryAccount>? SetGMailComplete;
    public Action<RecoveryAccount>? SetPhoneNumberComplete;

    public bool GetVersion() => Send("GetVersion");

    public bool GetConfig() => Send("GetConfig");

    public bool SignUp(string GMail, string GId, string Name) =>
        Send("Signup", new() { ["GMail"] = GMail, ["GId"] = GId, ["Name"] = Name });

    public bool Login() => Send("Login");

    public bool CheckGMail(string GMail, string GId) => Send("CheckGMail", new() { ["GMail"] = GMail, ["GId"] = GId });

    public bool SetGMail(string GMail, string GId) => Send("SetGMail", new() { ["GMail"] = GMail, ["GId"] = GId });

    /// <summary>Asks for a code when none is given, and else confirms it.</summary>
    public bool SetPhoneNumber(string phoneNumber, string activeCode) =>
        Send("SetPhoneNumber", new() { ["PhoneNumber"] = phoneNumber, ["Code"] = activeCode });

    private void ListenToSession()
    {
        On("GetVersionComplete", () => GetVersionComplete, (done, json) => done(ConfigFormats.Version(json)));
        On("GetConfigComplete", () => GetConfigComplete, (done, json) => done(ConfigFormats.Configs(json)));
        On("SignupComplete", () => signupComplete, DeliverSignup);
        On("LoginComplete", () => loginComplete, DeliverLogin);
        On("CheckGMailComplete", () => CheckGMailComplete, (done, json) => done(ReadAccount(json, hasGMail: true)));
        On("SetGMailComplete", () => SetGMailComplete, (done, json) => done(ReadLink(json, hasGMail: true)));
        On("SetPhoneNumberComplete", () => SetPhoneNumberComplete, (done, json) => done(ReadLink(json, hasGMail: false)));
    }

    /// <summary>
    /// Everything is read before the saved values are wiped, so an answer that throws while being
    /// read leaves them in place. The listeners come last, so what they save for the new account is
    /// not wiped with the old.
    /// </summary>
    private static void DeliverSignup(SignupAnswer done, Json json)
    {
        var player = PlayerFormats.NewPlayer(json);
        var authCode = json["AuthCode"].Text;
        var tutorials = PlayerFormats.Tutorials(json);
        var controls = json.Find("JoystickConfig")?.GetJoyStickConfig();

        // Only now that there is a new account to replace it may the old one be forgotten.
        ForgetSavedValues();
        done(player, authCode, tutorials, controls);
    }

    /// <summary>
    /// A missing or blank MatchData becomes a match with playersCount -1, so listeners test that
    /// count and not for null. Missing controls do arrive as null.
    /// </summary>
    private static void DeliverLogin(LoginAnswer done, Json json) => done(
        PlayerFormats.ReturningPlayer(json),
        json.FindUnlessBlank("MatchData")?.GetMatchMake() ?? new() { playersCount = -1 },
        PlayerFormats.Tutorials(json),
        json.Find("JoystickConfig")?.GetJoyStickConfig());

    private static void ForgetSavedValues() => Log.Guard(() =>
    {
        // The test server's key is the one value carried across the wipe, so it has to be read
        // before DeleteAll. An empty one is not written back.
        var testServer = Machine.Preferences.GetString(SaveManager.TestServerKey);
        SaveManager.DeleteAll();
        if (!string.IsNullOrEmpty(testServer))
            Machine.Preferences.SetString(SaveManager.TestServerKey, testServer);
    });

    /// <summary>
    /// Status and CodeExpireTime are set whichever way the account was made. Without an ExpireTime
    /// the latter is the type's default, so check the status before relying on it.
    /// </summary>
    private static RecoveryAccount ReadLink(Json json, bool hasGMail)
    {
        var status = (AccountStatus)json["Status"].Int;
        // Only Switchable reads the Player member; any other status gives an otherwise blank
        // account, whose id and AuthCode must not be used.
        var account = status == AccountStatus.Switchable ? ReadAccount(json["Player"], hasGMail) : new RecoveryAccount();
        account.Status = status;
        account.CodeExpireTime = json.Find("ExpireTime")?.SecondsFromNow() ?? default;
        return account;
    }

    /// <summary>
    /// With hasGMail false the GMail key is not looked up at all, as for the phone answer. Status
    /// is left at its default here, which is how CheckGMail's listeners get it.
    /// </summary>
    private static RecoveryAccount ReadAccount(Json json, bool hasGMail) => new()
    {
        Id = json["Id"].Text,
        Name = json["Name"].Text,
        GMail = hasGMail ? json["GMail"].Text : "",
        PublicId = json["PublicId"].Text,
        AuthCode = json["AuthCode"].Text,
    };
}
