namespace Roriv.Game.Messages;

// The layout of the on-screen controls, which the server keeps for the player.
public sealed partial class SocketIOController
{
    public Action? SaveJoystickConfigComplete;

    public bool SaveJoystickConfig(JoystickConfig layout) => Send("SaveJoystickConfig", ControlFormats.Write(layout));

    private void ListenToControls() => On("SaveJoystickConfigComplete", () => SaveJoystickConfigComplete, (done, _) => done());
}
