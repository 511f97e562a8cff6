namespace Roriv.Engine.Languages;

/// <summary>What a label says: a fixed text (any string converts to one), or one that is read anew in each locale.</summary>
public readonly struct Phrase
{
    private readonly object? source;

    public Phrase(Func<string> read) => source = read;

    private Phrase(string? text) => source = text;

    public static implicit operator Phrase(string? text) => new(text);

    /// <summary>Fills in a placeholder, which is given with its braces: <c>With("{count}", 3)</c>.</summary>
    public Phrase With(string placeholder, object value)
    {
        var template = this;
        return new(() => template.ToString().Replace(placeholder, value.ToString()));
    }

    public override string ToString() => source is Func<string> read ? read() : (string?)source ?? "";
}
