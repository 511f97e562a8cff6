namespace Roriv.Engine.Scenes;

public sealed partial class Node
{
    /// <summary>The first component of that type or interface on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T match)
                return match;
        }

        return null;
    }

    /// <summary>On this node or its nearest ancestor that has one.</summary>
    public T? GetInParent<T>() where T : class => Get<T>() ?? Parent?.GetInParent<T>();

    /// <summary>On this node or below it.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class =>
        GetAllInChildren<T>(includeInactive).FirstOrDefault();

    /// <summary>On this node and below it, in tree order.</summary>
    public IEnumerable<T> GetAllInChildren<T>(bool includeInactive = false) where T : class =>
        Branch(includeInactive).SelectMany(node => node.components).OfType<T>();

    /// <summary>The first node of that name in this branch, switched on or not.</summary>
    public Node? Find(string name) => Branch(includeInactive: true).FirstOrDefault(node => node.Name == name);

    /// <summary>
    /// This node and all below it, in tree order. It is a snapshot: the tree may be changed while going through it.
    /// </summary>
    public List<Node> Branch(bool includeInactive = false)
    {
        var found = new List<Node>();
        Collect(this);
        return found;

        void Collect(Node node)
        {
            found.Add(node);
            foreach (var child in node.children)
            {
                if (includeInactive || child.ActiveSelf)
                    Collect(child);
            }
        }
    }
}
