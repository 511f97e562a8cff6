/*
 * Plays the intro part by part, then covers the change to the battle. ShowIntro awaits each part
 * in turn, and a cancelled wait throws, so the parts after it do not run. MatchDone darkens the
 * screen, removes the intro, loads the battle and lifts the cover again.
 */
using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Battles;

// From the sign-up to the battle's scene. A skip puts the tutorial to sleep, which ends the intro at its next wait.
public sealed partial class BattleOneTutorial
{
    private const float CoverSeconds = 0.5f;

    private IntroScene? intro;

    public void Skip()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Manager.SleepTutorial().Forget();
        // Without a search this only ends the intro.
        search?.TutorialMatch();
    }

    private async Task ShowIntro()
    {
        // The field lets MatchDone find and remove the intro. The local keeps the parts below on
        // the same scene, even after MatchDone has set the field to null.
        var scene = intro = introPlace.Add(new IntroScene(Skip));
        await InitIntro(scene);
        await PlayTeleport(scene);
        await Welcome(scene);
        await HeroResponse(scene);
        await BlackWhiteDialogue(scene);
    }

    private async Task InitIntro(IntroScene scene)
    {
        await Pause(1);
        scene.environment.ShowHeroParticle();
        AudioManager.Instance.Play(AudioType.Music, "Music_Menu", loop: true, volume: 0.4f);
    }

    private async Task PlayTeleport(IntroScene scene)
    {
        AudioManager.Sfx("Portal");
        await Pause(0.1f);
        scene.PlayTeleport();
        await Pause(1);
        scene.environment.ShowLightParticle();
    }

    private async Task Welcome(IntroScene scene)
    {
        await Say("Hero1_Drop_01", scene.heroDialogueOne);
        await Say("Black&White_1", scene.dialogueOne);
        scene.ShowBlackAndWhite(true);
    }

    private Task HeroResponse(IntroScene scene) => Say("Hero1_Tutorial_01", scene.heroDialogueTwo);

    private Task BlackWhiteDialogue(IntroScene scene)
    {
        scene.ShowBlackAndWhite(false);
        return Say("Black&White_2", scene.dialogueTwo);
    }

    /// <summary>Nothing may call this off, so its waits are the clock's own.</summary>
    private async Task MatchDone()
    {
        darkBack.Appear(CoverSeconds);
        intro?.environment.HideHeroParticle();
        intro?.environment.HideLightParticle();
        // The cover must be fully dark before the intro is destroyed and the scene changes.
        await Clock.Delay(CoverSeconds);
        if (!Exists)
            return;

        intro?.Node.Destroy();
        intro = null;
        // The reset ends the waits made through Pause, so a Pause begun in this method before it
        // would be cancelled too.
        ResetSteps(fast: true).Forget();
        // The search must exist by now; unlike Skip, this does not allow for null.
        search!.LoadBattle(frames: 2);
        await Clock.Delay(1);
        if (Exists)
            darkBack.Vanish(CoverSeconds);
    }
}
