namespace Roriv.Game.Framework.Pools;

/// <summary>Makes the objects that wait in pools.</summary>
internal static class IdleCopy
{
    /// <summary>
    /// The copy is switched off before it enters the tree, so its hooks first run when it is used. Were it woken here, one that
    /// returns itself when it is disabled would stand in its queue twice.
    /// </summary>
    public static T Make<T>(Func<IElement> template, Node? parent)
        where T : class
    {
        var copy = template().Node;
        copy.SetActive(false);
        copy.SetParent(parent);
        return copy.Get<T>() ?? throw new InvalidOperationException($"The pooled {copy.Path} has no {typeof(T).Name}.");
    }
}
