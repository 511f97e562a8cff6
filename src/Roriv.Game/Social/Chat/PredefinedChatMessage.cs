namespace Roriv.Game.Social.Chat;

/// <summary>The button of one quick text, which each reader sees in his own language.</summary>
public sealed class PredefinedChatMessage(int id) : Component
{
    public readonly int id = id;

    private Action<int>? _onClick;

    /// <summary>A button for each quick text.</summary>
    public static List<PredefinedChatMessage> All(Action<int> onClick) =>
    [
        .. Enumerable.Range(1, ChatLimits.PredefinedMessages)
            .Select(id => new PredefinedChatMessage(id).Set(button => button.Init(onClick))),
    ];

    public static string TextOf(string number) => Strings.Find("PredefinedMessages", $"message-{number}") ?? "";

    public void Init(Action<int> onClick) => _onClick = onClick;

    public void OnClick() => _onClick?.Invoke(id);

    protected override Node Build() =>
        Kit.PlainButton(new Phrase(() => TextOf($"{id}")), OnClick, height: 64).Wide(300).Named($"Quick {id}");
}
