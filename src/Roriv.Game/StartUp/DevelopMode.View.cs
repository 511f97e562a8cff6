/*
 * Lays out the developer's panel and wires its controls to the handlers in the other half of the
 * class. Build makes just an empty canvas, and BuildPanel fills it when Init finds a developer's
 * build, so elsewhere nothing appears. The fields keep those controls whose values are read or set
 * later.
 */
namespace Roriv.Game.StartUp;

// Only developers see it, so it is in English alone.
public sealed partial class DevelopMode
{
    /// <summary>
    /// The index is the option's place in an address drop-down: 0 for the inside address, 1 for the
    /// outside one. AddressPart and the buttons "Internal" and "External" rely on the same order,
    /// so a third option would need a third tone.
    /// </summary>
    private static readonly Tone[] ServerTones = [Palette.Pistachio, Palette.Pomegranate];

    /// <summary>
    /// These fields are null until BuildPanel has run, so nothing may read Chosen or the inputs
    /// before that.
    /// </summary>
    private KitDropDown ip_DropDown = null!;
    private KitDropDown port_DropDown = null!;
    private KitDropDown user_DropDown = null!;
    private InputField inpId = null!;
    private InputField inpAuthCode = null!;
    private Toggle reporter = null!;
    private Node startButtons = null!;

    protected override Node Build() => new Canvas(SortingLayer.UI, order: -1);

    private Node BuildPanel()
    {
        var build = BuildSettings.Current.Build;
        return Kit.Panel(
            Kit.Caption($"Version: {build.Version}   BuildNumber: {build.BuildNumber}   "
                    + $"ExportTime: {build.ExportTime}   ExportTaker: {build.ExportTaker}")
                .Verbatim(),
            Line(
                ip_DropDown = AddressPart(Store.serverTestIP, Store.serverIP),
                port_DropDown = AddressPart($"{Store.serverTestPort}", $"{Store.serverPort}"),
                user_DropDown = new KitDropDown { Options = ["Saved account", .. users.Select(user => (Phrase)user.userName)] }
                    .Set(choice => choice.Changed += SetUser)),
            Line(
                inpId = Kit.InputField("Player id", height: 64).Wide(340),
                inpAuthCode = Kit.InputField("New code", height: 64).Wide(340),
                Small("Change id", ChangeId)),
            Line(
                Small("Clear data", ClearData),
                Small("Reload", Reload),
                Small("Sign in", () => GoogleGameServices.Instance.SignIn(null)),
                Small("Sign out", GoogleGameServices.Instance.SignOut),
                Kit.Text("Log"),
                reporter = Kit.Switch(false, Logger.SetLogState)),
            startButtons = Line(
                Kit.Button(ServerTones[0], "Internal", () => ChooseServer(0, 0), height: 72),
                Kit.Button(ServerTones[1], "External", () => ChooseServer(1, 1), height: 72),
                Kit.SecondaryButton("Skip tutorial", SkipTutorial, height: 72).Named("SkipTutorial"),
                Kit.PrimaryButton("Start", Initial, height: 72).Named("Start"))).Pin(Anchor.Center, 0, -90);
    }

    private static Node Line(params IElement[] items) => Row(gap: 20, items).Unmirrored();

    private static KitButton Small(string text, Action onClick) => Kit.PlainButton(text, onClick, height: 64).Named(text);

    private KitDropDown AddressPart(string inside, string outside)
    {
        // The tone is set here for option 0 because the handler below sets it only on a change.
        var choice = new KitDropDown { Options = [inside, outside], Tone = ServerTones[0] };
        choice.Changed += index => choice.Tone = ServerTones[index];
        // Host and port each save on their own change, so picking another server through both
        // drop-downs can run RememberServer twice, the first time with a mixed pair.
        choice.Changed += _ => RememberServer();
        return choice;
    }
}
