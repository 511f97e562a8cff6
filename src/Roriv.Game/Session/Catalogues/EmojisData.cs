namespace Roriv.Game.Session.Catalogues;

/// <summary>The animated emojis.</summary>
public sealed class EmojisData
{
    public List<EmojiData> EmojiDatas = [];

    public AssetReference? GetReference(int emojiId) => EmojiDatas.Find(emoji => emoji.id == emojiId)?.reference;
}

/// <summary>What builds one animated emoji.</summary>
public sealed record EmojiData(int id, AssetReference reference);
