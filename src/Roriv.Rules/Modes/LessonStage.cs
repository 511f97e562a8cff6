namespace Roriv.Rules.Modes;

/// <summary>What the first tutorial battle is teaching. Its snapshots carry the number as the first team's score.</summary>
public enum LessonStage
{
    Move = 1,
    Aim = 2,
    Tap = 3,
    Ultimate = 4,
}
