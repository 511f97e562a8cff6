/*
 * Checks how AudioManager ducks the music, mixes volumes, frees its sources and skips sounds.
 * xUnit builds the class anew for each case, so each gets its own Playtest, and Dispose ends it.
 * The manager is reached through its static Instance, and sound lengths are crossed by letting the
 * game wait.
 */
using Roriv.Engine.Sound;
using Roriv.Game.Lobby;

namespace Roriv.Game.Tests.Services;

public sealed class AudioManagerTests : IDisposable
{
    private const string Jingle = "SUB_WinFight";

    private readonly Playtest game = Playtest.Empty();

    private static AudioManager Manager => AudioManager.Instance;

    private static float MusicLevel => Manager.masterMixer.GetFloat("BaseMusic");

    private static float JingleLength => AudioClip.Load(Jingle).Length;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Overlapping_ducking_sounds_restore_the_music_once_the_last_has_ended()
    {
        Manager.Play(AudioType.Music, Jingle);
        game.Wait(1.1f);
        Manager.Play(AudioType.Music, Jingle);
        // The second jingle began 1.1 seconds after the first, so at this point the first ended a
        // second ago and the second has 0.1 seconds left. The level must still be the ducked -24.
        game.Wait(JingleLength - 0.1f);
        Assert.Equal(-24, MusicLevel);

        // The next one starts while the music is still on its way up.
        game.Wait(0.3f);
        Manager.Play(AudioType.Music, Jingle);
        game.Wait(0.5f);
        Manager.Stop(Jingle);
        game.Wait(1);
        Assert.Equal(0, MusicLevel, tolerance: 0.01f);
        Assert.Empty(Manager.playingAudio);
    }

    [Theory]
    [InlineData("Music", 0, -80)]
    [InlineData("BaseMusic", 0, -80)]
    [InlineData("BaseMusic", -80, 0)]
    [InlineData("BaseMusic", -80, -80)]
    public void The_end_of_ducking_leaves_a_channel_as_the_player_switched_it(string channel, float before, float switched)
    {
        Manager.masterMixer.SetFloat(channel, before);
        Manager.Play(AudioType.Music, Jingle);
        game.Wait(0.5f);
        // The switch happens while the jingle still ducks the music, so restoring the level from
        // before the jingle would undo the player's choice. In decibels 0 is a gain of 1, and -80
        // counts as 0.
        Manager.masterMixer.SetFloat(channel, switched);
        game.Wait(JingleLength + 1);
        Assert.Equal(switched == 0 ? 1 : 0, Manager.GetOutputAudioMixer(AudioType.Music).Gain);
    }

    [Fact]
    public void Music_stopped_by_name_leaves_the_base_source_for_the_next_tune()
    {
        Manager.Play(AudioType.Music, "Music_Splash", loop: true);
        Manager.Stop("Music_Splash");
        game.Frames();
        Assert.False(Manager.baseAudio.IsPlaying);

        Manager.Play(AudioType.Music, "Music_Menu", loop: true);
        // This tune no longer occupies the base source, so stopping it by name must not silence
        // its successor.
        Manager.Stop("Music_Splash");
        game.Frames();
        Assert.True(Manager.baseAudio.IsPlaying);
    }

    [Fact]
    public void Volumes_multiply_and_every_source_is_freed_at_its_end()
    {
        var clip = AudioClip.Load("SFX_Click");
        Manager.Play(AudioType.SFX, "SFX_Click", volume: 0.5f);
        Manager.Play(AudioType.SFX, "MenuSFX", "Own", clip, loop: true, volume: 0.5f, pitch: 1);
        Manager.PlayAudioClipAsSFX(clip);
        // Both calls pass 0.5, yet the second source ends at 0.25 because another factor of one
        // half applies to it. The clip played by PlayAudioClipAsSFX does not appear in this list.
        Assert.Equal([0.5f, 0.25f], Manager.playingAudio.Select(playing => playing.audioSource.Volume));

        Manager.StopAudioSourceLoop("Own");
        game.Wait(clip.Length + 0.1f);
        Assert.Equal(["BaseAudio"], Manager.Node.Children.Select(child => child.Name));
    }

    [Fact]
    public void The_sound_of_a_count_does_not_start_anew_just_before_its_end()
    {
        PageManager.Instance.PlayCounting("SFX_CollectCoin", 0.5f);
        game.Wait(0.47f);
        Assert.DoesNotContain(Manager.playingAudio, playing => playing.audioSource.IsPlaying);
    }

    [Fact]
    public void One_at_a_time_sounds_and_the_English_builds_voices_are_skipped()
    {
        AudioManager.Sfx("SFX_Break_Wood");
        AudioManager.Sfx("SFX_Break_Wood");
        game.Wait(3);
        Manager.PlayOneShotAudio("SFX_Break_Wood");
        Manager.PlayOneShotAudio("Dialogue_Hero_Kill");
        BuildSettings.Current.Store.defaultLanguageType = LanguageType.English;
        Manager.PlayOneShotAudio("Dialogue_Hero_Kill");
        // Three requests for the wood sound leave two entries, and the voice requested after the
        // switch to English leaves none.
        Assert.Equal(["SFX_Break_Wood", "SFX_Break_Wood", "Dialogue_Hero_Kill"], game.Sounds);
    }
}
