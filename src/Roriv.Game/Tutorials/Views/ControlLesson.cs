/*
 * Teaches one battle control in two ways and picks between them in every late frame. Factories
 * such as Move and Aim pair a panel from KeyCards with a function that finds the control in the
 * running battle, and wrap both in a dialogue. Build lays out the panel and a looping hand, and
 * OnLateFrame then shows one or the other and keeps the hand on the control.
 */
using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Views;

public enum Gesture { Drag, Tap }

/// <summary>Shows how a control is worked: by moving keys and mouse, or after a touch by a finger on it.</summary>
public sealed class ControlLesson(Node keys, Gesture gesture, Func<BattleManager, Node> control) : Component
{
    private readonly Node finger = Group().Named("Finger");

    public static TutorialDialogue Move() => Of(KeyCards.Move(), Gesture.Drag, battle => battle.moveJs.Base);

    public static TutorialDialogue Aim() => Of(KeyCards.Aim(), Gesture.Drag, battle => battle.shootJs.Base);

    public static TutorialDialogue Tap() => Of(
        KeyCards.Either(Strings.Entry("InGame", "KeySpace"), Key.MouseLeft, "KeysTap"),
        Gesture.Tap, battle => battle.shootJs.Base);

    public static TutorialDialogue Ultimate() =>
        Of(KeyCards.Either("F", Key.MouseRight, "KeysUltimate"), Gesture.Tap, battle => battle.rageJs.Base);

    public static TutorialDialogue Reload() => Of(KeyCards.Reload(), Gesture.Tap, battle => battle.InGameUI.reloadCg);

    protected override Node Build()
    {
        // The picture's fingertip lies left of and above its middle.
        var (hand, tip) = (Kit.Icon("hand", 150), new Vector2(12, -62));
        // The hand is pressed from 0.25 s, until 0.35 s for a tap or 1.1 s for a drag. The drag's
        // movement, from 0.3 to 0.9 s, has to stay inside that time.
        var clip = new Clip("Work").Scale(hand, (0, 1.15f), (0.25f, 0.9f), (gesture == Gesture.Tap ? 0.35f : 1.1f, 0.9f),
            (gesture == Gesture.Tap ? 0.7f : 1.4f, 1.15f));
        if (gesture == Gesture.Drag)
            clip.Position(hand, (0.3f, tip), (0.9f, tip + new Vector2(110, 20), Ease.InOutSine));
        finger.Holding(HudKit.Ripple(Palette.Cream, 170, 1.6f), hand.At(tip.X, tip.Y))
            .With(new Animator(clip.Looped()) { Default = "Work" });
        return Group(keys.Pin(Anchor.Bottom, keys.X, Kit.Margin).Named("LessonKeys"), finger.Hidden()).Fill();
    }

    protected override void OnLateFrame()
    {
        // The control is looked up anew each frame and only while a battle exists; otherwise the
        // target is null and the finger stays hidden.
        var target = Input.HasBeenTouched && BattleManager.Existing is { } battle ? control(battle) : null;
        keys.SetActive(!Input.HasBeenTouched);
        finger.SetActive(target is { ActiveInTree: true });
        if (target is not null)
            finger.Position = Node.ScreenToLocal(target.ScreenRect().Center);
    }

    /// <summary>
    /// The view as a whole isn't set to dissolve; the key panel is added to the image list in its
    /// place.
    /// </summary>
    private static TutorialDialogue Of(Node keys, Gesture gesture, Func<BattleManager, Node> control) =>
        Bubbles.Dialogue(new ControlLesson(keys, gesture, control), dissolves: false).Set(lesson => lesson.imageList.Add(keys));
}
