/*
 * Shows a stored yes-or-no setting as a switch with a label, and asks the server to reverse it on
 * a click. The click leaves the knob alone: taking the answer writes Stored, and the check in each
 * frame then redraws the difference.
 */
namespace Roriv.Game.Social;

/// <summary>Whether others may send the player requests of one kind. It moves only when the server has answered.</summary>
/// <param name="request">The name of the request that changes it.</param>
public abstract class RequestToggle(string request, Phrase caption) : Component
{
    private readonly Toggle knob = Kit.Switch(isOn: true, onChange: null);
    private readonly Label txt = Kit.Title("", 28).Wide(96);
    /// <summary>
    /// Null until the first Init, so that either value of Stored differs from it and gets drawn.
    /// </summary>
    private bool? shown;

    protected abstract ref bool Stored { get; }

    public void Init()
    {
        if (shown == Stored)
            return;

        shown = Stored;
        knob.SetSilently(Stored);
        (txt.Phrase, txt.Color) =
            Stored ? (Strings.Entry("UI", "ON"), Color.White) : (Strings.Entry("UI", "OFF"), Color.Hex(0x969696));
    }

    public void Click()
    {
        // Fixed at the click, so each repetition asks for the same value instead of switching back
        // and forth.
        var wanted = !Stored;
        var change = new AccountChange(this, request, () => Send(wanted)) { RepeatEvery = Data.Instance.socketRequestInterval };
        if (change.On<Action<bool>>(AnswerOf, value => change.Take(() => Stored = value)).Start())
            AudioManager.Sfx("SFX_Click");
    }

    protected abstract bool Send(bool wanted);

    protected abstract ref Action<bool>? AnswerOf(SocketIOController socket);

    protected override Node Build()
    {
        // The whole pill is the button; a knob that took the pointer itself could flip before any
        // answer.
        knob.Node.IgnoresPointer = true;
        return Kit.Pill(72, Kit.Caption(caption, 28), Space(8), knob, txt).With(new Button(Click)).Named("ReceiveRequests");
    }

    protected override void OnFrame() => Init();
}
