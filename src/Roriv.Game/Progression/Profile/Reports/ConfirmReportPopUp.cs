using Roriv.Engine.Device;

namespace Roriv.Game.Progression.Profile.Reports;

/// <summary>Offers the reasons of a <see cref="ReportUser"/>, and sends one report for each that is ticked.</summary>
public sealed class ConfirmReportPopUp : PopUpPage
{
    private const string BotPrefix = "AI#";
    private const float Pause = 0.2f;

    /// <summary>In the order in which they were ticked.</summary>
    private readonly List<ReportType> reportTypes = [];
    private readonly Node rows = Column(gap: 14).Wide(720);
    private readonly Label reportedName = Kit.Title("", 46).Verbatim().Tinted(Palette.Saffron.Light);
    private KitButton confirmButton = null!;
    private ReportUser? userReportData;
    private bool isSending, isDone;

    /// <summary>One that was covered while it sent closes when it comes back.</summary>
    public override void ShowPage(object? data)
    {
        userReportData = data as ReportUser ?? userReportData;
        if (userReportData is null || isDone)
        {
            base.Back();
            return;
        }

        reportedName.Text = userReportData.userData.name;
        rows.Refill(userReportData.reportTypes, reason => new ReportUserItem(reason.reportType, this));
        reportTypes.Clear();
        SetConfirmState();
    }

    public void SelectReportType(ReportType type)
    {
        reportTypes.Add(type);
        SetConfirmState();
    }

    public void UnSelectReportType(ReportType type)
    {
        reportTypes.Remove(type);
        SetConfirmState();
    }

    public void Confirm()
    {
        if (isSending || userReportData is null)
            return;
        (isSending, Root.Interactable) = (true, false);
        AudioManager.Sfx("SFX_Correct_Button");
        StartRoutine(Send(userReportData));
    }

    /// <summary>While it sends, it is about to close by itself.</summary>
    public override void Back()
    {
        if (!isSending)
            BackWithSound();
    }

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("PlayerProfile", "ReportTitle"), Back,
        Column(gap: 0, reportedName, Kit.Caption(Strings.Entry("PlayerProfile", "ReportQuestion"), 30)),
        rows,
        confirmButton = Kit.DangerButton(Strings.Entry("UI", "ActionReport"), Confirm).Wide(Kit.AnswerWidth).Named("Confirm"));

    private void SetConfirmState() => confirmButton.Interactable = reportTypes.Count > 0;

    private IEnumerator<Wait> Send(ReportUser report)
    {
        var (user, wentOut) = (report.userData, true);
        foreach (var type in user.playerId.StartsWith(BotPrefix, StringComparison.Ordinal) ? [] : reportTypes.ToArray())
        {
            var content = report.reportTypes.First(reason => reason.reportType == type).reportValue;

            // The socket learns of a lost network much later than the device.
            wentOut &= Machine.Network.IsReachable && SocketIOController.Instance.ReportPlayer(user.playerId, type, content);
            yield return Wait.Seconds(Pause);
        }

        var thanks = Strings.Entry("UI", "ReportUserSuccessful").With("{name}", user.name);
        if (wentOut)
            Utility.Instance.SetWarningDescription($"{thanks}", TextType.Confirm);
        else
            Utility.Instance.SetWarningDescription("ErrorTable", "Report not sent");
        isDone = true;
        if (this.IsOnScreen())
            base.Back();
    }
}
