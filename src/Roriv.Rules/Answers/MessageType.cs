namespace Roriv.Rules.Answers;

/// <summary>What a line of a chat holds.</summary>
public enum MessageType
{
    Text,
    Predefined,
    Emoji,
    Event,
}
