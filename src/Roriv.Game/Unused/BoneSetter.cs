namespace Roriv.Game.Unused;

/// <summary>
/// Keeps the <see cref="BoneFollower"/> on its node bound to a named bone, also after the rig's figure was swapped.
/// </summary>
public sealed class BoneSetter : Component
{
    public Rig? skeletonRenderer;
    public string boneName = "";

    private BoneFollower? boneFollower;

    protected override void OnLateFrame()
    {
        if (boneName == "" || skeletonRenderer is not { Exists: true })
            return;
        boneFollower ??= Node.Get<BoneFollower>();
        if (boneFollower is not null && !(boneFollower.Bone is { Exists: true } followed && followed.Name == boneName))
            boneFollower.Bone = skeletonRenderer.FindBone(boneName) ?? boneFollower.Bone;
    }
}
