using Roriv.Game.Social.Chat;

namespace Roriv.Game.Battle;

/// <summary>The emoji deck and the quick texts, beside the button that it is opened with.</summary>
public sealed class GameResultChatPanel : Page
{
    public const string PageName = "GameResultChatPopup";

    private Node chatPanel = null!;

    public GameResultChatPanel() => pageType = PageType.PopUp;

    /// <summary>It opens towards the middle, where there is room.</summary>
    public override void ShowPage(object? data)
    {
        if (data is not Node button)
            return;

        Root.SettleLayout();
        var point = Root.ToLocal(button.WorldRect.Center);
        var side = point.X > 0 ? -1 : 1;
        chatPanel.Pivoted(new(side > 0 ? 0 : 1, 0)).At(point.X + side * 156, point.Y - 44);
        chatPanel.Scaled(0.6f).ScaleTo(1, 0.18f).Eased(Ease.OutBack);
    }

    public void OnClickEmoji(int id)
    {
        GameResultChatManager.Instance?.SendEmoji(id);
        Back();
    }

    public void OnClickPredefinedMessage(int id)
    {
        GameResultChatManager.Instance?.SendPredefinedMessage(id);
        Back();
    }

    protected override Node BuildView() =>
        Group(QuickChat.Shade(Back), chatPanel = QuickChat.Panel(OnClickEmoji, OnClickPredefinedMessage));
}
