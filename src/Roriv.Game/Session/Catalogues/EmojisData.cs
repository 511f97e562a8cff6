namespace Roriv.Game.Session.Catalogues;

/// <summary>The references of the animated emojis; each loads an <see cref="EmojiAsset"/>.</summary>
public sealed class EmojisData
{
    public List<EmojiData> EmojiDatas =
        [.. EmojiAsset.All.Select(emoji => new EmojiData(emoji.Id, new($"Emoji/{emoji.Id}", () => emoji)))];

    public AssetReference? GetReference(int emojiId) => EmojiDatas.Find(emoji => emoji.id == emojiId)?.reference;
}

/// <summary>Where one animated emoji is loaded from.</summary>
public sealed record EmojiData(int id, AssetReference reference);
