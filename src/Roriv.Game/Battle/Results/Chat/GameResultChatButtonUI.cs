namespace Roriv.Game.Battle.Results.Chat;

// Not built yet: the quick chat that it opens.
/// <summary>The button on the player's own row of the result for saying something to the others.</summary>
public sealed class GameResultChatButtonUI : Component
{
    protected override Node Build() => new KitButton(Palette.Iris, Open,
        Row(gap: 8, Kit.Icon("chat", 34), Kit.Title(Strings.Entry("FinishPanel", "Chat"), 24))).Named("Chat");

    private static void Open() => Utility.Instance.SetWarningDescription("ErrorTable", "This feature is unavailable for now");
}
