/*
 * Checks what the Speakers mix by reading the samples themselves. Sources are added to the stage,
 * and Listen pulls 10,000 stereo frames, which also moves playback on by that much, so successive
 * calls hear successive parts. The samples of Hum are all equal, so a gain can be read straight
 * from the output. Other tests load sound files and look at their length, their decoding and how
 * long their samples stay in memory.
 */
using System.Runtime.CompilerServices;
using Roriv.Engine.Sound;

namespace Roriv.Engine.Tests.Sound;

public sealed class SoundTests : EngineTest
{
    /// <summary>A tenth of a second at half of the full level.</summary>
    private static readonly AudioClip Hum =
        new("Hum", [.. Enumerable.Repeat((short)16384, 2205)], channels: 1, sampleRate: 22_050);

    public SoundTests() => Runtime.Local<Speakers>().IsConnected = true;

    [Fact]
    public void A_files_length_is_known_without_decoding_it()
    {
        var clip = AudioClip.Load("SFX_Click");
        using var decoder = new NVorbis.VorbisReader(Assets.Content.PathOf("sounds/SFX_Click.ogg"));

        Assert.Equal((decoder.Channels, decoder.SampleRate), (clip.Channels, clip.SampleRate));
        Assert.Equal(decoder.TotalTime.TotalSeconds, clip.Length, precision: 3);
    }

    [Theory]
    [InlineData(1, 4410)]
    [InlineData(2, 2205)]
    public void A_clip_lasts_as_long_as_its_rate_and_the_pitch_say(float pitch, int frames)
    {
        Stage.Add(new AudioSource { Clip = Hum, Pitch = pitch, PlayOnEnable = true });
        // A tenth of a second is 4,410 frames at an output rate of 44,100, and stereo doubles the
        // samples; a pitch of 2 halves both.
        Assert.Equal(2 * frames, Listen().Count(sample => sample != 0));
    }

    [Fact]
    public void A_loop_follows_the_gains_above_it_and_ends_with_its_node()
    {
        var mixer = new AudioMixer();
        var source = Stage.Add(new AudioSource { Clip = Hum, Volume = 0.5f, Loop = true });
        source.Output = mixer.AddGroup("Inner", mixer.AddGroup("Outer"));
        source.Play();
        Assert.Equal(0.25f, Listen()[^1], tolerance: 0.001f);

        mixer.Fade("Outer", -20, seconds: 1);
        Seconds(1);
        // A level of -20 dB is a tenth of the amplitude: 0.5 × 0.5 × 0.1.
        Assert.Equal(0.025f, Listen()[^1], tolerance: 0.001f);

        source.Node.Destroy();
        // The first block after the end is not checked; silence is required from the next one.
        Listen();
        Assert.DoesNotContain(Listen(), sample => sample != 0);
    }

    [Fact]
    public void Of_equal_sounds_that_start_together_only_the_loudest_is_heard()
    {
        foreach (var volume in (float[])[0.2f, 0.5f, 0.4f])
            Stage.Add(new AudioSource { Clip = Hum, Volume = volume, PlayOnEnable = true });
        // The loudest alone gives 0.5 × 0.5; all three together would give 0.55.
        Assert.Equal(0.25f, Listen().Max(), tolerance: 0.001f);
    }

    [Fact]
    public void A_sound_file_is_decoded_and_heard()
    {
        var clip = AudioClip.Load("SFX_Click");
        Assert.True(SpinWait.SpinUntil(() => clip.Prepare().IsCompletedSuccessfully, TimeSpan.FromMinutes(2)));
        Stage.Add(new AudioSource { Clip = clip, PlayOnEnable = true });
        Assert.InRange(Listen().Max(), 0.02f, 1);
    }

    [Fact]
    public void A_clip_plays_as_far_as_it_is_decoded_and_then_waits()
    {
        var clip = new AudioClip("Tune", [.. Enumerable.Repeat((short)16384, 30_000)], channels: 1, Speakers.SampleRate);
        clip.Open().Ready = 15_000;
        Stage.Add(new AudioSource { Clip = clip, PlayOnEnable = true });
        // The first block takes 10,000 of the 15,000 ready frames. The 5,000 left cannot fill the
        // second, which stays silent as a whole, so 20,000 frames remain for the two blocks below.
        Assert.Equal((0.5f, 0), (MathF.Round(Listen().Min(), 2), Listen().Max()));

        clip.Open().Ready = 30_000;
        Assert.Equal(40_000, Listen().Concat(Listen()).Count(sample => sample != 0));
    }

    [Theory]
    [InlineData("Music_Splash", false)]
    [InlineData("SFX_Click", true)]
    public void Only_short_sounds_are_kept_when_nothing_plays_them(string name, bool isKept)
    {
        var samples = Decode();
        Assert.True(SpinWait.SpinUntil(IsGoneAsExpected, TimeSpan.FromMinutes(2)));

        // Kept out of line so that no local or temporary in the calling method holds the samples
        // and keeps them from being collected.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Decode() => new(AudioClip.Load(name).Open());

        bool IsGoneAsExpected()
        {
            GC.Collect();
            return samples.IsAlive == isKept;
        }
    }

    [Fact]
    public void A_device_that_comes_later_plays_the_loops_and_no_old_effects()
    {
        Runtime.Local<Speakers>().IsConnected = false;
        Stage.Add(new AudioSource { Clip = Hum, Volume = 0.5f, Loop = true, PlayOnEnable = true });
        Stage.Add(new AudioSource { Clip = Hum, PlayOnEnable = true });

        Runtime.Local<Speakers>().IsConnected = true;
        // The loop gives 0.5 × 0.5; the effect at full volume would give 0.5.
        Assert.Equal(0.25f, Listen().Max(), tolerance: 0.001f);
    }

    private static float[] Listen()
    {
        var stereo = new float[2 * 10_000];
        Runtime.Local<Speakers>().Mix(stereo);
        return stereo;
    }
}
