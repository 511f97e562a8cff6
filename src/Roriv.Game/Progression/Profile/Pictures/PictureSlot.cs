namespace Roriv.Game.Progression.Profile.Pictures;

public sealed class AvatarController() : PictureSlot(PictureKind.Avatar);

public sealed class BannerController() : PictureSlot(PictureKind.Banner);

/// <summary>The avatar or the banner on a profile. It fetches the owned ones before it opens their chooser.</summary>
public abstract class PictureSlot(PictureKind kind) : Component
{
    private readonly Image view = new() { Fit = ImageFit.Cover };
    private readonly RepeatedRequest getOwned = new();

    public int Id { get; private set; }

    public void Show(int id) => (Id, view.Picture) = (id, kind.Picture(id));

    public void OpenPopup()
    {
        if (Data.Instance.SBattlePass.HasData)
            getOwned.Start(this, () => kind.AskOwned(SocketIOController.Instance));
        else
            Utility.Instance.SetWarningDescription();
    }

    protected override Node Build() => Group(view.Fill());

    protected override void OnCreated() => this.Listen(SocketIOController.Instance, kind.OwnedComplete, () =>
    {
        // A late answer must not take the place of what the player has opened meanwhile.
        if (getOwned.Stop() && this.IsOnScreen() && PageManager.IsFree)
            PageManager.Instance.ShowPageByName($"{kind.Tag}SelectPopup", data: this);
    });
}
