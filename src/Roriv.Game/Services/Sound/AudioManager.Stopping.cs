/*
 * Ends sounds along two paths: base music is just stopped on its lasting source, while each other
 * play goes through Release, which takes it off playingAudio, lifts its ducking and destroys its
 * node.
 */
namespace Roriv.Game.Services.Sound;

public sealed partial class AudioManager
{
    /// <summary>Stops every play of the name.</summary>
    public void Stop(AudioType type, string audioName)
    {
        if (Holder(CollectionsOf(type), audioName) is not { } collection)
            return;
        if (collection.runInBaseAudio)
            StopBaseMusic();
        else
            playingAudio.FindAll(playing => playing.audioName == audioName).ForEach(Release);
    }

    /// <summary>Stops the last play of the name, if it is still heard.</summary>
    public void Stop(string audioName)
    {
        if (audioName == baseAudioName)
            StopBaseMusic();
        else if (LastPlayOf(audioName) is { } playing)
            Release(playing);
    }

    /// <summary>Lets a looping sound finish its clip.</summary>
    public void StopAudioSourceLoop(string audioName)
    {
        SourceOf(audioName)?.Loop = false;
        // Base music has no entry in playingAudio, so for it only the loop ends and nothing is
        // destroyed.
        if (LastPlayOf(audioName) is { } playing)
            ReleaseAfterClip(playing);
    }

    public void StopBaseMusic() => baseAudio.Stop();

    private RuntimeAudio? LastPlayOf(string audioName) =>
        playingAudio.Find(playing => playing.audioSource == SourceOf(audioName));

    private void ReleaseAfterClip(RuntimeAudio playing) => After(playing.audioSource.Clip?.Length ?? 0, () => Release(playing));

    private void Release(RuntimeAudio playing)
    {
        // A play can come here twice, from a stop and later from the timer of ReleaseAfterClip.
        // Only the first may revert the ducking, or its count would drop too far.
        if (!playingAudio.Remove(playing))
            return;
        if (playing.collection.impactOnMixers)
            playing.collection.impactMixers.ForEach(impact => impact.Revert(masterMixer));
        playing.audioSource.Node.Destroy();
    }
}
