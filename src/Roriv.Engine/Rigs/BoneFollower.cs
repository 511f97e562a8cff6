/*
 * Moves the node to its bone late in the frame, after rigs have advanced.
 */
namespace Roriv.Engine.Rigs;

/// <summary>Keeps its node on a bone.</summary>
public sealed class BoneFollower : Component
{
    public Bone? Bone { get; set; }

    public bool FollowsRotation { get; set; }

    protected override void OnLateFrame()
    {
        // Without a bone, or once its rig has replaced it, the node stays put.
        if (Bone is not { Exists: true })
            return;
        Node.WorldPosition = Bone.WorldPosition;
        if (FollowsRotation)
            Node.WorldRotation = Bone.WorldRotation;
    }
}
