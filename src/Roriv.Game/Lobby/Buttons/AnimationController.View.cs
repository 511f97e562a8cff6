/*
 * Builds the drawer from a button, a panel below it and an animator that unfolds and folds the
 * panel. A click runs PlayAnim, which sets the "play" flag, and the flag's change picks the clip.
 * The notification badge sits on the button's top right corner.
 */
namespace Roriv.Game.Lobby.Buttons;

public sealed partial class AnimationController
{
    private const float ButtonSize = 84;

    public readonly NotificationManager utilityNotification = new();
    public readonly KitButton openButton;

    private readonly Node arrow = Group(Kit.Icon("menu", 52));
    private readonly Node panel;
    private readonly Animator anim;

    /// <summary>It is as large as its button; the panel with the content unfolds below that, flush with its right edge.</summary>
    public AnimationController(IElement content)
    {
        openButton = new KitButton(Palette.Iris, PlayAnim, arrow.Sized(52)).Sized(ButtonSize).Named("Drawer");
        // The offset of 100 is the button's 84 and a gap of 16. It starts hidden, and the Open
        // clip activates it.
        panel = Kit.Panel(content).Padded(20).Blocking().Pin(Anchor.TopRight, 0, ButtonSize + 16).Hidden();
        anim = new Animator(
            new Clip("Open").Active(panel, (0, true))
                .Alpha(panel, (0, 0), (0.12f, 1))
                .Stretch(panel, (0, new Vector2(0.9f, 0.4f)), (0.25f, Vector2.One, Ease.OutBack)),
            new Clip("Close").Active(panel, (0, true), (0.16f, false))
                .Alpha(panel, (0, 1), (0.16f, 0))
                .Stretch(panel, (0, Vector2.One), (0.16f, new Vector2(0.9f, 0.4f), Ease.InQuad)));
        // The flag is also the drawer's open state, which Play reads back.
        anim.OnFlag("play", whenSet: "Open", whenCleared: "Close");
    }

    protected override Node Build() =>
        Group(panel, openButton.Holding(utilityNotification.Pin(Anchor.TopRight, -12, -12))).Sized(ButtonSize).With(anim);
}
