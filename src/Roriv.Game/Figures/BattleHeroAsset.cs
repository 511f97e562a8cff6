using Roriv.Engine.Sound;

namespace Roriv.Game.Figures;

/// <summary>What the battle reference of a hero's or a pet's skin loads: its figure, its sounds and its voice.</summary>
public sealed class BattleHeroAsset(Character character, int skinId)
{
    /// <summary>A hero stands a little under two cells tall.</summary>
    private const float UnitsPerCell = 140;

    private const int Nightingale = 101, Scarab = 102, Sentry = 103;

    public Character Character => character;
    public Figure Figure => character.Figure(skinId);

    /// <summary>What is heard soon after it has entered the battle: a pet announces itself. Empty for nothing.</summary>
    public string playingOnLoadAudioName => character.Id switch
    {
        Nightingale or Scarab => "SFX_Pet_Weapon",
        Sentry => "SFX_Hero_UltimateWeapon_Deploy",
        _ => "",
    };

    public List<Audio> audioList { get; } =
    [
        Sound("SFX_Hero_DefaultWeapon", Cast.Pets.Contains(character) ? "SFX_Pet_Weapon" : null, character),
        Sound("SFX_Hero_UltimateWeapon", null, character),
        Sound("SFX_Hero_EmptyWeapon", null, character),
        Sound("SFX_Hero_UltimateWeapon_Deploy", null, character),
        Sound("SFX_Hero_UltimateWeapon_Fire", null, character),
    ];

    public List<AudioDialogue> dialogueList { get; } =
    [
        Line("Dialogue_Hero_Spawn", 100, character),
        Line("Dialogue_Hero_Kill", 70, character),
        Line("Dialogue_Hero_Rage", 80, character),
        Line("Dialogue_Hero_Capsule", 100, character),
    ];

    /// <summary>A new rig of battle size, with its feet on its node.</summary>
    public Rig CreateRig() => Rig.InWorld(Figure, UnitsPerCell / character.Size);

    private static Audio Sound(string name, string? clip, Character of) =>
        new() { audioName = name, audioClip = clip is null ? of.Clip(name) : AudioClip.Load(clip) };

    private static AudioDialogue Line(string name, int percent, Character of) =>
        new() { audioName = name, percentToPlay = percent, playAudios = [of.Clip(name)] };
}

/// <summary>A voice line in battle: one of its clips is spoken, that many times in a hundred.</summary>
public sealed class AudioDialogue
{
    public string audioName = "";
    public int percentToPlay = 100;
    public List<AudioClip> playAudios = [];
    public float volume = 1;
    public float pitch = 1;
}
