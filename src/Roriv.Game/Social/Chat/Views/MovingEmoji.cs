namespace Roriv.Game.Social.Chat.Views;

/// <summary>The emoji that a message names, in motion. One that is unknown leaves its place empty.</summary>
public sealed class MovingEmoji(string content, float size) : Component
{
    protected override Node Build() => Group().Sized(size);

    protected override void OnCreated() => Load().Forget();

    private async Task Load()
    {
        if (!int.TryParse(content, out var id) || Data.Instance.EmojisData.GetReference(id) is not { } reference)
            return;

        if (await AddressableManager.Instance.Load<EmojiAsset>(reference) is { } emoji && Exists)
            Node.Add(emoji.Instantiate(size));
    }
}
