namespace Roriv.Game.Framework.Pools;

/// <summary>An item that finds its own way back into its <see cref="PoolSystem{T}"/>. The pool fills in both actions.</summary>
public interface IPoolable
{
    /// <summary>The item calls it once when it is done, after switching itself off.</summary>
    Action? returnBackToPoolAct { get; set; }

    /// <summary>The item calls it when it is destroyed.</summary>
    Action? removeFromPoolAct { get; set; }
}

/// <summary>A component that may come from a pool, and tells it when it is destroyed.</summary>
public abstract class PoolableComponent : Component, IPoolable
{
    public Action? returnBackToPoolAct { get; set; }

    public Action? removeFromPoolAct { get; set; }

    protected override void OnDestroyed() => removeFromPoolAct?.Invoke();
}

/// <summary>A queue of idle components made from one template. Items come out switched off.</summary>
public sealed class PoolSystem<T>
    where T : Component
{
    public Queue<T> itemsList { get; private set; } = [];

    public Func<IElement>? mainObj { get; private set; }

    public Node? parent { get; set; }

    public void Create(int count, Func<IElement> template, Node? parent)
    {
        (mainObj, this.parent) = (template, parent);
        for (var i = 0; i < count; i++)
            AddItem(CreateItem());
    }

    /// <summary>The next idle item that still exists, or a new one.</summary>
    public T GetItem()
    {
        while (itemsList.TryDequeue(out var item))
        {
            if (item.Exists)
                return item;
        }

        return CreateItem();
    }

    public void AddItem(T item) => itemsList.Enqueue(item);

    /// <summary>Drops what has been destroyed. A pool outlives its scene, and a dead parent would keep that in memory.</summary>
    public void ClearNull()
    {
        itemsList = new(itemsList.Where(item => item.Exists));
        if (!parent.IsAlive())
            parent = null;
    }

    private T CreateItem()
    {
        var template = mainObj ?? throw new InvalidOperationException($"The pool of {typeof(T).Name} has no template yet.");
        var item = IdleCopy.Make<T>(template, parent.IsAlive() ? parent : null);
        if (item.Node.Get<IPoolable>() is { } poolable)
        {
            poolable.returnBackToPoolAct ??= () => AddItem(item);
            poolable.removeFromPoolAct ??= ClearNull;
        }

        return item;
    }
}
