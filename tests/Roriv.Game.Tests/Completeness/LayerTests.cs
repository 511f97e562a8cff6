namespace Roriv.Game.Tests.Completeness;

public sealed class LayerTests
{
    private static readonly string[] Below = ["Framework", "Kit", "Figures", "Messages", "Session", "Services"];

    /// <summary>Imported or written out, as in "Shop.ShopManager".</summary>
    [Fact]
    public void What_all_features_stand_on_uses_none_of_them()
    {
        var folders = GameSource.Paths.Where(path => path.Contains('/')).Select(path => path.Split('/')[0]).ToHashSet();
        Assert.Superset(Below.ToHashSet(), folders);
        var code = Below.Select(folder => GameSource.Under($"{folder}/")).ToList();
        foreach (var feature in folders.Except(Below))
        {
            var types = GameSource.Under($"{feature}/").Find(@"\b(?:class|record|struct|enum|interface|delegate \S+) (\w+)")
                .Select(type => type.Groups[1].Value).ToHashSet();
            Assert.Empty(code.SelectMany(files => files.Find($@"Roriv\.Game\.{feature}\b|\b{feature}\.(\w+)"))
                .Where(found => !found.Groups[1].Success || types.Contains(found.Groups[1].Value)).Select(found => found.Value));
        }
    }
}
