namespace Roriv.Rules.Modes;

/// <summary>The kinds of battle, with the numbers they have on the wire.</summary>
public enum GameMode
{
    None = 0,
    Fuse = 1,
    KillPoint = 2,
    OutLast = 3,
    CaptureTheFlag = 4,
    Hunt = 5,
    Tutorial1 = 6,
    Tutorial2 = 7,
    Tutorial3 = 8,
    Tutorial4 = 9,
    Football = 10,
    Try = 200,
}
