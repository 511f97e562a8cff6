namespace Roriv.Game.Battle;

/// <summary>Keyboard and mouse in place of fingers on the sticks. The buttons listen for their own keys.</summary>
public sealed class InGameKeyboard(InGameUi controls) : Component
{
    private readonly Trigger fire = new(Key.MouseLeft, Key.Space, isUltimate: false);
    private readonly Trigger ultimate = new(Key.MouseRight, Key.F, isUltimate: true);
    private Joystick? walking;

    protected override void OnFrame()
    {
        var battle = BattleManager.Instance;
        var steersPet = controls.petControlEnabled;
        var body = steersPet ? battle.OwnPet() : battle.MainPlayer;
        Walk(steersPet ? controls.petMoveJs : controls.moveJs);
        fire.Work(steersPet ? controls.petShootJs : controls.shootJs, body);
        ultimate.Work(controls.rageJs, body);
    }

    private static int Axis(Key less, Key otherLess, Key more, Key otherMore) =>
        (Input.IsHeld(more) || Input.IsHeld(otherMore) ? 1 : 0) - (Input.IsHeld(less) || Input.IsHeld(otherLess) ? 1 : 0);

    private void Walk(Joystick stick)
    {
        var way = new Vector2(Axis(Key.A, Key.Left, Key.D, Key.Right), Axis(Key.S, Key.Down, Key.W, Key.Up));
        var walks = way != Vector2.Zero && stick.IsUsable;
        if (walking is not null && !(walks && walking == stick && stick.isHolding))
        {
            walking.Cancel();
            walking = null;
        }
        if (walks && !stick.isHolding)
            (walking = stick).Press();
        walking?.Pull(way);
    }
}
