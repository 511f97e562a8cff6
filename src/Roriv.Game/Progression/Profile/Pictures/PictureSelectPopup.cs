using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Lobby;

namespace Roriv.Game.Progression.Profile.Pictures;

public sealed class AvatarSelectPopup() : PictureSelectPopup(PictureKind.Avatar);

public sealed class BannerSelectPopup() : PictureSelectPopup(PictureKind.Banner);

/// <summary>Chooses the picture of the <see cref="PictureSlot"/> that opens it.</summary>
public abstract class PictureSelectPopup(PictureKind kind) : PopUpPage
{
    private const float Gap = 24, Rim = 20, ListHeight = 660;

    private readonly Node content = Grid(kind.Columns, Gap).Padded(Rim);
    private List<PictureItem> items = [];
    private PictureSlot? controller;

    public override void SetPageEvents() => this.Listen(RewardSources.Changed, () =>
    {
        if (isActivated)
            ShowPage(null);
    });

    /// <summary>It is shown again after the pass, the shop or the event, where a picture may have been won.</summary>
    public override void ShowPage(object? data)
    {
        controller ??= data as PictureSlot;
        items = content.Refill(kind.Listed(), id => new PictureItem(kind, id, Choose));
        ShowChoice();
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("PlayerProfile", $"Choose{kind.Tag}"), Back,
            Group(Kit.Scroll(content)).Sized(kind.Columns * (kind.EntrySize.X + Gap) - Gap + 2 * Rim, ListHeight),
            Kit.Button(Palette.Saffron, OpenShop, 72,
                Kit.Icon("chest-small", 52), Kit.Title(Strings.Entry("PlayerProfile", "FindMore"), 28)).Named("OpenShop"))
        .Padded(40, 60, 40, 32).At(0, -60);

    private static void OpenShop()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        RewardSources.OpenShop(ShopTabType.Chest);
    }

    private void Choose(int id)
    {
        var change = new AccountChange(this, $"Set{kind.Tag}", () => kind.Set(SocketIOController.Instance, id))
        {
            WhenBusy = WhenBusy.Queue,
        };
        change.On(kind.SetComplete, (chosen, status) =>
        {
            if (status == "ok")
                change.Take(store: () => Store(chosen), show: ShowChoice);
        }).Start();
    }

    /// <summary>The profile may still be open when this pop-up is not, and the lobby when neither is.</summary>
    private void Store(int id)
    {
        kind.Store(id);
        Utility.Instance.GetUIManager()?.profileButtonUI.SetPlayerName();
        if (controller.IsAlive())
            controller.Show(id);
    }

    private void ShowChoice() => items.ForEach(item => item.SetSelected(item.Id == kind.Chosen()));
}
