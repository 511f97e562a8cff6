namespace Roriv.Game.Heroes.Detail;

// Not built yet: the whole page.
/// <summary>The page "CharacterDetail".</summary>
public sealed class CharacterDetailPageController : UnbuiltPage
{
    /// <summary>What choosing the shown hero and skin does.</summary>
    public Action<int, int>? OnSelectCharacter;

    public void ShowCharacterData(bool state) { }
}
