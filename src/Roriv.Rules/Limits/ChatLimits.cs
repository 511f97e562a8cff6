namespace Roriv.Rules.Limits;

/// <summary>What a player may say in any chat.</summary>
public static class ChatLimits
{
    /// <summary>Of a typed text.</summary>
    public const int CharacterLimit = 200;

    /// <summary>The texts that are said by one click have the numbers from 1 to this.</summary>
    public const int PredefinedMessages = 8;
}
