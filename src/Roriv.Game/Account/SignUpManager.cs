using Roriv.Game.StartUp;
using Roriv.Game.Tutorials;
using static Roriv.Game.Tutorials.Battles.BattleOneTutorial;

namespace Roriv.Game.Account;

/// <summary>Makes a new player's account, asks for a name, and starts the first tutorial battle when that is due.</summary>
public sealed partial class SignUpManager : Component
{
    /// <summary>Saved from the sign-up until he has given his name.</summary>
    private const string AtNameStepKey = "IsAtNameStep";
    private const float ResendSeconds = 1;

    /// <summary>The server does not answer a name that it refuses.</summary>
    private const float RenamePatience = 6;

    private readonly RepeatedRequest signUp = new();
    private readonly RepeatedRequest checkGMail = new();
    private readonly RepeatedRequest rename = new();

    /// <summary>The typed name passes the rule.</summary>
    private bool state;

    /// <summary>He quit before he gave his name. For a player without tutorials, only this device knows.</summary>
    public static bool OwesName =>
        SaveManager.Load<bool>(AtNameStepKey) && Data.Instance.SPlayerProfile.player.name == GuestName;

    private static string GuestName => MarketplaceManager.Instance.marketPlaceData.storeConfig.guestName;

    private static SocketIOController Socket => SocketIOController.Instance;

    private static TutorialManager Tutorials => TutorialManager.Instance;

    public void CreateAccount()
    {
        if (GoogleGameServices.Instance.Account is null)
            SignUp();
        else
            ConnectedGPGS();
    }

    public void RenameAccount()
    {
        if (!SaveManager.Load<bool>("EndTutorialBattleOne") && Tutorials.IsDue(tutorial_BattleOne))
        {
            Tutorials.ShowTutorial(tutorial_BattleOne, data: "LogIn");
            return;
        }

        ShowRename();
        CheckInputSize();
        Tutorials.ShowTutorial(tutorial_BattleOne, data: "Rename");
    }

    /// <summary>The player has signed in with a games account, which may already have a player.</summary>
    public void ConnectedGPGS()
    {
        ReloadManager.Instance.SetReloadState(true);
        if (GoogleGameServices.Instance.Account is { Email.Length: > 0 } account)
            Ask(checkGMail, () => Socket.CheckGMail(account.Email, account.Id));
        else
            SignUp();
    }

    public void Confirm()
    {
        if (rename.IsPending || !state)
            return;
        AudioManager.Sfx("SFX_Correct_Button");
        var name = inputName.Text.Trim();
        rename.Start(this, () => Socket.Rename(name), ResendSeconds);
        CallLater(GiveUpRename, RenamePatience);
        CheckInputSize();
    }

    protected override void OnCreated()
    {
        this.Listen(Socket, socket => ref socket.signupComplete, (_, _, _, _) => SignUpComplete());
        this.Listen(Socket, socket => ref socket.CheckGMailComplete, OnCheckGMailComplete);
        this.Listen(Socket, socket => ref socket.RenameComplete, (_, _, _, _) => RenameComplete());
    }

    /// <summary>It is the only field, so it keeps the keys, also after Enter on a refused name.</summary>
    protected override void OnFrame()
    {
        if (root.ActiveSelf && Input.FocusedField is null)
            inputName.Focus();
    }

    private void SignUp(GamesAccount? account = null) =>
        Ask(signUp, () => Socket.SignUp(account?.Email ?? "", account?.Id ?? "", GuestName));

    private void Ask(RepeatedRequest question, Action send)
    {
        question.Start(this, send, ResendSeconds);
        CallLater(GiveUpSignUp, Loading.Patience);
    }

    private void GiveUpSignUp()
    {
        signUp.Stop();
        checkGMail.Stop();
        LocalizationLocal.Instance.ShowDisconnectPopUp();
    }

    private void SignUpComplete()
    {
        signUp.Stop();
        CancelCall(GiveUpSignUp);

        // An answer that has a listener wipes the saved values, so a repeated one must find none.
        Socket.signupComplete = null;
        SaveManager.Save(AtNameStepKey, true);
        After(0.5f, () => Tutorials.ShowTutorial(tutorial_BattleOne, data: "SignUp"));
    }

    private void OnCheckGMailComplete(RecoveryAccount account)
    {
        if (!checkGMail.Stop())
            return;
        CancelCall(GiveUpSignUp);
        if (account.Id == "")
        {
            SignUp(GoogleGameServices.Instance.Account);
            return;
        }

        var offer = new RecoveryAccountCallbackModel { name = account.Name, confirm = ConfirmRecovery, cancel = () => SignUp() };
        PageManager.Instance.ShowPageByName(nameof(RecoveryAccountPopUp), data: offer);

        void ConfirmRecovery()
        {
            SavedAccount.Set(account.Id, account.AuthCode);
            Stage.Load("Splash");
        }
    }

    private void CheckInputSize()
    {
        state = StringUtility.CheckLetters(inputName.Text, out var warningType);
        warning.Phrase = state || inputName.Text.Trim() == "" ? "" : Strings.Entry("SignUp", $"{warningType}");
        inputName.Interactable = !rename.IsPending;
        confirmButton.Interactable = state && !rename.IsPending;
    }

    private void GiveUpRename()
    {
        rename.Stop();
        CheckInputSize();
        warning.Phrase = Strings.Entry("ErrorTable", "something wrong, try again");
    }

    private void RenameComplete()
    {
        if (!root.ActiveSelf)
            return;
        rename.Stop();
        CancelCall(GiveUpRename);
        SaveManager.DeleteKey(AtNameStepKey);
        Tutorials.DoneTutorial(tutorial_BattleOne);
        inputName.Text = "";
        root.SetActive(false);
    }
}
