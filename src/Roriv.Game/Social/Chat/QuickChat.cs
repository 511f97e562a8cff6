namespace Roriv.Game.Social.Chat;

/// <summary>What can be said with one click, in the party and on the result page.</summary>
public static class QuickChat
{
    /// <summary>Lies behind the panel, and closes it at a click.</summary>
    public static Node Shade(Action close) =>
        new Box(Palette.Night.WithAlpha(0.35f)).Fill().With(new Button(close)).Named("Close");

    public static Node Panel(Action<int> onEmoji, Action<int> onText) => Column(gap: 16,
            Kit.Heading(Strings.Entry("UI", "QuickChatTitle"), 30),
            Grid(columns: 4, gap: 12, Data.Instance.SPlayerProfile.player.emojiDeck.Select(id => ChatEmojiItem.Of(id, onEmoji))),
            Grid(columns: 2, gap: 12, PredefinedChatMessage.All(onText)))
        .Padded(24).Wide(660).With(Kit.PanelGround()).Blocking();
}
