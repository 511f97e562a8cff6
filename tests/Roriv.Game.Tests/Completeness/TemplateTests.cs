namespace Roriv.Game.Tests.Completeness;

/// <summary>Whatever is missing logs an error, which fails the test.</summary>
public sealed class TemplateTests
{
    [Fact]
    public void Every_template_and_the_lobby_can_be_built_with_all_their_texts()
    {
        using var game = Playtest.InLobby();
        var asleep = new Node();
        foreach (var key in AssetCatalogue.DefinedKeys)
            AssetCatalogue.Instantiate(new AssetLabelReference(key), asleep);

        Assert.NotNull(asleep.GetInChildren<ExitGamePopUp>());
        ReadAllLabels(asleep);
        ReadAllLabels(Stage.Root);
    }

    [Fact]
    public void A_battle_has_the_texts_of_what_it_does_not_show_yet()
    {
        using var game = Playtest.JoiningBattle(new Fight(GameMode.Hunt));
        ReadAllLabels(Stage.Root);
    }

    /// <summary>A label looks its text up only when it is read, so a hidden one would keep a wrong key to itself.</summary>
    private static void ReadAllLabels(Node root) =>
        Assert.NotEmpty(root.GetAllInChildren<Label>(includeInactive: true).Select(label => $"{label.Phrase}").ToList());
}
