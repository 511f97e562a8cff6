namespace Roriv.Game.Progression.Trophies;

// Moves the road to the player, to the reward that waits, and from arena to arena.
public sealed partial class TrophyRoadManager
{
    /// <summary>The opening scroll starts this far before its target.</summary>
    private const float XMovementTolerance = 200;

    private Tween? moveToTargetTween;

    private bool moveToTargetAvailable => moveToTargetTween is not { IsAlive: true };
    private Node target => Claimable?.Node ?? currentTrophy;

    public void MoveToTargetLocation() => MoveByButton(currentTrophy);

    public void MoveToNextWorldBtnClick() => MoveByButton(MarkOf(lastScrolledArenaIndex + 1));

    public void MovePreviousWorldBtnClick() => MoveByButton(MarkOf(lastScrolledArenaIndex - 1));

    private Node? MarkOf(int arena) => arenaTrophyRoadMileStoneItems.ElementAtOrDefault(arena)?.Node;

    private void MoveByButton(Node? goal)
    {
        if (!moveToTargetAvailable)
            return;
        AudioManager.Sfx("SFX_Correct_Button");
        if (goal is not null)
            MoveToTarget(goal);
    }

    private void MoveToClaimable()
    {
        if (Claimable is { } item)
            MoveToTarget(item);
    }

    private Tween MoveToTarget(Node goal)
    {
        moveToTargetTween?.Complete();
        return moveToTargetTween = trophyScroll
            .TravelTo(trophyScroll.OffsetOf(goal), Settings.moveToTargetDuration, yieldsToPlayer: false)
            .OnComplete(Arrive);
    }

    private void Arrive()
    {
        moveToTargetTween = null;
        OnScroll();
        if (openNewArenaState)
            EventManager.Instance.SendGlobalEvent("PlayOpenNewArenaAnimation");
        openNewArenaState = false;
    }

    private void PlayOpening()
    {
        trophyScroll.Offset = trophyScroll.OffsetOf(target) - XMovementTolerance;
        trophyRoadAnimator.Play("OpenTrophyRoadPage");
    }

    private void MoveToTargetByAnimationEvent()
    {
        if (!openNewArenaState)
            AudioManager.Sfx("SFX_Open_TrophyRoad");
        MoveToTarget((openNewArenaState ? MarkOf(Standing.Arena) : null) ?? target);
    }

    private void WarnOfOrder()
    {
        UpdateClaimState();
        MoveToTarget(target).OnComplete(() =>
            Utility.Instance.SetWarningDescription("ErrorTable", "You should open the rewards from the beginning"));
    }

    private void OnScroll()
    {
        if (moveToTargetAvailable)
            FindNearestArena();
        var side = trophyScroll.SideOf(currentTrophy, share: 0.47f);
        moveToTargetIconLeft.SetActive(side == TargetSide.Left);
        moveToTargetIconRight.SetActive(side == TargetSide.Right);
    }
}
