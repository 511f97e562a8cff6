namespace Roriv.Server.Requests;

/// <summary>Players type numbers in the digits of their own keyboard.</summary>
internal static class Digits
{
    public static string ToLatin(string text) =>
        string.Concat(text.Select(letter => char.IsDigit(letter) ? (char)('0' + char.GetNumericValue(letter)) : letter));
}
