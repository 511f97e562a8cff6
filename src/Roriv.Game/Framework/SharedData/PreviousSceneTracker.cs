namespace Roriv.Game.Framework.SharedData;

public enum PreviousSceneState { None, Splash, Menu, Battle }

/// <summary>The scene that the player came from. Whoever loads another scene sets it just before.</summary>
public sealed class PreviousSceneTracker : Singleton<PreviousSceneTracker>
{
    public PreviousSceneState previousSceneState = PreviousSceneState.Splash;

    public void SetPreviousScene(PreviousSceneState previousSceneState) => this.previousSceneState = previousSceneState;

    public PreviousSceneState GetPreviousScene() => previousSceneState;
}
