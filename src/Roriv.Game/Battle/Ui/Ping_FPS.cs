namespace Roriv.Game.Battle.Ui;

// Not built yet: the ping and frame-rate overlay.
public sealed class Ping_FPS : MonoSingleton<Ping_FPS>
{
    public void Init() { }
}
