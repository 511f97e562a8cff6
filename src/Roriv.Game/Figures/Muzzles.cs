namespace Roriv.Game.Figures;

/// <summary>A muzzle flash: the particle effect on its own node, played at a bone of a hero or at the hero's centre.</summary>
public sealed class Muzzles : Component
{
    public Rig? skeletonRenderer;
    public string boneName = "";
    public string muzzleBoneName = "muzzle";
    public float customRotation;
    public bool followRotation;
    public bool lockZScale;
    public bool followFlip;
    public bool followPosition;
    public bool playInCenter;

    public Bone? bone { get; private set; }

    private ParticleEffect? muzzle => field ??= Node.Get<ParticleEffect>();

    /// <summary>An angle of 0 stands for "no aim known": the flash then points along the bone.</summary>
    public void Play(int aimDirectionAngle)
    {
        if (bone is not { Exists: true })
            FindBone();
        var facing = Node.Parent is { Scale.X: < 0 } ? -1 : 1;
        if (lockZScale && Math.Sign(Node.Scale.X) != facing)
            Node.Scale *= new Vector2(-1, 1);
        if (followRotation && (aimDirectionAngle != 0 || bone is not null))
        {
            var angle = aimDirectionAngle != 0 ? aimDirectionAngle : bone!.WorldRotation + customRotation * facing;
            Node.WorldRotation = followFlip && facing < 0 ? -(angle + 180) : angle;
        }

        if (followPosition && bone is not null)
            Node.WorldPosition = bone.WorldPosition;
        if (muzzle is { IsPlaying: false })
            muzzle.Play();
    }

    /// <summary>Puts the last flash out at once, so that the next shot's can start.</summary>
    public void Stop() => muzzle?.Stop(clear: true);

    protected override void OnFirstFrame() => FindBone();

    private void FindBone() =>
        bone = playInCenter ? null : skeletonRenderer?.FindBone(boneName == "" ? muzzleBoneName : boneName);
}
