namespace Roriv.Game.Battle;

// The fly-over from the enemy's spawn to the player's own.
public sealed partial class Camera_Battle
{
    private const float DarkAlpha = 0.4f;

    private readonly Box darkScreen = new(Palette.Indigo) { Alpha = DarkAlpha };

    public float showStartDuration => waitOnEnemyDuration + moveCameraDuration + zoomInDuration;

    private static float Haste => Battle.Mode.skipShowCameraTransition ? 1.5f : 1;
    private static float waitOnEnemyDuration => Battle.Mode.skipShowCameraTransition ? 0 : 1.75f;
    private static float moveCameraDuration => 3.25f / Haste;
    private static float zoomInDuration => 1 / Haste;
    private static float zoomInValue => Battle.Mode.modeType == GameMode.Tutorial1 ? 0 : 2;

    /// <summary>Plays what is left of the opening for someone who joined that many seconds into the battle.</summary>
    private IEnumerator<Wait> Opening(float elapsed)
    {
        if (elapsed >= showStartDuration)
        {
            Node.WorldPosition = mainPlayer?.WorldPosition ?? Vector2.Zero;
            OnCameraTransitionDone();
            yield break;
        }

        var followTarget = Node.Parent!.Add(new Node());
        (camera.Follow, camera.FollowSharpness, zoomedOut) = (followTarget, float.PositiveInfinity, zoomInValue);
        darkScreen.Node.SetActive(true);
        SetTeammateState(false);

        var zoomSeconds = Math.Min(zoomInDuration, showStartDuration - elapsed);
        var glideSeconds = Math.Min(moveCameraDuration, waitOnEnemyDuration + moveCameraDuration - elapsed);
        if (glideSeconds > 0)
        {
            if (!Battle.Mode.cameraStartFromCenter && enemyTeam is not null)
                followTarget.WorldPosition = enemyTeam.WorldPosition;
            yield return Wait.Seconds(waitOnEnemyDuration - elapsed);
            followTarget.MoveWorldTo((playerTeam ?? followTarget).WorldPosition, glideSeconds).Eased(Ease.InOutSine);
            yield return Wait.Seconds(glideSeconds);
        }
        else
        {
            followTarget.WorldPosition = (playerTeam ?? followTarget).WorldPosition;
            yield return Wait.Seconds(zoomSeconds);
        }

        ZoomTo(0, zoomSeconds);
        darkScreen.FadeTo(0, zoomSeconds).Eased(Ease.Linear);
        yield return Wait.Seconds(zoomSeconds);

        darkScreen.Node.SetActive(false);
        Battle.InGameUI.battleUi.ShowStartBattle();
        OnCameraTransitionDone();
    }

    private void OnCameraTransitionDone()
    {
        // Whoever comes back to the battle may be steering a pet already.
        var steered = Battle.PetManager.myPets.Find(pet => pet.IsManualPet());
        (camera.Follow, camera.FollowSharpness) = (steered?.Node ?? mainPlayer, FollowSharpness);
        SetTeammateState(true);
        onCamTransitionDoneAct?.Invoke();
        cameraTransitionDoneState = true;
    }

    private static void SetTeammateState(bool state)
    {
        foreach (var teammate in Battle.GetTeamPlayers(Data.Instance.SBattleData.myTeamid))
        {
            teammate.Node.Scale = state ? Vector2.One : Vector2.Zero;
            if (!state || !teammate.playerStateManager.isAlive)
                continue;

            teammate.OnAlive?.Invoke(true);
            teammate.OnSpawn?.Invoke();
        }
    }
}
