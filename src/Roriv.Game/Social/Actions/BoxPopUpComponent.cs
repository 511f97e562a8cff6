using Roriv.Game.Clans.Detail;
using Roriv.Game.Clans.TeamUp.PopUps;
using Roriv.Game.Progression.Profile.Reports;
using Roriv.Game.Social.Friends.Chatting;

namespace Roriv.Game.Social.Actions;

/// <summary>The bubble of actions. It closes after one of them, or when it is left alone.</summary>
/// <param name="callback">Clears it away once it has closed.</param>
public sealed partial class BoxPopUpComponent(List<BoxPopUpItemTypeState> types, ReportUser reportUser, Action callback)
    : Component
{
    private const float OpeningDelay = 0.3f;
    private const float closeDialogueInterval = 4;

    private Page? page;
    private bool isClosing;

    public UserData userData { get; init; } = new();
    public ClanReportData clanData { get; init; } = new();

    private static BoxPopUpManager Manager => BoxPopUpManager.Instance;

    /// <summary>Opens it at a point of its parent.</summary>
    public void Init(Vector2 point)
    {
        page = PageManager.Existing?.GetActivePage();
        PointAt(point, point.Y > 0 ? BoxPopUpArrow.Up : BoxPopUpArrow.Down);
        After(OpeningDelay, () =>
        {
            AudioManager.Sfx("SFX_PopUp");
            Node.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
            After(closeDialogueInterval, Reset);
        });
    }

    /// <summary>Closes it with its motion.</summary>
    public void Reset()
    {
        if (!Exists || isClosing)
            return;

        (isClosing, root.IgnoresPointer) = (true, true);
        StopAllRoutines();
        if (Node.Scale.X > 0)
            AudioManager.Instance.Play(AudioType.SFX, "SFX_PopUp", volume: 1, pitch: 0.8f);
        Node.KillTweens();
        Node.ScaleTo(0, 0.15f).Eased(Ease.InBack).OnComplete(callback);
    }

    /// <summary>The back key may take away the page whose entry it points at.</summary>
    protected override void OnFrame()
    {
        if (PageManager.Existing?.GetActivePage() != page)
            Reset();
    }

    private void Press(BoxPopUpItemTypeState action)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        switch (action.type)
        {
            case BoxPopUpItemTypes.Add:
                Manager.AddFriendComponent.Add(userData, Reset);
                break;
            case BoxPopUpItemTypes.Accept:
                Manager.AcceptFriendComponent.Accept(userData, Reset);
                break;
            case BoxPopUpItemTypes.Profile:
                Manager.LoadProfileComponent.Load(userData, Reset);
                break;
            case BoxPopUpItemTypes.ClanDetail:
                Manager.LoadClanComponent.Load(clanData, Reset);
                break;
            default:
                OpenPageOf(action.type);
                Reset();
                break;
        }
        action.callback?.Invoke();
    }

    private void OpenPageOf(BoxPopUpItemTypes type)
    {
        var pages = PageManager.Instance;
        void Ask(string popUp, object data) => pages.ShowPageByName(popUp, saveLast: true, data, changeBeforePageState: false);

        switch (type)
        {
            case BoxPopUpItemTypes.Report:
                pages.ShowPageByName(nameof(ConfirmReportPopUp), saveLast: true, reportUser);
                break;
            case BoxPopUpItemTypes.Message:
                pages.ShowPageByName(ChatManager.PageName, data: userData.playerId);
                break;
            case BoxPopUpItemTypes.KickTeamUpPlayer:
                Ask(nameof(TeamUpKickPlayerPopUp), new KickData { userData = userData, callBack = callback });
                break;
            case BoxPopUpItemTypes.KickClanPlayer:
                Ask(ClanKickPlayerPopup.PageName, new KickData { userData = userData, callBack = callback });
                break;
            case BoxPopUpItemTypes.Promote or BoxPopUpItemTypes.Demote:
                var step = type == BoxPopUpItemTypes.Promote ? 1 : -1;
                Ask(ChangeRolePlayerPopup.PageName,
                    new ChangeRole { userData = userData, roleChnageAmount = step, callBack = callback });
                break;
        }
    }
}
