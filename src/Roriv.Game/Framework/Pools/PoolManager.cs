namespace Roriv.Game.Framework.Pools;

/// <summary>Hands out one pool for each template name, across scenes.</summary>
public sealed class PoolManager : Singleton<PoolManager>
{
    public Dictionary<string, object> poolSystemsDict { get; } = [];

    /// <summary>The pool of a component that builds its own view, under the name of its class.</summary>
    public PoolSystem<T>? CreatePoolSystem<T>(Node? parent, int count)
        where T : Component, new() => CreatePoolSystem<T>(typeof(T).Name, () => new T(), parent, count);

    /// <summary>
    /// The pool of that name, which makes <paramref name="count"/> items only when it is new. None when the name belongs to
    /// a pool of another type.
    /// </summary>
    public PoolSystem<T>? CreatePoolSystem<T>(string name, Func<IElement> template, Node? parent, int count)
        where T : Component
    {
        var isNew = poolSystemsDict.TryAdd(name, new PoolSystem<T>());
        if (poolSystemsDict[name] is not PoolSystem<T> pool)
            return null;

        // An earlier scene's template may hold on to that scene, so the latest one is always taken.
        pool.Create(isNew ? count : 0, template, parent);
        pool.ClearNull();
        if (!isNew)
            Logger.Log($"PoolManager - CreatePoolSystem - ReferenceEquals : {pool.itemsList.Count} : {name}");
        return pool;
    }
}
