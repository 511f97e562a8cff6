using Roriv.Game.Lobby.Stand;

namespace Roriv.Game.Heroes.List;

/// <summary>
/// A hero's card in the list: his portrait in his colour over a few facts. It is filled anew whenever it is shown.
/// </summary>
public abstract class CharacterSelectBaseController(Hero heroData, float height) : Component
{
    protected const float Width = 280;
    private const float PortraitHeight = 236;

    private readonly Node face = Group().Fill();

    public Hero heroData { get; } = heroData;

    protected Image heroIcon { get; } = new(Cast.Hero(heroData.id)?.Portrait());

    protected abstract void OnClick();

    /// <summary>The lines under the portrait.</summary>
    protected abstract IEnumerable<IElement?> Facts();

    /// <summary>What is pinned on the card.</summary>
    protected abstract IEnumerable<IElement?> Marks();

    protected override Node Build()
    {
        var tone = heroData.Tone;
        var portrait = Group(
                Kit.Rays(Color.White.WithAlpha(0.4f), 460),
                heroIcon.Sized(PortraitHeight + 16).Pin(Anchor.Bottom, 0, -6))
            .With(new Box(new Gradient(tone.Dark, tone.Base), radius: 18))
            .Tall(PortraitHeight).FillWidth(9).Pin(Anchor.Top, 0, 9).Clipped(18);
        var card = Group(new Box(Palette.Indigo, radius: 24) { Edge = tone, EdgeWidth = 5 }.Fill(3), portrait, face)
            .With(new Box(Palette.Night, radius: 27)).Sized(Width, height);
        return Kit.Pressable(card, OnClick).Named($"Hero {heroData.id}");
    }

    protected override void OnEnabled() => SetData();

    protected void SetData()
    {
        var hasSkins = OwnedHeroes.ShowableSkins(heroData.id).Any();
        face.DestroyChildren();
        face.Holding(
        [
            Column(gap: 6, Facts()).Fill(20, PortraitHeight + 14, 20, 14),
            hasSkins ? Kit.Icon("theme", 44).Pin(Anchor.TopRight, 16, PortraitHeight - 42).Mirrored() : null,
            .. Marks(),
        ]);
    }

    protected void OpenDetail(int skinId = 0, bool isReleaseSoon = false)
    {
        PageManager.Instance.ShowPageByName(
            "CharacterDetail", saveLast: true, new CharacterDetailPageData(heroData.id, skinId, isReleaseSoon));
        AudioManager.Sfx("SFX_Correct_Button");
    }

    protected static Label NameOnPortrait(Phrase name) =>
        Kit.Title(name, 32).WideBetween(0, 190).Pin(Anchor.TopLeft, 22, PortraitHeight - 42).Mirrored();
}
