namespace Roriv.Game.Unused;

/// <summary>A flip-book of nodes. After a pause it goes on with the frame after the last one shown.</summary>
public sealed class AnimationWithCode(params Node[] allFrameObject) : Component
{
    /// <summary>Seconds between frames.</summary>
    public float dellay = 0.1f;

    private int index;

    public void ActiveIndexInFrame(int index)
    {
        for (var i = 0; i < allFrameObject.Length; i++)
            allFrameObject[i].SetActive(i == index);
    }

    protected override Node Build() => new Node().Holding(allFrameObject);

    protected override void OnEnabled()
    {
        if (allFrameObject.Length == 0)
            return;
        Turn();
        Repeat(Turn, dellay, dellay);
    }

    protected override void OnDisabled() => CancelCall(Turn);

    private void Turn() => ActiveIndexInFrame(index = (index + 1) % allFrameObject.Length);
}
