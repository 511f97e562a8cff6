namespace Roriv.Game.Battle;

// The rig's tracks add up: a shot and an aim play on top of standing or walking.
public abstract partial class BasicPlayerController
{
    private const int trackMove = 0, trackShoot = 2, trackAim = 3, trackActive = 4;
    private const float defaultMixDuration = 0.2f;
    private const float AimLingerSeconds = 0.5f;

    private AnimationTrackConfig? activeTracks;
    private Routine? reloadRoutine;
    private Vector2 weaponDirection = Vector2.UnitX;
    private float aimRange = 10;
    private bool isAimShown;
    private bool inShooting;

    private Rig Rig => player.playerView.anim;

    public void Stand() => SetMoveAnimation("idle", defaultMixDuration);

    public void PlayDeathAnimation()
    {
        if (Rig.Current(trackMove)?.Name is "death" or "death_idle")
            return;
        Rig.PlayEmpty(defaultMixDuration, trackAim);
        Rig.PlayEmpty(defaultMixDuration, trackShoot);
        isAimShown = false;
        Rig.Play("death", track: trackMove).MixDuration = 0;
        Rig.Queue("death_idle", loop: true, trackMove);
    }

    /// <summary>It waits for the last shot to be over.</summary>
    public void PlayReloadAnimation()
    {
        reloadRoutine?.Stop();
        reloadRoutine = After(Wait.Until(() => !inShooting), () =>
        {
            if (!player.playerStateManager.isAlive)
                return;
            PlayOnTop("Reload", trackShoot, defaultMixDuration);
            player.playerView.PlayAudioSFX("SFX_Hero_Reload");
        });
    }

    public void PlayActiveItemUsingAnimation(int itemIndex)
    {
        if (itemIndex is not (0 or 1))
            return;
        var (name, place) = itemIndex == 0
            ? ("active01", activeTracks?.Track_Active01)
            : ("active02", activeTracks?.Track_Active02);
        PlayOnTop(name, place?.trackIndex ?? trackActive, defaultMixDuration, place?.isLoop ?? false);
        if (player.IsSeen)
            player.playerView.PlayAudioSFX("SFX_Hero_Item");
    }

    /// <summary>Raises the weapon and points it that way.</summary>
    protected void PlayAimAnimation(Vector2 direction)
    {
        weaponDirection = direction.Normalized();
        PointWeapon();
        if (isAimShown || player.HasBall || !player.playerStateManager.isAlive)
            return;
        isAimShown = true;
        Rig.Play("aim", track: trackAim).MixDuration = 0;
    }

    /// <summary>Lowers the weapon after a moment.</summary>
    protected void ResetAimAnimation()
    {
        if (isAimShown)
            Rig.QueueEmpty(defaultMixDuration, trackAim, AimLingerSeconds);
        isAimShown = false;
    }

    /// <summary>
    /// The figure is drawn facing right and mirrored as a whole, so within it the weapon always points forward.
    /// </summary>
    private void PointWeapon() =>
        Rig.FindBone("crosshair")?.Position =
            Character.AimOrigin + weaponDirection with { X = Math.Abs(weaponDirection.X) } * aimRange;

    private void AnimateCharacter()
    {
        if (player.gameEndState || !IsAlive)
            return;
        var walks = movementJoystick != Vector2.Zero && playerData.stun is not (Stun.Stun or Stun.Sleep or Stun.Root);
        SetMoveAnimation(walks ? "moveForward" : "idle", mixDuration: 0.1f);
        if (walks && !isAimTap)
            Rotate(inShooting ? (inFireOnLeft ? -1 : 1) : movementJoystick.X);
    }

    private void SetMoveAnimation(string name, float mixDuration)
    {
        if (Rig.Current(trackMove)?.Name != name)
            Rig.Play(name, loop: true, trackMove).MixDuration = mixDuration;
    }

    private void PlayFireAnimation(string name)
    {
        inShooting = true;
        PlayOnTop(name, trackShoot, mixDuration: 0);
    }

    private void PlayOnTop(string name, int track, float mixDuration, bool loop = false)
    {
        if (!Rig.HasAnimation(name))
            return;
        Rig.Play(name, loop, track).MixDuration = mixDuration;
        if (!loop)
            Rig.QueueEmpty(defaultMixDuration, track);
    }
}
