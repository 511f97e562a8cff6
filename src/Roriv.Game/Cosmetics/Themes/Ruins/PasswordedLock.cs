using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>A door with a combination lock, and coins behind it. Once opened it stays open.</summary>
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

    protected override bool IsMet => isPasswordFound;

    public void OpenLockPopup() =>
        PageManager.Instance.ShowPageByName(nameof(WheekLockPopup), data: new WheekLockPopupData(Unlock));

    public void Unlock()
    {
        lockObject.SetActive(false);
        rig.Play("unlocked");
        CallLater(OpenDoor, 0.1f);
    }

    protected override Node Build()
    {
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

    protected override void ClearProgress() => isPasswordFound = false;

    private void OpenDoor()
    {
        isPasswordFound = true;
        voice.Play("SFX_Toy_Creak");
        sparks.Play();
        Tween.Value(1, 0.22f, 0.6f, width =>
            rig.FindBone("leaf-left")!.Scale = rig.FindBone("leaf-right")!.Scale = new(width, 1)).For(this);
    }
}
