/*
 * Lays out name, text and time in one padded well for events, and fills it for team chat. The team
 * version finds the sender among the chat's members and turns the message's content into a phrase.
 */
namespace Roriv.Game.Social.Chat.Views;

/// <summary>Something that happened, told in the middle of the chat.</summary>
public abstract class EventMessageItem : BaseMessageItem
{
    protected readonly Label textMessage = Kit.Paragraph("", 26).Tinted(Palette.Cream).Verbatim();

    protected override Node Build() => Row(gap: 0,
        content.Holding(Row(gap: 14, name, textMessage, time)).Padded(28, 10).WideBetween(200, 900).With(Kit.Well(26)))
        .FillWidth();
}

/// <summary>Somebody joined or left the party, or was removed from it.</summary>
public sealed class TeamChatEventMessage : EventMessageItem
{
    public override void Init(MessageData message, MetaDataModel? friendData, bool showTime, bool setOnTop)
    {
        base.Init(message, friendData, showTime, setOnTop);
        // A sender who isn't among the members can't be named, so the row hides before any text is
        // set.
        if (Data.Instance.STeamUp.STeamUpChat.Members.GetValueOrDefault(message.SenderId) is not { } member)
        {
            Node.SetActive(false);
            return;
        }

        ShowName(member);
        // The content is a code in text form: "1" gives "left team", and an unknown one leaves
        // only the name.
        textMessage.Phrase = message.Content switch
        {
            "0" => Strings.Entry("TeamChat", "joind to team"),
            "1" => Strings.Entry("TeamChat", "left team"),
            "2" => Strings.Entry("TeamChat", "kicked"),
            _ => "",
        };
    }
}
