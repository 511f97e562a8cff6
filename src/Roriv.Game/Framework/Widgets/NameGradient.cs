using System.Runtime.CompilerServices;

namespace Roriv.Game.Framework.Widgets;

/// <summary>A named colouring of letters. Without a face, the label's own colour shows.</summary>
public sealed record GradientPreset(string Name, Gradient? Face);

/// <summary>
/// Gives the names of battle-pass owners their colours: "battlepass-1" for Premium, "battlepass-2" for Premium Plus.
/// </summary>
public sealed class NameGradient
{
    private static readonly GradientPreset Clear = new("clear", null);

    public readonly List<GradientPreset> presets =
    [
        new("battlepass-1", new Gradient(Color.Hex(0xFFF3A8), Color.Hex(0xFFA200))),
        new("battlepass-2", new Gradient(Color.Hex(0x6FF3FF), Color.Hex(0xFF7AE0), IsHorizontal: true)),
        Clear,
    ];

    /// <summary>Weak, as lists make and drop name labels by the hundred.</summary>
    private readonly ConditionalWeakTable<Label, GradientPreset> textPresets = [];

    public static NameGradient instance => Runtime.Local<NameGradient>();

    /// <summary>Styles a label by a preset's name in lower case. A styled label keeps its style until it is removed.</summary>
    public void Add(Label textmesh, string preset)
    {
        if (presets.Find(entry => entry.Name.ToLowerInvariant() == preset) is { } found && textPresets.TryAdd(textmesh, found))
            SetFont(textmesh, found);
    }

    /// <summary>Styles a name by its owner's battle pass; a free one leaves it as it is.</summary>
    public void Add(Label textmesh, SubscriptionType pass)
    {
        if (pass is SubscriptionType.Premium or SubscriptionType.PremiumPlus)
            Add(textmesh, pass == SubscriptionType.Premium ? "battlepass-1" : "battlepass-2");
    }

    public void Remove(Label textmesh)
    {
        if (textPresets.Remove(textmesh))
            SetFont(textmesh, Clear);
    }

    public void SetFont(Label? textmesh, GradientPreset preset) => textmesh?.Gradient = preset.Face;
}

/// <summary>Gives the label on its node a fixed name style.</summary>
public sealed class RTLGradientSetter(string Name = "battlepass-1") : Component
{
    protected override void OnCreated()
    {
        if (Node.Get<Label>() is { } text)
            NameGradient.instance.Add(text, Name);
    }
}
