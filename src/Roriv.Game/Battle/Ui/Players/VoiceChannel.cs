namespace Roriv.Game.Battle.Ui.Players;

/// <summary>
/// A main switch over one switch for each speaker. It is on while any speaker is. Where voice is not supported, all of them
/// look half there and answer with a warning.
/// </summary>
internal sealed class VoiceChannel
{
    private readonly string icon;
    private readonly bool isSupported;
    private readonly List<Toggle> members = [];

    public VoiceChannel(string icon, bool isOn, bool isSupported)
    {
        (this.icon, this.isSupported) = (icon, isSupported);
        Switch = Make(isOn || !isSupported, on => members.ForEach(member => member.SetSilently(on)));
    }

    public Action? Changed { get; set; }
    public Toggle Switch { get; }
    public bool IsOn => Switch.IsOn;

    public Toggle AddMember()
    {
        members.Add(Make(IsOn, _ => Switch.SetSilently(members.Exists(member => member.IsOn))));
        return members[^1];
    }

    private Toggle Make(bool isOn, Action<bool> follow)
    {
        var stroke = new Box(Palette.Pomegranate, Box.Round) { Edge = Palette.Night, EdgeWidth = 3 }.Sized(64, 12).Turned(45);
        var toggle = new Toggle().Sized(64).With(Kit.Well()).Holding(HudKit.Piece(icon, 0.75f), stroke)
            .Faded(isSupported ? 1 : 0.5f);
        toggle.StateChanged += () => stroke.Node.SetActive(!toggle.IsOn);
        toggle.SetSilently(isOn);
        toggle.Changed += on =>
        {
            AudioManager.Sfx("SFX_Correct_Button");
            if (!isSupported)
            {
                toggle.SetSilently(!on);
                Utility.Instance.SetWarningDescription("ErrorTable", "This feature is unavailable for you");
                return;
            }
            follow(on);
            Changed?.Invoke();
        };
        return toggle;
    }
}
