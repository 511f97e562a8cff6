namespace Roriv.Game.Tests.Completeness;

/// <summary>Global events and pages are linked by name, where a slip of the pen would go unnoticed.</summary>
public sealed class LinkTests
{
    /// <summary>The other end may be a line of a table, as that of the features which the trophy road unlocks.</summary>
    [Theory]
    [InlineData("SendGlobalEvent")]
    [InlineData("RegisterGlobalEvent|Listen")]
    public void Every_event_has_another_end(string calls) => Assert.All(
        GameSource.All.ArgumentsAfter($@"\b({calls})\(").CountBy(name => name),
        name => Assert.True(GameSource.All.Literals(name.Key).Count > name.Value, name.Key));

    [Fact]
    public void Every_page_that_is_opened_by_name_exists()
    {
        using var game = Playtest.InLobby();
        var known = PageManager.Instance.pageList.Select(page => page.pageName)
            .Concat(AssetCatalogue.DefinedKeys.Select(key => key.Split('/')[^1])).ToHashSet();

        var opened = GameSource.All.ArgumentsAfter(@"\b(ShowPageByName|ShowLastPage|GetPageByName|ConfirmAndOpen|Open)\(\s*");

        Assert.Empty(opened.Except(known));
    }
}
