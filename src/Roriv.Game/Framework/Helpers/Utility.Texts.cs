using System.Globalization;

namespace Roriv.Game.Framework.Helpers;

// Localised texts, warnings, dates and digits.
public sealed partial class Utility
{
    private static readonly PersianCalendar Persian = new();

    private bool hasRefreshedLocale;

    private static bool IsPersian => Strings.Locale == Locale.Persian;

    /// <summary>The text in the selected locale. A missing one is logged and reads as its key.</summary>
    public string GetStringFromLocalizedTable(string tableName, string key)
    {
        var text = Strings.Find(tableName, key);
        if (text is null)
            Logger.LogError($"{key} is not exist in table of {tableName}");
        return text ?? key;
    }

    /// <summary>Shows the toast for a failure of which there is nothing more to say.</summary>
    public void SetWarningDescription() => SetWarningDescription("ErrorTable", "something wrong, try again");

    /// <summary>For a link or a feature that this build doesn't have.</summary>
    public void ShowUnavailable() => SetWarningDescription("ErrorTable", "This feature is unavailable for now");

    /// <summary>Shows the text of a key as a toast, unless it is empty.</summary>
    public void SetWarningDescription(string tableName, string description, TextType type = TextType.Warning)
    {
        if (GetStringFromLocalizedTable(tableName, description) is { Length: > 0 } message)
            SetWarningDescription(message, type);
    }

    /// <summary>Shows a text as a toast, as it is.</summary>
    public void SetWarningDescription(string message, TextType type) => ToastTextManager.Instance.ShowText(message, type);

    /// <summary>Such as 2023/9/27, or in Persian 1402/7/5.</summary>
    public string GetLocalizeDate(DateTime date)
    {
        var (year, month, day, _, _, _) = GetLocalizeDateTime(date, IsPersian);
        return $"{year}/{month}/{day}";
    }

    /// <summary>Such as 9:05 AM or 2:30 PM.</summary>
    public string GetLocalizeTime(DateTime time) =>
        $"{(time.Hour + 11) % 12 + 1}:{time.Minute:00} {Strings.Get("UI", time.Hour >= 12 ? "PM" : "AM")}";

    public (int year, int month, int day, int hour, int minute, int second) GetLocalizeDateTime(
        DateTime date, bool persianCalender)
    {
        if (!persianCalender)
            return (date.Year, date.Month, date.Day, date.Hour, date.Minute, date.Second);

        // That calendar begins in the year 622, and a server may name an earlier date.
        date = date < Persian.MinSupportedDateTime ? Persian.MinSupportedDateTime : date;
        return (Persian.GetYear(date), Persian.GetMonth(date), Persian.GetDayOfMonth(date), date.Hour, date.Minute, date.Second);
    }

    /// <summary>Whether the text holds a character of the Arabic script anywhere.</summary>
    public bool RTL(string value) => value.Any(c => c is (>= '\u0600' and <= '\u06FF') or (>= '\u0750' and <= '\u077F')
        or (>= '\uFB50' and <= '\uFC3F') or (>= '\uFE70' and <= '\uFEFC'));

    public string PersianToEnglishDigit(string persianStr) => Script.WithLatinDigits(persianStr);

    /// <summary>The text with the digits of the selected locale.</summary>
    public string ConvertDigits(string str) => IsPersian ? Script.WithPersianDigits(str) : PersianToEnglishDigit(str);

    /// <summary>With its thousands apart, such as 12,345, or in Turkish 12.345.</summary>
    public string GroupDigits(int number) => number.ToString("#,0", new NumberFormatInfo
    {
        NumberGroupSeparator = Strings.Locale == Locale.Turkish ? "." : IsPersian ? "٬" : ",",
    });

    /// <summary>Reads all digits of a text as one number. True when that worked and the text is a percentage.</summary>
    public bool ExtractAndConvertNumber(string input, out int result)
    {
        if (int.TryParse(PersianToEnglishDigit(string.Concat(input.Where(char.IsDigit))), out result))
            return input.Contains('%');
        Logger.LogWarning($"Unable to extract a valid number from: {input}");
        return false;
    }

    /// <summary>
    /// Makes everything that follows the locale load again, by leaving it and coming back. It is tried only once.
    /// </summary>
    public void ChangeLocalization(Action? callback)
    {
        if (hasRefreshedLocale)
            return;
        hasRefreshedLocale = true;
        var selected = Strings.Locale;
        Logger.LogError("Utility - ChangeLocalization: RTLFontChanger.changeLocalizeCount == 0");
        Strings.Locale = Locale.All.First(locale => locale != selected);
        Logger.LogError("Utility - ChangeLocalization: RTLFontChanger.changeLocalizeCount == 1");
        Strings.Locale = Locale.Find(SaveManager.Load<LanguageData>("LanguageValue")?.Code) ?? selected;
        callback?.Invoke();
    }
}
