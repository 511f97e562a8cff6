namespace Roriv.Game.Progression.Profile.Reports;

/// <summary>One reason for a report, which a click ticks or unticks.</summary>
public sealed class ReportUserItem(ReportType type, ConfirmReportPopUp confirmReportPopUp) : Component
{
    private const float FadeSeconds = 0.1f, Unticked = 0.5f;

    private readonly Node tick = Kit.Icon("check", 46).Faded(Unticked).Node.Set(node => node.Grey = 1);
    private readonly Box box = new(Palette.Night, 14) { Edge = Palette.Edge, EdgeWidth = 3 };
    private bool state;

    public void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        state = !state;
        tick.FadeTo(state ? 1 : Unticked, FadeSeconds);
        (tick.Grey, box.Edge) = state ? (0, Palette.Pistachio) : (1, Palette.Edge);
        if (state)
            confirmReportPopUp.SelectReportType(type);
        else
            confirmReportPopUp.UnSelectReportType(type);
    }

    protected override Node Build() => Kit.Pressable(
        Kit.ListRow(box.Sized(60).Holding(tick), Kit.Title(Strings.Entry("ReportType", $"{type}"), 32)).Tall(92).Named($"{type}"),
        Select).Node;
}
