using Roriv.Tools.Lines.Quality;
using Roriv.Tools.Lines.Views;

namespace Roriv.Tools.Lines;

/// <summary>
/// Sits beside the player: measures in every frame how the battle feels, and ten times a second looks at all that he sees.
/// </summary>
internal sealed class Watch
{
    private const int FramesPerLook = 6;

    private readonly Scene scene;
    private readonly Figures figures;
    private readonly Diary diary;
    private readonly AllViews views;
    private readonly Calm calm;
    private readonly Jumps jumps;
    private readonly Shots shots;
    private int frames;
    private int lostBefore;

    public Watch(Scene scene, Witness witness, Figures figures, Diary diary)
    {
        (this.scene, this.figures, this.diary) = (scene, figures, diary);
        views = new AllViews(scene, witness);
        calm = new Calm(scene);
        jumps = new Jumps(scene, figures, calm);
        shots = new Shots(scene, figures);
        Steps = new Steps(scene, figures, calm);
        scene.Game.AroundFrame = frame =>
        {
            frame();
            if (!IsAway && scene.IsOnScreen)
                Look();
        };
        Resume();
    }

    public Steps Steps { get; }

    /// <summary>The player is cut off, so nothing that he sees counts.</summary>
    public bool IsAway { get; private set; }

    public void Pause()
    {
        figures.LostDatagrams += scene.Game.Wires.LostDatagrams - lostBefore;
        IsAway = true;
        shots.Pause();
    }

    public void Resume()
    {
        lostBefore = scene.Game.Wires.LostDatagrams;
        jumps.Forget();
        calm.Forget();
        IsAway = false;
        shots.Resume();
    }

    public void Finish()
    {
        if (!IsAway)
            Pause();
        shots.Judge();
    }

    private void Look()
    {
        figures.Minutes += Clock.DeltaTime / 60;
        diary.ListenTo(scene.Battle);
        calm.Look();
        jumps.Look();
        shots.Look();
        Steps.Look();
        if (++frames % FramesPerLook == 0)
            views.Look();
    }
}
