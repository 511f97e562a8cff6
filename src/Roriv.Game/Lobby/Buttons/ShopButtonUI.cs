using Roriv.Game.Framework.Effects;
using Roriv.Game.Shop;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Opens the shop. It turns golden while something there is free, and wiggles while something is new.</summary>
public sealed class ShopButtonUI : LobbyButton
{
    /// <summary>The lobby places it beside this one.</summary>
    public readonly ShopOfferButtonUI shopOfferButton = new();

    private KitButton button = null!;
    private Node goldenBg = null!;
    private Animator shopBtnAnimator = null!;

    /// <summary>It waits a moment, for the shop's tabs to take in the same answer.</summary>
    public void SetNotificationState() => CallLater(ShowState, 0.1f);

    public void OnShopButtonClick()
    {
        if (!MayOpen(Stores.SShop, Stores.SBattlePass))
            return;

        ConfirmAndOpen(ShopManager.PageName, new OpenShopData { fixOnFirstState = true });
        AnalyticsManager.Design("Shop", "Button");
    }

    protected override Node Build()
    {
        button = Tile("ShopButton", "shop", "LobbyShop", OnShopButtonClick);
        var goldBgEffect = new ButtonEffectComponent(new EffectVariable
        {
            autoStartIn = EffectAutoStart.OnEnabled, duration = 0.7f, stepDellay = 1.6f, offsetMovment = new(40, 0),
        });
        var streak = new Box(Color.White.WithAlpha(0.55f)).Sized(34, 220).Turned(-20).With(goldBgEffect);
        button.Holding(goldenBg = Group(streak).Fill(4, 4, 4, 10).Floating().Clipped(28).Hidden().Named("GoldenEffect"));
        badge.Node.BringToFront();
        return button.With(shopBtnAnimator = Wiggler(IconOf(button), "ShopIconAnim"));
    }

    /// <summary>Something free may be answered after the player has left the shop, and a catalogue under a pop-up.</summary>
    protected override void OnCreated()
    {
        this.Listen("ResetTabsNotification", SetNotificationState);
        this.Listen(
            SocketIOController.Instance, socket => ref socket.GetShopComplete, (Models.Shop _) => SetNotificationState());
    }

    private void ShowState()
    {
        if (PageManager.Existing?.GetPageByName(ShopManager.PageName) is not ShopManager shop)
            return;

        shopOfferButton.GetShopComplete();
        var news = shop.GetShopNotification();
        if (news == NotificationValueType.Free)
            badge.Show(NotificationType.Qube, NotificationColorType.Red, Caption("Free"));
        else if (news == NotificationValueType.New)
            badge.ShowNew();
        else
            badge.Hide();

        button.Slab.Tone = news == NotificationValueType.Free ? Palette.Saffron : Palette.Iris;
        goldenBg.SetActive(news != NotificationValueType.None);
        shopBtnAnimator.Play(news == NotificationValueType.New ? "ShopIconAnim" : "Idle");
    }
}
