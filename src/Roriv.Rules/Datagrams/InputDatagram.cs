namespace Roriv.Rules.Datagrams;

/// <summary>The button that an input datagram reports.</summary>
public enum PressedButton
{
    None = 0,
    Fire = 1,
    Rage = 2,
    ActiveA = 3,
    Suicide = 4,
    Reload = 5,
    ExitTryMode = 6,
    ActiveB = 7,
    Emoji1 = 8,
    Emoji2 = 9,
    Emoji3 = 10,
    Emoji4 = 11,
    Spray1 = 12,
    Spray2 = 13,
    Spray3 = 14,
    Spray4 = 15,
    FireReleased = 16,
    RageReleased = 17,
}

/// <summary>What a player wants one of his pets to do.</summary>
public struct PetInput : IWireRecord
{
    public byte pid;
    public Vector2 velocity;
    public Vector2 aimDirection;
    public float magnitude;
    public bool firePressed;

    public void Transfer(Wire wire)
    {
        wire.Byte(ref pid);
        wire.ExactVector(ref velocity);
        wire.ExactVector(ref aimDirection);
        wire.Magnitude(ref magnitude);
        wire.Bool(ref firePressed);
    }
}

/// <summary>One sample of a player's controls, or one press of a button.</summary>
public sealed class InputDatagram : IWireRecord
{
    public Vector2 velocity;
    public Vector2 aimDirection;
    public PressedButton pressedButton;
    public bool isRevive;

    /// <summary>The number of the movement sample; 0 in a datagram that only carries a button.</summary>
    public ushort tick;

    /// <summary>How far the aim stick is pulled, from 0 to 1.</summary>
    public float magnitude;

    public byte holdStep;
    public readonly List<PetInput> pets = [];

    /// <summary>Null when the payload's size does not fit its count of pets, or a vector is not made of sane numbers.</summary>
    public static InputDatagram? Parse(ReadOnlySpan<byte> payload)
    {
        const int sizeWithoutPets = 22, petSize = 19;
        if (payload.Length < sizeWithoutPets || payload.Length != sizeWithoutPets + petSize * payload[sizeWithoutPets - 1])
            return null;

        var input = new Wire(payload.ToArray()).Transfer(new InputDatagram());
        var isSane = IsSane(input.velocity, input.aimDirection)
            && input.pets.TrueForAll(pet => IsSane(pet.velocity, pet.aimDirection));
        return isSane ? input : null;

        static bool IsSane(Vector2 walk, Vector2 aim) => float.IsFinite(walk.LengthSquared() + aim.LengthSquared());
    }

    public void Transfer(Wire wire)
    {
        wire.ExactVector(ref velocity);
        wire.ExactVector(ref aimDirection);
        wire.Enum(ref pressedButton, bits: 7);
        wire.Flag(ref isRevive);
        wire.UInt16(ref tick);
        wire.Magnitude(ref magnitude);
        wire.Byte(ref holdStep);
        wire.List(pets);
    }
}
