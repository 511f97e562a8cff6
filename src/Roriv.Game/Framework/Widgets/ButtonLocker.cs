namespace Roriv.Game.Framework.Widgets;

/// <summary>How a locked control looks: another picture, another node in its place, or grey.</summary>
public enum LockType { None, ChangeSprite, ChangeImage, ChangeMaterial }

/// <summary>Makes a lobby control look locked while the player's team-up is ready.</summary>
public sealed class ButtonLocker(LockType type = LockType.ChangeMaterial) : Component
{
    /// <summary>What changes; none is its own node.</summary>
    public Node? sourceImage;
    public Picture? replaceSprite;
    public Node? replaceImage;

    private Picture? sourceSprite;

    /// <summary>It is locked.</summary>
    public bool state { get; private set; }

    public void LockButton(object? data) => SetLocked(true);

    public void UnLockButton(object? data) => SetLocked(false);

    protected override void OnCreated()
    {
        this.Listen("Lock_Button_Event", LockButton);
        this.Listen("UnLock_Button_Event", UnLockButton);
    }

    private void SetLocked(bool locked)
    {
        if (state == locked)
            return;
        state = locked;
        var source = sourceImage ?? Node;
        switch (type)
        {
            case LockType.ChangeSprite when source.Get<Image>() is { } image:
                (image.Picture, sourceSprite) = (locked ? replaceSprite : sourceSprite, image.Picture);
                break;
            case LockType.ChangeImage:
                source.SetActive(!locked);
                replaceImage?.SetActive(locked);
                break;
            case LockType.ChangeMaterial:
                source.Grey = locked ? 1 : 0;
                break;
        }
    }
}
