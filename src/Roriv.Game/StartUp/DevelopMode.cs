/*
 * Once the data is loaded, and only in a developer's build, puts up the panel and restores the
 * last choice of server and account. ServerChoice.MoveTo sets whose saved values are in use: the
 * drop-downs' places belong to the main server, the account to the chosen one, so every save or
 * load needs the right move before it. Starting hands the chosen address to Loading, while a new
 * id reloads the scene.
 */
using Roriv.Engine.Device;
using Roriv.Game.Account;
using Roriv.Game.Battle;

namespace Roriv.Game.StartUp;

/// <summary>
/// In a build with <see cref="StoreConfigs.developMode"/>, lets a developer choose the server and the account before
/// start-up connects.
/// </summary>
public sealed partial class DevelopMode(Loading loading) : Component
{
    private const string TestUserKey = "TestuserID";

    private static StoreConfigs Store => MarketplaceManager.Instance.marketPlaceData.storeConfig;

    private static List<TestUserData> users => BuildSettings.Current.TestUsers;

    /// <summary>
    /// Host and port are read separately, so an inside host can go with an outside port.
    /// </summary>
    private ServerConfigs Chosen => new()
    {
        URl = ip_DropDown.Options[ip_DropDown.Value].ToString(),
        Port = int.Parse(port_DropDown.Options[port_DropDown.Value].ToString()),
    };

    protected override void OnCreated() => this.Listen("LoadDataDone", Init);

    private static void Reload() => Stage.Load(Stage.ActiveScene);

    private static void ClearData() => SocketIOController.Instance.ResetAllData();

    private void Init()
    {
        if (!Store.developMode)
            return;
        Ping_FPS.Instance.Init();
        Node.Add(BuildPanel());
        ServerChoice.MoveTo(ServerChoice.Main);
        ChooseServer(SaveManager.Load<int>("IpDropDownValue"), SaveManager.Load<int>("PortDropDownValue"));
        ShowAccount();
        reporter.IsOn = true;
    }

    private void ChooseServer(int host, int port) => (ip_DropDown.Value, port_DropDown.Value) = (host, port);

    /// <summary>The panel shows, changes and clears the account of the chosen server.</summary>
    private void ShowAccount()
    {
        ServerChoice.MoveTo(Chosen);
        inpId.Text = SaveManager.Load<string>("id") ?? "";
        // Set silently, since SetUser would otherwise write a test user's account over the saved
        // one.
        user_DropDown.SetSilently(Machine.Preferences.GetInt(TestUserKey));
    }

    private void RememberServer()
    {
        ServerChoice.MoveTo(ServerChoice.Main);
        SaveManager.Save("IpDropDownValue", ip_DropDown.Value);
        SaveManager.Save("PortDropDownValue", port_DropDown.Value);
        ShowAccount();
    }

    /// <summary>The saved code is never shown, so an empty field keeps it.</summary>
    private void ChangeId()
    {
        // Read before DeleteAll, which would wipe the code that is to be kept.
        var code = inpAuthCode.Text == "" ? SaveManager.Load<string>("authentication") ?? "" : inpAuthCode.Text;
        SaveManager.DeleteAll();
        SavedAccount.Set(inpId.Text, code);
        Machine.Preferences.SetInt(TestUserKey, user_DropDown.Value);
        Reload();
    }

    private void SetUser(int option)
    {
        // "Saved account" is no test user's name, so choosing it normally changes nothing.
        if (users.Find(user => user.userName == user_DropDown.Options[option].ToString()) is not { } user)
            return;
        (inpId.Text, inpAuthCode.Text) = (user.Id, "");
        SavedAccount.Set(user.Id, user.aut);
    }

    private void Initial()
    {
        // Keeps a second press from starting the connection again.
        startButtons.Interactable = false;
        startButtons.Alpha = 0.5f;
        loading.Initial(Chosen);
    }

    private void SkipTutorial()
    {
        // Has to come before Initial: SkipsTutorials reads it when the player's data arrives.
        Data.Instance.skipTutorial = true;
        Initial();
    }
}
