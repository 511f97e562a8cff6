namespace Roriv.Game.Battle;

/// <summary>Works one weapon's stick: a mouse button pulls it toward the pointer, and a key taps it.</summary>
internal sealed class Trigger(Key mouseButton, Key tapKey, bool isUltimate)
{
    private const float DoubleClickSeconds = 0.3f;

    /// <summary>How far a hand moves the mouse within a double click, as a share of the screen's height.</summary>
    private const float Wobble = 0.02f;

    private Joystick? held;

    /// <summary>The last click, if it went to a button or a page.</summary>
    private (Vector2 Point, float Time) elsewhere = (default, float.NegativeInfinity);

    /// <summary>The button went down over the field, not over a button or a page, and has not come up since.</summary>
    private bool isAiming;

    /// <summary>A left click on a stick that takes the mouse is that stick's own, and not meant for the gun.</summary>
    private bool PointsAtField =>
        HitTest.At(Input.MousePosition) is not { } hit || (hit.Get<Joystick>() is { } stick && (isUltimate || !stick.TakesMouse));

    /// <summary>
    /// A stick that is pressed in one call is released in the next at the soonest, so the hero sees every pull.
    /// </summary>
    public void Work(Joystick stick, PlayerManager? body)
    {
        isAiming = Input.WentDown(mouseButton) ? TakesClick() : isAiming && Input.IsHeld(mouseButton);
        if (held is not null && (held != stick || !stick.IsUsable || !stick.isHolding))
        {
            held.Cancel();
            held = null;
        }
        if (body is null || !stick.IsUsable)
            return;

        var hero = body.initialData.battleHeroStatus;
        var weapon = isUltimate ? hero.ultimateWeapon : hero.defaultWeapon;

        // A weapon that fires while it is aimed ignores taps, so its key aims it for as long as it is held.
        var sprays = weapon.autoFireOnAiming && (Input.IsHeld(tapKey) || Input.WentDown(tapKey));

        // A stick that cannot be aimed takes a click as a tap.
        var taps = Input.WentDown(tapKey) || (isAiming && !stick.aimConeState && Input.WentDown(mouseButton));
        if ((isAiming && stick.aimConeState) || sprays)
        {
            if (!stick.isHolding)
                (held = stick).Press();
            var target = isAiming ? PointedAt(weapon) : NearestEnemy(body, weapon);
            held?.Pull(Toward(target - body.Node.WorldPosition, weapon, stick));
        }
        else if (held is not null)
        {
            held.Release();
            held = null;
        }
        else if (taps && !stick.isHolding)
        {
            stick.Press();
            stick.Release();
        }
    }

    /// <summary>The second click of a double click is not meant for the field if the first has closed what lay over it.</summary>
    private bool TakesClick()
    {
        var (isAtField, point) = (PointsAtField, Input.MousePosition);
        var isSecond = Clock.Time <= elsewhere.Time + DoubleClickSeconds
            && Vector2.Distance(point, elsewhere.Point) <= Wobble * Screen.Size.Y;
        elsewhere = (point, isAtField ? float.NegativeInfinity : Clock.Time);
        return isAtField && !isSecond;
    }

    /// <summary>The spot of the floor to aim at, for the shot to be seen passing through the pointer.</summary>
    private static Vector2 PointedAt(HeroBattleWeapon weapon) =>
        Camera.Main.ScreenToWorld(Input.MousePosition) - new Vector2(0, AimCone.HeightOf(weapon));

    /// <summary>Where the pull sets the range, the shot lands on the point; the pull always leaves the dead zone.</summary>
    private static Vector2 Toward(Vector2 offset, HeroBattleWeapon weapon, Joystick stick)
    {
        var direction = offset.Normalized() == Vector2.Zero ? Vector2.UnitX : offset.Normalized();
        var reach = weapon.dynamicRange && weapon.range > 0 ? offset.Length() / weapon.range : 1;
        return direction * Math.Clamp(reach, stick.deadZone + 0.005f, 1);
    }

    /// <summary>The pointer stands in when no enemy is seen within range.</summary>
    private static Vector2 NearestEnemy(PlayerManager from, HeroBattleWeapon weapon)
    {
        var (nearest, range) = (PointedAt(weapon), weapon.range);
        foreach (var other in BattleManager.Instance.Bodies)
        {
            var distance = Vector2.Distance(other.Node.WorldPosition, from.Node.WorldPosition);
            var isTarget = other.initialData.teamid != from.initialData.teamid
                && other.playerStateManager is { isAlive: true, isObservable: true };
            if (isTarget && distance <= range)
                (nearest, range) = (other.Node.WorldPosition, distance);
        }
        return nearest;
    }
}
