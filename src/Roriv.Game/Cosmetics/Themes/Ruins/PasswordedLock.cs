/*
 * Keeps the door's state in two flags: isPasswordFound meets the secret action and is cleared with
 * its progress, while isOpen outlasts that and records how the door stands. A tap on the lock
 * opens the wheel pop-up if the reward is available, and the pop-up is given Unlock as its
 * callback. OnFrame shuts the door again once the progress is cleared, a reward is available and
 * no pop-up is open.
 */
using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>A door with a combination lock, and coins behind it. It stays open until there is something to win again.</summary>
public sealed class PasswordedLock(LobbyTheme theme) : SecretAction
{
    private readonly AudioSource voice = new();
    private readonly ParticleEffect sparks = Toys.Burst("twinkle", 16, Palette.Saffron.Light);

    private readonly Rig rig = Toys.Rig("door",
        new RigAnimation("locked", 4).Shake("lock", Turn, 9, 3, 0.7),
        new RigAnimation("rattle", 0.5).Shake("lock", Turn, 26, 3),
        new RigAnimation("unlocked", 1).Hold("lock", Fade, 1));

    private Node lockObject = null!;
    private bool isPasswordFound;
    private bool isOpen;

    protected override bool IsMet => isPasswordFound;

    public void OpenLockPopup() =>
        PageManager.Instance.ShowPageByName(nameof(WheekLockPopup), data: new WheekLockPopupData(Unlock));

    public void Unlock()
    {
        // The lock goes at once, so it can't be tapped in the 0.1 seconds before the door swings.
        Lock(false);
        CallLater(OpenDoor, 0.1f);
    }

    protected override Node Build()
    {
        // The button is attached only in the OnCreated of this component, so OnFirstFrame, not
        // Build, looks it up to add the rattle.
        lockObject = Group(Toys.Glint(new(120, 150))).Sized(130, 160).At(0, 80).Named("Door")
            .With(new LoobyThemeIntractableObject(theme, OpenLockPopup));
        return Group(rig, sparks.At(0, 50), lockObject).With(voice);
    }

    /// <summary>The lock also rattles while there is nothing to win.</summary>
    protected override void OnFirstFrame() => lockObject.Get<Button>()!.Clicked += () =>
    {
        rig.React("rattle");
        voice.Play("SFX_Toy_Ratchet");
    };

    /// <summary>The reward's pop-up lies over an open door.</summary>
    protected override void OnFrame()
    {
        if (isOpen && !isPasswordFound && theme.IsRewardAvailable() && PageManager.Existing?.activePopUp is null)
            ShutDoor();
    }

    protected override void ClearProgress() => isPasswordFound = false;

    private void OpenDoor()
    {
        // Both are set together, since OnFrame would shut an open door without a found password
        // while the reward is available.
        isPasswordFound = isOpen = true;
        sparks.Play();
        Swing(1, 0.22f);
    }

    private void ShutDoor()
    {
        isOpen = false;
        Lock(true);
        Swing(0.22f, 1);
    }

    private void Lock(bool isLocked)
    {
        lockObject.SetActive(isLocked);
        rig.Play(isLocked ? "locked" : "unlocked", loop: isLocked);
    }

    private void Swing(float from, float to)
    {
        voice.Play("SFX_Toy_Creak");
        Tween.Value(from, to, 0.6f, width =>
            rig.FindBone("leaf-left")!.Scale = rig.FindBone("leaf-right")!.Scale = new(width, 1)).For(this);
    }
}
