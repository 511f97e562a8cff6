namespace Roriv.Game.Battle;

// A pet that the player steers with the pet sticks, while the camera follows it.
public sealed partial class MyPetController
{
    private const float AimWidth = 0.3f;

    private WeaponAim? aim;
    private Vector2 lastAimDirection;

    private OnlinePlayersController Display => (OnlinePlayersController)pet.playerController;

    protected override void OnFrame()
    {
        if (aim is null)
            return;
        var stick = Battle.petShootJs;
        input.velocity = MovementStatus.Instance.GetPetJoystickStatus().Axes;
        input.aimDirection = stick.Direction.Normalized();
        var isAiming = input.aimDirection != Vector2.Zero && stick.aimConeState && CanFire;
        if (isAiming && !Data.Instance.SCostumeInput.JoystickCurrentConfig.AutoFire)
            aim.Show(input.aimDirection);
        else
            aim.Hide();
        Display.SetAimDirection(isAiming ? input.aimDirection : default);
    }

    protected override void OnDisabled()
    {
        // Only the pet's death gives the controls back; the end of the battle takes them away altogether.
        if (aim is null || !pet.playerStateManager.isDead || !Node.ActiveInTree)
            return;
        aim.Hide();
        Battle.InGameUI.SwitchPetControll(false);
        if (Battle.MainPlayer is { } hero)
            Battle.camera_Battle.Follow(hero.Node);
    }

    private void TakeTheControls()
    {
        Display.isControllablePet = true;
        MovementStatus.Instance.InitPet(static () => Battle.petMoveJs.Direction);
        Weapon.width = AimWidth;
        aim = new(pet.root, Weapon, isRage: false, isPet: true, firesByItself: false);
        Battle.InGameUI.SwitchPetControll(true);
        Battle.camera_Battle.Follow(Node);
        this.Listen(Battle, battle => ref battle.PetFireTapEvent, ManualFire);
    }

    /// <summary>A shot is sent at once, without waiting for the hero's next input.</summary>
    private void ManualFire()
    {
        (input.firePressed, input.magnitude) = (true, 1);
        if (input.aimDirection == Vector2.Zero)
        {
            if (FireTargeting.FindTarget(pet, Weapon) is { } victim)
                FireAt(victim);
            else
                input.aimDirection = lastAimDirection;
        }

        lastAimDirection = input.aimDirection;
        Display.SetAimDirection(input.aimDirection);
        UDPClient.Instance.SendInput(default, default, PressedButton.None, petInput: Battle.PetManager.CollectInputs());
        Battle.petShootJs.shut = true;
    }
}
