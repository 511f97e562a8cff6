using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>The lobby's drawer: a button slides a panel in and out, and while it is open the back key closes it.</summary>
public sealed partial class AnimationController : Component
{
    private const float ClosingSeconds = 0.5f;

    /// <summary>It stands where the open drawer lies, and is hidden meanwhile.</summary>
    public Node? rightButton;

    /// <summary>The tutorial that must be done before the drawer opens.</summary>
    public string tutorial_BattleThree = "BattleThree";

    /// <summary>The state that the next toggle leads to: true while it is closed.</summary>
    public bool Play => !anim.GetFlag("play");

    /// <summary>Opens or closes it, unless the player's team-up is ready or the player is still too new.</summary>
    public void PlayAnim()
    {
        var lobby = Node.GetInParent<UIManager>();
        if (lobby?.IsTeamUpReady() == true || !TutorialManager.Instance.IsTutorialDone(tutorial_BattleThree))
            return;
        var opens = Play;
        anim.SetFlag("play", opens);
        AudioManager.Sfx(opens ? "SFX_Open_Setting" : "SFX_Close_Setting");
        ShowAs(opens);
        CancelCall(ShowRightButton);
        if (opens)
            rightButton?.SetActive(false);
        else
            CallLater(ShowRightButton, ClosingSeconds);
    }

    public void SetNotification(int notificationCount) => utilityNotification.ShowCount(notificationCount);

    protected override void OnDisabled()
    {
        ShowAs(open: false);
        ShowRightButton();
    }

    private void ShowAs(bool open)
    {
        arrow.Rotation = open ? 90 : 0;
        utilityNotification.root.SetActive(!open && utilityNotification.notificationState);

        // A replacement that another feature has put in since is not ours to take away.
        if (open || PhysicalBack.replaceBackAction == PlayAnim)
            PhysicalBack.replaceBackAction = open ? PlayAnim : null;
    }

    private void ShowRightButton() => rightButton?.SetActive(true);
}
