using Roriv.Game.Heroes.Detail;

namespace Roriv.Game.Heroes.List;

/// <summary>
/// A hero's card in the list: his portrait in his colour over a few facts. It is filled anew whenever it is shown.
/// </summary>
public abstract class CharacterSelectBaseController(Hero heroData, float height) : Component
{
    protected const float Width = 280;
    private const float NameTop = PortraitCard.PortraitHeight - 42;

    private readonly Node face = Group();

    public Hero heroData { get; } = heroData;

    protected Image heroIcon { get; } = new(Cast.Hero(heroData.id)?.Bust());

    protected virtual Tone Tone => heroData.Tone;

    protected abstract void OnClick();

    /// <summary>The lines under the portrait.</summary>
    protected abstract IEnumerable<IElement?> Facts();

    /// <summary>What is pinned on the card.</summary>
    protected abstract IEnumerable<IElement?> Marks();

    protected override Node Build()
    {
        var card = PortraitCard.Of(Tone, edge: Tone, PortraitCard.Bust(heroIcon), face);
        return Kit.Pressable(card.Sized(Width, height), OnClick).Named($"Hero {heroData.id}");
    }

    protected override void OnEnabled() => SetData();

    public void SetData()
    {
        var hasSkins = OwnedHeroes.ShowableSkins(heroData.id).Any();
        face.DestroyChildren();
        face.Holding(
        [
            PortraitCard.Facts(Facts()),
            hasSkins ? SkinMark().Pin(Anchor.TopRight, 16, NameTop - 2).Mirrored() : null,
            .. Marks(),
        ]);
    }

    protected void OpenDetail(int skinId = 0, bool isReleaseSoon = false)
    {
        PageManager.Instance.ShowPageByName(
            CharacterDetailPageController.PageName, saveLast: true,
            new CharacterDetailPageData(heroData.id, skinId, isReleaseSoon));
        AudioManager.Sfx("SFX_Correct_Button");
    }

    protected static Label NameOnPortrait(Phrase name) =>
        Kit.Title(name, 32).WideBetween(0, 190).Pin(Anchor.TopLeft, 22, NameTop).Mirrored();

    private static Node SkinMark() => Group(Kit.Icon("skin", 36)).Sized(48).With(Kit.Card(Box.Round));
}
