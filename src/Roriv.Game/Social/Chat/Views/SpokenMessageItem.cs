/*
 * Gathers spoken messages in one row: each call of Init adds another bubble or moving emoji to the
 * same content, at the end or on top. Build sets the row's side, and gives an avatar only to other
 * players. Bubble decides how the words are aligned and in which direction they run, while a
 * single tail is made once and moved to whichever bubble is topmost.
 */
namespace Roriv.Game.Social.Chat.Views;

/// <summary>What somebody said. Another's stands where lines start, and the player's own where they end.</summary>
public abstract class SpokenMessageItem(bool isMine) : BaseMessageItem
{
    private const float WidestBubble = 720;

    private static readonly Tone Paper = new(Palette.Cream, Palette.Cream, Palette.Sand);
    private static readonly Tone OwnPaper = new(Palette.Turquoise.Light, Palette.Turquoise.Light, Palette.Turquoise);

    private readonly Image avatar = Kit.Image(null, 72)
        .Holding(new Box(Color.Clear, radius: 16) { Edge = Palette.Night, EdgeWidth = 4 }.Fill(-2));
    private Node? tail;

    public override void Init(MessageData message, MetaDataModel? friendData, bool showTime, bool setOnTop)
    {
        if (isMine)
            name.Text = Data.Instance.SPlayerProfile.player.name;
        else
            ShowName(friendData);
        // Without metadata the avatar falls back to id 1.
        avatar.Picture = Art.Avatar(friendData?.GetAvatarId() ?? 1);

        var body = content.Add(message.IsWords ? Bubble(message.Words) : new MovingEmoji(message.Content, 150).Node);
        // Index 1 is the topmost place for a message; the tail below looks for its bubble at the
        // same index.
        if (setOnTop)
            body.SiblingIndex = 1;
        if (message.IsWords)
            (tail ??= Tail()).SetParent(content.Children[1]);
        base.Init(message, friendData, showTime, setOnTop);
    }

    protected override Node Build()
    {
        var side = isMine ? Align.End : Align.Start;
        return Row(gap: 22, isMine ? null : avatar.At(0, -12), content.Aligned(side).Holding(Heading()))
            .Padded(0, 0, 22, 0).Aligned(Align.Start).Justified(side).FillWidth();
    }

    private Node Bubble(string words)
    {
        // Alignment goes by the first character alone, and the test for empty words keeps the
        // slice from failing. Direction goes by a vote of the words: one left-to-right and two
        // right-to-left give -1 + 2 = 1, above 0, so the text runs right to left. A tie changes
        // nothing.
        var text = Kit.Paragraph(words, 30).Tinted(Palette.Night).Verbatim()
            .AlignedTo(words != "" && Utility.Instance.RTL(words[..1]) ? TextAlign.Right : TextAlign.Left);

        // A Persian sentence may well begin with a Latin name.
        if (words.Split(' ').Sum(word => Script.IsRightToLeft(word) switch { true => 1, false => -1, null => 0 }) > 0)
            text.RightToLeft = true;
        return Row(gap: 0, text).Padded(28, 9, 28, 15).WideBetween(84, WidestBubble)
            .With(new Slab(isMine ? OwnPaper : Paper) { Radius = 26 });
    }

    /// <summary>Only the first bubble points at the speaker.</summary>
    private Node Tail() => new Image(Picture.Load("menu/chat/tail")).Tinted(isMine ? OwnPaper : Paper).Sized(32, 40)
        .InEachLocale(tail =>
        {
            // The player's own tail points right in a left-to-right language and left in the
            // other; a friend's does the opposite.
            var pointsRight = isMine != Strings.IsRightToLeft;
            // The pivot is the right edge in both cases, so a scale of -1 flips the picture across
            // that edge to its other side.
            tail.Pin(pointsRight ? Anchor.TopRight : Anchor.TopLeft, 12, 8).Pivoted(Anchor.TopRight);
            tail.Node.Scale = new(pointsRight ? -1 : 1, 1);
        }).Node;
}

/// <summary>The player's own words.</summary>
public sealed class MyMessageItem() : SpokenMessageItem(isMine: true);

/// <summary>The player's own emoji.</summary>
public sealed class MyEmojiMessageItem() : SpokenMessageItem(isMine: true);

/// <summary>Another player's emoji.</summary>
public sealed class FriendEmojiMessageItem() : SpokenMessageItem(isMine: false);
