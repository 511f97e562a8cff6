namespace Roriv.Game.Framework.Pools;

/// <summary>Marks the component by which a copy is held in <see cref="ObjectPooling"/>.</summary>
public interface IPooledObject : IElement;

/// <summary>Queues of idle objects by tag, for bullets, effects and long lists. Objects come out switched off.</summary>
public static class ObjectPooling
{
    /// <summary>A burst of spawns should not make one object each.</summary>
    private const int Growth = 5;

    public static IReadOnlyDictionary<string, Pool> mainPools => State.Pools;

    public static IReadOnlyDictionary<string, Queue<IPooledObject>> poolDictionary => State.Idle;

    public static Node? mainParent => State.Parent;

    private static Registry State => Runtime.Local<Registry>();

    /// <summary>Forgets all pools. Copies are made under <paramref name="parent"/> from now on.</summary>
    public static void Start(Node parent)
    {
        State.Pools.Clear();
        State.Idle.Clear();
        State.Parent = parent;
    }

    /// <summary>Registers a pool and makes its first copies, unless its tag is known already.</summary>
    public static void StartPooling(Pool pool)
    {
        if (mainParent is null || !State.Pools.TryAdd(pool.tag, pool))
            return;
        State.Idle[pool.tag] = [];
        Fill(pool, pool.size);
    }

    public static IPooledObject? SpawnFromPool(string tag)
    {
        if (!State.Idle.TryGetValue(tag, out var idle))
        {
            Logger.Log("No such an Object exists to Pooling!");
            return null;
        }

        if (idle.Count <= 1)
            Fill(State.Pools[tag], Growth);
        return idle.Dequeue();
    }

    /// <summary>For what shows only for a moment: nothing comes out for old news.</summary>
    public static IPooledObject? SpawnEffect(string tag) => OldNews.IsTold ? null : SpawnFromPool(tag);

    /// <summary>The caller switches the object off.</summary>
    public static void AddToPool(string tag, IPooledObject pooled) => State.Idle.GetValueOrDefault(tag)?.Enqueue(pooled);

    private static void Fill(Pool pool, int count)
    {
        var idle = State.Idle[pool.tag];
        for (var i = 0; i < count; i++)
            idle.Enqueue(IdleCopy.Make<IPooledObject>(pool.template, mainParent));
    }

    /// <summary>A tag, the function that makes one object, and the number to make at once.</summary>
    public sealed record Pool(string tag, Func<IElement> template, int size, Node? parent = null);

    private sealed class Registry
    {
        public readonly Dictionary<string, Pool> Pools = [];
        public readonly Dictionary<string, Queue<IPooledObject>> Idle = [];
        public Node? Parent;
    }
}
