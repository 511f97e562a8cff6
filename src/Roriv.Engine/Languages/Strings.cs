namespace Roriv.Engine.Languages;

/// <summary>The selected locale, and the texts of <c>content/strings</c> by table and key.</summary>
public static class Strings
{
    public static event Action<Locale>? LocaleChanged
    {
        add => Current.Changed += value;
        remove => Current.Changed -= value;
    }

    public static Locale Locale
    {
        get => Current.Locale;
        set
        {
            if (Current.Locale == value)
                return;
            Current.Locale = value;
            Stage.Root.InvalidateBranch();
            foreach (var listener in Delegate.EnumerateInvocationList(Current.Changed))
                Log.Guard(listener, value);
        }
    }

    public static bool IsRightToLeft => Locale.IsRightToLeft;

    private static Selection Current => Runtime.Local<Selection>();

    /// <summary>The text as it reads now. A missing one is an error and reads as its key.</summary>
    public static string Get(string table, string key, Locale? locale = null)
    {
        if (Find(table, key, locale) is { } text)
            return text;
        Log.Error($"Missing string {table}/{key} in {(locale ?? Locale).Language}.");
        return key;
    }

    /// <summary>For keys that may rightly be absent, such as those that a server sends.</summary>
    public static string? Find(string table, string key, Locale? locale = null) =>
        StringTable.All.GetValueOrDefault(table)?.Find(key, locale ?? Locale);

    /// <summary>The keys of a table in the order of its file.</summary>
    public static IReadOnlyList<string> Keys(string table) => StringTable.All.GetValueOrDefault(table)?.Keys ?? [];

    /// <summary>A text for a label, which then follows the locale.</summary>
    public static Phrase Entry(string table, string key) => new(() => Get(table, key));

    private sealed class Selection
    {
        public Locale Locale = Locale.Persian;
        public Action<Locale>? Changed;
    }
}
