using Roriv.Engine.Sound;

namespace Roriv.Game.Services.Sound;

/// <summary>
/// Sets up the mixer and sorts the files of <c>content/sounds</c> into collections by the start of their names.
/// The files <c>Name.1</c>, <c>Name.2</c> and so on are the variants of the one sound <c>Name</c>.
/// </summary>
internal static class SoundCatalogue
{
    private const string BaseMusic = "BaseMusic";
    private const string SubMusic = "SubMusic";
    private const string Effects = "MenuSFX";

    /// <summary>Sounds that many objects start in the same moment, where the sum would only be louder.</summary>
    public static readonly string[] OnePlayPerMoment =
        ["SFX_Break_Stone", "SFX_Break_Wood", "SFX_Healing", "SFX_LowHealth", "SFX_VerylowHealth", "SFX_NumberCounter"];

    public static List<AudioCategory> Create(AudioMixer mixer)
    {
        var everything = mixer.AddGroup("Audio");
        var sounds = AudioClip.Names.GroupBy(file => file.Split('.')[0]).Select(Entry).ToLookup(audio => TagOf(audio.audioName));
        return
        [
            Category(AudioType.Music, new() { tag = BaseMusic, runInBaseAudio = true }, Jingles()),
            Category(AudioType.SFX, new AudioCollection { tag = Effects }),
            Category(AudioType.Dialogue, new AudioCollection { tag = "Dialogue" }),
            Category(AudioType.Reporter, new AudioCollection { tag = "Reporter" }),
        ];

        AudioCategory Category(AudioType type, params List<AudioCollection> collections)
        {
            var channel = mixer.AddGroup(type.ToString(), everything);
            foreach (var collection in collections)
            {
                collection.audioMixer = mixer.FindGroup(collection.tag) ?? mixer.AddGroup(collection.tag, channel);
                collection.audioData.audios.AddRange(sounds[collection.tag]);
            }

            return new() { type = type, audioCollections = collections };
        }
    }

    private static string TagOf(string name) => name.Split('_')[0] switch
    {
        "Music" => BaseMusic,
        "SUB" => SubMusic,
        "Dialogue" or "Black&White" or "Hero1" => "Dialogue",
        "Reporter" => "Reporter",
        _ => Effects,
    };

    /// <summary>Short tunes, for which the running music makes room.</summary>
    private static AudioCollection Jingles() => new()
    {
        tag = SubMusic,
        impactOnMixers = true,
        impactMixers = [new() { impactedMixer = BaseMusic, impactedMixerVolume = -24 }],
    };

    private static Audio Entry(IGrouping<string, string> files) => new()
    {
        audioName = files.Key,
        audioCount = files.Count() > 1 ? AudioCount.Multiple : AudioCount.Single,
        audioClip = AudioClip.Load(files.First()),
        audioClips = [.. files.Select(AudioClip.Load)],
    };
}
