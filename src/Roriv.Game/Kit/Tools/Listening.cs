namespace Roriv.Game;

/// <summary>Points at one callback field of an object: <c>socket => ref socket.GetHeroesComplete</c>.</summary>
public delegate ref TCallback? CallbackOf<in TSource, TCallback>(TSource source) where TCallback : Delegate;

/// <summary>Listeners that end with their component.</summary>
public static class Listening
{
    /// <summary>Listens to a global event of the <see cref="EventManager"/>.</summary>
    public static void Listen(this Component owner, string eventName, Action<object?> listener)
    {
        Action<object?> whileAlive = value =>
        {
            if (owner.Exists)
                listener(value);
        };
        EventManager.Instance.RegisterGlobalEvent(eventName, whileAlive);
        owner.WhenDestroyed(() => EventManager.Instance.RemoveGlobalEvent(eventName, whileAlive));
    }

    /// <inheritdoc cref="Listen(Component, string, Action{object})"/>
    public static void Listen(this Component owner, string eventName, Action listener) =>
        owner.Listen(eventName, _ => listener());

    /// <summary>Adds a listener to a callback field of <paramref name="source"/>.</summary>
    public static void Listen<TSource, TCallback>(
        this Component owner, TSource source, CallbackOf<TSource, TCallback> callback, TCallback listener)
        where TCallback : Delegate
    {
        callback(source) = (TCallback)Delegate.Combine(callback(source), listener);
        owner.WhenDestroyed(() => callback(source) = (TCallback?)Delegate.Remove(callback(source), listener));
    }

    /// <summary>For texts that are put together in code. Labels with a <see cref="Phrase"/> follow by themselves.</summary>
    public static void ListenToLocale(this Component owner, Action listener)
    {
        Action<Locale> onChange = _ => listener();
        Strings.LocaleChanged += onChange;
        owner.WhenDestroyed(() => Strings.LocaleChanged -= onChange);
    }

    /// <summary>Does it now and in each new locale, for a look that has a direction but that no layout mirrors.</summary>
    public static T InEachLocale<T>(this T owner, Action<T> adjust) where T : Component
    {
        owner.ListenToLocale(() => adjust(owner));
        adjust(owner);
        return owner;
    }
}
