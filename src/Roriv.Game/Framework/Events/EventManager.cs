namespace Roriv.Game.Framework.Events;

/// <summary>Named events with one value, by which features tell each other of changes without knowing each other.</summary>
public sealed class EventManager : Singleton<EventManager>
{
    /// <summary>The listeners outlive any one manager.</summary>
    private static Dictionary<string, Action<object?>?> Events => Runtime.Local<Registry>().eventDictionary;

    /// <summary>A listener added twice is called twice.</summary>
    public void RegisterGlobalEvent(string eventName, Action<object?> listener)
    {
        Trace(nameof(RegisterGlobalEvent), eventName);
        Events[eventName] = Events.GetValueOrDefault(eventName) + listener;
    }

    /// <summary>Removes the listener, however often it was added.</summary>
    public void RemoveGlobalEvent(string eventName, Action<object?> listener)
    {
        Trace(nameof(RemoveGlobalEvent), eventName);
        if (Events.TryGetValue(eventName, out var listeners))
            Events[eventName] = (Action<object?>?)Delegate.RemoveAll(listeners, listener);
    }

    /// <summary>
    /// Calls the listeners at once, in the order in which they were added. One that fails does not stop the rest.
    /// </summary>
    public void SendGlobalEvent(string eventName, object? value = null)
    {
        Trace(nameof(SendGlobalEvent), eventName);
        foreach (var listener in Delegate.EnumerateInvocationList(Events.GetValueOrDefault(eventName)))
            Log.Guard(listener, value);
    }

    private static void Trace(string operation, string eventName) =>
        Logger.Log($"EventManager {operation} - Event Name Is: {eventName}");

    private sealed class Registry
    {
        public readonly Dictionary<string, Action<object?>?> eventDictionary = [];
    }
}
