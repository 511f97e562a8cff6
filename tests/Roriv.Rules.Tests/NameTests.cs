namespace Roriv.Rules.Tests;

public class NameTests
{
    [Theory]
    [InlineData("  abc ", WarningType.None)]
    [InlineData("a$b & 14 signs", WarningType.None)]
    [InlineData("می\u200Cروم ۷", WarningType.None)]
    [InlineData("ab ", WarningType.ShortName)]
    [InlineData("...", WarningType.ShortName)]
    [InlineData("\u200C\u200D\u200C", WarningType.ShortName)]
    [InlineData("fifteen letters", WarningType.LargeName)]
    [InlineData("a/b", WarningType.IllegalCharacter)]
    [InlineData("ab😀", WarningType.IllegalCharacter)]
    [InlineData("two\nlines", WarningType.IllegalCharacter)]
    [InlineData("two\u2028lines", WarningType.IllegalCharacter)]
    [InlineData("two\u2029lines", WarningType.IllegalCharacter)]
    [InlineData("turned\u202E", WarningType.IllegalCharacter)]
    [InlineData("\u3164\u3164\u3164", WarningType.IllegalCharacter)]
    [InlineData("Иван", WarningType.IllegalCharacter)]
    [InlineData("張偉明", WarningType.IllegalCharacter)]
    [InlineData("Şükrü Ağa", WarningType.None)]
    [InlineData("مُحَمَّد", WarningType.None)]
    [InlineData("مّ\u200Dََد", WarningType.IllegalCharacter)]
    public void Names_can_be_read_on_one_line(string name, WarningType expected) =>
        Assert.Equal((expected == WarningType.None, expected), (StringUtility.CheckLetters(name, out var warning), warning));
}
