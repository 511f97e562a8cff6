namespace Roriv.Server.Chats;

/// <summary>What bots say: only quick texts and emojis, which every reader sees in his own language.</summary>
internal static class SmallTalk
{
    public static readonly TimeSpan ReplyTime = TimeSpan.FromSeconds(2);

    private const int Emojis = 12;

    public static ChatLine Chatter(this ChatLog log, string botId, Random random, DateTimeOffset now) => random.Next(2) == 0
        ? log.Add(botId, MessageType.Predefined, $"{1 + random.Next(ChatLimits.PredefinedMessages)}", now)
        : log.Add(botId, MessageType.Emoji, $"{1 + random.Next(Emojis)}", now);
}
