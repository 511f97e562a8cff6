namespace Roriv.Game.Tests.Completeness;

public sealed class LayerTests
{
    [Theory]
    [InlineData("Framework")]
    [InlineData("Kit")]
    [InlineData("Figures")]
    [InlineData("Messages")]
    [InlineData("Session")]
    [InlineData("Services")]
    public void What_all_features_stand_on_uses_none_of_them(string folder)
    {
        const string below = "Framework|Kit|Figures|Messages|Session|Services";
        var code = GameSource.Under($"{folder}/");
        Assert.NotEmpty(code.Find("namespace "));
        Assert.Empty(code.Find($@"using (static |\w+ = )?Roriv\.Game\.(?!{below})\w+").Select(found => found.Value));
    }
}
