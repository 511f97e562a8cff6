/*
 * Describes attacks and bullets as bare numbers and flags, without any logic. HeroWeapon is a
 * class, so its holders share one instance, while Bullets is a struct that is copied on
 * assignment.
 */
namespace Roriv.Game.Session.Models;

/// <summary>An attack of a hero.</summary>
public sealed class HeroWeapon
{
    public float minAngle;
    public float maxAngle;
    public float range;
    public bool isBouncy;
    public float width;
    /// <summary>
    /// Empty until filled, so check the count before taking an element.
    /// </summary>
    public List<int> damages = [];
    public float reloadSpeed;
    public bool dynamicRange;
    public bool pass;
    public bool aimPassThru;
    public int shotCount;
    public float delayBetweenShots;
    public HoldWeapon Hold = new();
    public float DamageRadius;
}

/// <summary>How one kind of bullet moves.</summary>
public struct Bullets
{
    public ushort bulletId;
    public float radius;
    public byte bounceCount;
    public bool canPassWall;
    public byte maxCollisionCount;
    public float lifeTime;
    public float speed;
    public bool movementAtAltitude;
}
