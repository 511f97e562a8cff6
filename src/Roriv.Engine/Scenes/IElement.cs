using System.Diagnostics.CodeAnalysis;

namespace Roriv.Engine.Scenes;

/// <summary>Anything that has a place in the tree: a node, or a component standing for its node.</summary>
public interface IElement
{
    Node Node { get; }

    /// <summary>False from the moment it is destroyed.</summary>
    bool Exists { get; }
}

public static class ElementExtensions
{
    /// <summary>There is one, and it has not been destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this IElement? element) => element is { Exists: true };

    public static void SetActive(this IElement element, bool active) => element.Node.SetActive(active);
}
