using System.Text.RegularExpressions;
using Roriv.Game.Battle;
using Roriv.Game.Framework.Pages;

namespace Roriv.Game.Tests.Completeness;

/// <summary>Global events and pages are linked by name, where a slip of the pen would go unnoticed.</summary>
public sealed class LinkTests
{
    /// <summary>The other end may be a line of a table, as that of the features which the trophy road unlocks.</summary>
    [Theory]
    [InlineData("SendGlobalEvent")]
    [InlineData("RegisterGlobalEvent|Listen")]
    [InlineData("new", @"flags => [^,]+,")]
    public void Every_event_has_another_end(string calls, string first = "") => Assert.All(
        GameSource.All.ArgumentsAfter($@"\b({calls})\({first}").CountBy(name => name),
        name => Assert.True(GameSource.All.Literals(name.Key).Count > name.Value, name.Key));

    [Fact]
    public void Every_page_that_is_opened_by_name_exists()
    {
        using var game = Playtest.InLobby();
        var known = PageManager.Instance.pageList.Select(page => page.pageName)
            .Concat(AssetCatalogue.DefinedKeys.Select(key => key.Split('/')[^1])).ToHashSet();

        const string calls = "ShowPageByName|ShowLastPage|GetPageByName|ConfirmAndOpen|DrawerButton";
        var opened = GameSource.All.ArgumentsAfter($@"\b({calls}|Open)\(\s*").Concat(GameSource.All
            .Find($@"\b(?:{calls})\(\s*nameof\((\w+)\)|\b(?:{calls}|Open)\(\s*([A-Z]\w+)\.PageName").Select(NameOf));

        // That one is part of the battle's scene.
        Assert.Empty(opened.Except(known).Except([GameAchievementManager.PageName]));
    }

    private static string NameOf(Match opened) => opened.Groups[1].Success
        ? opened.Groups[1].Value
        : (string)typeof(Page).Assembly.GetTypes().First(type => type.Name == opened.Groups[2].Value)
            .GetField("PageName")!.GetRawConstantValue()!;
}
