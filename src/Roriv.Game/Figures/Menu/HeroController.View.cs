/*
 * Assembles the hero's rig, shadows, particle sets and audio, and Build puts them under one node.
 * The names in the sound and dialogue lists are the keys that the reactions pass to PlayEffects,
 * PlaySFX and PlayDialogue, so rename them together.
 */
using Roriv.Engine.Sound;

namespace Roriv.Game.Figures.Menu;

public sealed partial class HeroController
{
    public readonly Rig hero;
    public readonly SkeletonMaterialReplacement materialReplacement;
    public readonly AudioSource sfxAudioSource = new();
    public readonly AudioSource dialogueAudioSource = new();
    public readonly Node menuShadow;
    public readonly ResultShadow resultShadow;
    public readonly List<HeroParticlesModel> particles;
    public readonly List<HeroDialoguesModel> dialoguesOnAnimation;

    public readonly List<HeroSFXModel> sfxOnAnimation =
    [
        new("OnSelect", AudioClip.Load("SFX_Menu_Select")),
        new("OnIdle2", AudioClip.Load("SFX_Menu_Idle2")),
        new("OnPortal", AudioClip.Load("SFX_Teleport")),
        new("OnUpgrade", AudioClip.Load("SFX_Menu_PowerUp")),
        new("OnHappy", AudioClip.Load("SFX_Menu_Happy")),
        new("OnSad", AudioClip.Load("SFX_Menu_Sad")),
    ];

    /// <param name="height">Of the drawing's whole frame, in the parent's units. The feet stand on the node.</param>
    public HeroController(Character character, int skinId, float height)
    {
        // Init only stores the values. The figure is chosen below, once, so a later Init does not
        // change how the hero looks.
        Init(character.Id, skinId, isMe: true);
        var figure = character.Figure(skinId);
        // Gives drawing units per parent unit: a frame 256 high shown at height 512 gives 0.5.
        hero = Rig.InWorld(figure, figure.Artwork.Frame.Height / height);
        // An event's name is used as the name of a particle set, as with "land".
        hero.EventReached += (_, name) => PlayParticle(name);
        // Stays off until Dissolve switches it on, and is switched off again when the effect
        // completes.
        materialReplacement = new(hero, new SkeletonMaterial()) { replacementEnabled = false };
        menuShadow = new Image(Picture.Load("battle/hud/hero-shadow")) { Fit = ImageFit.Stretch }
            .Sized(height * 0.6f, height * 0.15f);
        resultShadow = new ResultShadow(height * 0.7f).Hidden();
        particles = MenuHeroParticles.Create(height);
        dialoguesOnAnimation =
        [
            Line("OnSelect", "Select", "Spawn"),
            Line("OnPortal", "Spawn"),
            Line("OnUpgrade", "Rage", "Happy"),
            Line("OnHappy", "Happy", "Kill"),
            Line("OnSad", "Sad"),
            Line("OnDraw", "Select"),
        ];

        // Each phrase becomes one clip, the hero's own take if there is one. "OnSelect" thus holds
        // two, of which PlayDialogue picks one.
        HeroDialoguesModel Line(string name, params string[] phrases) =>
            new(name, [.. phrases.Select(phrase => character.Clip($"Dialogue_Hero_{phrase}"))]);
    }

    public Rig heroSkeleton => hero;

    protected override Node Build() =>
        Group([menuShadow, resultShadow, .. particles.SelectMany(set => set.playParticles), hero.With(materialReplacement)])
            .With(sfxAudioSource).With(dialogueAudioSource);
}
