/*
 * Tests the helper behind Utility.Instance: versions, localized dates and digits, numbers in
 * texts, prices before a discount, gem prices and deep copies. Several tests first set state that
 * the helper reads from elsewhere, such as the build, the locale or the player's data, so that has
 * to happen before the call. The private types at the end give the copy test a graph with
 * inheritance, collections and a delegate.
 */
namespace Roriv.Game.Tests.Framework;

public sealed class UtilityTests : EmptyGameTest
{
    private static Utility Helper => Utility.Instance;

    [Theory]
    [InlineData("2.5.0", 1)]
    [InlineData("2.4", 0)]
    [InlineData("2.4.70", 0)]
    [InlineData("1.99.0", -1)]
    [InlineData("", -1)]
    public void Versions_compare_by_their_first_two_numbers(string version, int expected)
    {
        // The sign is that of the argument against this build: 2.5.0 gives 1, 1.99.0 gives -1
        // because the first number decides, and 2.4.70 gives 0 because the third is ignored. An
        // empty version counts as older.
        BuildSettings.Current.Build = new("2.4.9");
        Assert.Equal(expected, Helper.CompareMajorVersion(version));
    }

    [Theory]
    [InlineData("en", "2023/9/27", "2:05 PM", "12 12", "1,234,567")]
    [InlineData("tr", "2023/9/27", "2:05 ÖS", "12 12", "1.234.567")]
    [InlineData("fa", "1402/7/5", "2:05 ب.ظ", "۱۲ ۱۲", "1٬234٬567")]
    public void Dates_digits_and_large_numbers_follow_the_locale(
        string locale, string date, string time, string digits, string number)
    {
        Strings.Locale = Locale.Find(locale)!;
        var moment = new DateTime(2023, 9, 27, 14, 5, 0);
        Assert.Equal((date, time), (Helper.GetLocalizeDate(moment), Helper.GetLocalizeTime(moment)));
        // The input mixes Latin and Persian digits, so each locale has to convert one half and
        // leave the other alone.
        Assert.Equal(digits, Helper.ConvertDigits("12 ۱۲"));
        Assert.Equal((number, "999"), (Helper.GroupDigits(1_234_567), Helper.GroupDigits(999)));
        // The default date lies before the first year of the Persian calendar, which .NET's
        // PersianCalendar refuses, so a fixed 1/1/1 is expected in each locale.
        Assert.Equal("1/1/1", Helper.GetLocalizeDate(default));
    }

    /// <summary>
    /// Digits of either script and a thousands separator are read. A percent sign without a digit
    /// is no percentage: it gives false and 0.
    /// </summary>
    [Theory]
    [InlineData("۲۵%", true, 25)]
    [InlineData("1,200", false, 1200)]
    [InlineData("%", false, 0)]
    public void A_number_is_read_out_of_a_text(string text, bool isPercent, int number) =>
        Assert.Equal((isPercent, number), (Helper.ExtractAndConvertNumber(text, out var result), result));

    /// <summary>
    /// A percentage is undone by division: 60 / 0.75 = 80, and the nearest multiple of 50 is 100,
    /// while 54 gives 72 and so 50. Unrounded, 55 gives 73.3, written as 74. Otherwise off is a
    /// factor, as in 4.99 x 2 = 9.98. The cases with 100 percent and with a step of 0 must end in
    /// zero, not in an infinite or undefined number.
    /// </summary>
    [Theory]
    [InlineData(60, 25, true, true, false, 50, "100")]
    [InlineData(54, 25, true, true, false, 50, "50")]
    [InlineData(55, 25, true, false, false, 50, "74")]
    [InlineData(4.99f, 2, false, false, true, 1, "9.98")]
    [InlineData(12_345_678, 1, false, true, false, 2, "12345678")]
    [InlineData(30, 2, false, false, true, 0, "0.00")]
    [InlineData(0, 100, true, true, false, 50, "0")]
    public void The_price_before_a_discount_is_rounded(
        float price, float off, bool percent, bool round, bool sku, int step, string text) =>
        Assert.Equal(text, Helper.RoundPrice(price, off, percent, round, sku, step));

    [Fact]
    public void A_shortfall_is_priced_in_gems_and_a_missing_rate_is_no_negative_price()
    {
        Data.Instance.SPlayerProfile.player.gold = 400;
        Assert.True(Helper.HasEnoughResource(CurrencyType.Gold, 400));
        Assert.False(Helper.HasEnoughResource(CurrencyType.Gold, 401) || Helper.HasEnoughResource(CurrencyType.Cash, 0));
        Assert.Equal(0, Helper.GetExChangeGemValue(ExchangeType.Gold, 1001));

        // The rate has no goalValue yet, so dividing by it would not give a usable price; the
        // expected answer is 0.
        var rate = new ExChangeModel { baseType = ExchangeType.Gem, goalType = ExchangeType.Gold };
        Data.Instance.ExChangeData.exChangeData = [rate, new() { baseType = ExchangeType.ChestTime, goalValue = 0.01f }];
        Assert.Equal(0, Helper.GetExChangeGemValue(ExchangeType.Gold, 1001));
        rate.goalValue = 50;
        // Just the shortfall is priced: 1001 - 400 = 601, and 601 / 50 = 12.02 is rounded up to
        // 13. Chest time is multiplied instead: 150 x 0.01 = 1.5, rounded up to 2.
        Assert.Equal(13, Helper.GetExChangeGemValue(ExchangeType.Gold, 1001));
        Assert.Equal(2, Helper.GetExChangeGemValue(ExchangeType.ChestTime, 150));
    }

    [Fact]
    public void A_deep_copy_shares_nothing_but_delegates()
    {
        var source = new Basket { Label = new("old"), Callback = Note("called"), Spare = null };
        // The list is declared for the base model but holds a derived one, so a copy made by
        // declared type would fail the exact IsType check below.
        source.ByName["a"] = [new SkinExchangeModel { goalValue = 3 }];
        var copy = Helper.DeepCopy(source);
        // The source is changed after the copy, once deep inside and once at the top, so anything
        // still shared shows up in the copy.
        source.ByName["a"][0].goalValue = 4;
        source.ByName["b"] = [];

        Assert.Equal(3, Assert.IsType<SkinExchangeModel>(Assert.Single(copy.ByName).Value[0]).goalValue);
        Assert.Same(source.Callback, copy.Callback);
        Assert.Equal(source.Label, copy.Label);
        // Records compare by value, so equality alone would not tell a copied label from a shared
        // one.
        Assert.NotSame(source.Label, copy.Label);
        // Spare is null in the source although its initializer makes an empty list; the copy must
        // not come out with the null.
        Assert.NotNull(copy.Spare);
        Assert.Equal("tr", Helper.Clone(new LanguageData { Code = "tr" }).Code);
    }

    private sealed record Tag(string Text);

    /// <summary>
    /// Puts an init-only property into a base class, so the copy has to reach inherited state as
    /// well as the fields of Basket.
    /// </summary>
    private class Labelled
    {
        public Tag? Label { get; init; }
    }

    private sealed class Basket : Labelled
    {
        public Dictionary<string, List<ExChangeModel>> ByName = [];
        public List<int>? Spare = [];
        public Action? Callback;
    }
}
