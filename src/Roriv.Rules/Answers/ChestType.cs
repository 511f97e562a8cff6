namespace Roriv.Rules.Answers;

/// <summary>The size of a chest.</summary>
public enum ChestType
{
    None = -1,
    SmallBox,
    BigBox,
    MegaBox,
}
