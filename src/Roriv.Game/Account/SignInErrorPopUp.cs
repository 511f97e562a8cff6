/*
 * ShowPage hands a SignInError to Init, which picks title, description and icon by its reason. If
 * the block ends soon enough, a countdown runs and then loads Splash through ReloadApplication.
 * Until then the player can write to support or quit.
 */
namespace Roriv.Game.Account;

/// <summary>The server refuses the player, for a while or for good. The game restarts by itself when the block ends.</summary>
public sealed partial class SignInErrorPopUp : Page
{
    private static readonly TimeSpan LongestCountdown = TimeSpan.FromDays(180);

    public SignInErrorPopUp() => pageType = PageType.PopUp;

    public override void ShowPage(object? data)
    {
        if (data is SignInError error)
            Init(error);
    }

    public void Init(SignInError error)
    {
        // The text keys are made from the reason's name, so a value that the enum does not define
        // is shown as None, with the keys "None" and "NoneDescription".
        var reason = Enum.IsDefined(error.Reason) ? error.Reason : SignInErrorReason.None;
        title.Phrase = Strings.Entry("SignInError", $"{reason}");
        description.Phrase = Strings.Entry("SignInError", $"{reason}Description");
        icon.Picture = Data.Instance.SignInErrorData.signInErrorIcons.Find(row => row.reason == reason)?.icon;

        var left = error.Time - Clock.Now;
        // An end that has passed, or is 180 days or more away, shows no countdown and so starts no
        // timer for the restart.
        time.SetActive(left > TimeSpan.Zero && left < LongestCountdown);
        if (time.ActiveSelf)
            timer.Show(error.Time, TimerType.Auto, ReloadApplication);
    }

    private static void ReloadApplication() => Stage.Unlocked(() => Stage.Load("Splash"));

    private static void Close()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Runtime.RequestQuit();
    }

    private static void Support()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        SendMail.Instance.SendDefaultMail();
    }
}
