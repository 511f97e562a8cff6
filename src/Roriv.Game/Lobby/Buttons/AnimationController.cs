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

    private bool IsLocked => !TutorialManager.Instance.IsTutorialDone(tutorial_BattleThree);

    /// <summary>Opens or closes it, unless the player's team-up is ready or the player is still too new.</summary>
    public void PlayAnim()
    {
        var lobby = Node.GetInParent<UIManager>();
        if (lobby?.IsTeamUpReady() == true || IsLocked)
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

    /// <summary>While a press does nothing, it draws no attention to itself either.</summary>
    public void SetNotification(int notificationCount)
    {
        utilityNotification.ShowCount(IsLocked ? 0 : notificationCount);
        ShowBadge(Play);
    }

    protected override void OnDisabled()
    {
        ShowAs(open: false);
        ShowRightButton();
    }

    private void ShowAs(bool open)
    {
        arrow.Rotation = open ? 90 : 0;
        ShowBadge(!open);

        // A replacement that another feature has put in since is not ours to take away.
        if (open || PhysicalBack.replaceBackAction == PlayAnim)
            PhysicalBack.replaceBackAction = open ? PlayAnim : null;
    }

    private void ShowBadge(bool isWanted) =>
        utilityNotification.root.SetActive(isWanted && utilityNotification.notificationState);

    private void ShowRightButton() => rightButton?.SetActive(true);
}
