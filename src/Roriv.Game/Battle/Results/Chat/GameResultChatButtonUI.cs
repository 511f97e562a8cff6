namespace Roriv.Game.Battle;

/// <summary>The button on the player's own row of the result for saying something to the others.</summary>
public sealed class GameResultChatButtonUI : Component
{
    public void OnChatButtonClick()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        PageManager.Instance.ShowPageByName(GameResultChatPanel.PageName, data: Node);
    }

    protected override Node Build() => new KitButton(Palette.Iris, OnChatButtonClick,
        Row(gap: 8, Kit.Icon("chat", 34), Kit.Title(Strings.Entry("FinishPanel", "Chat"), 24))).Named("Chat");
}
