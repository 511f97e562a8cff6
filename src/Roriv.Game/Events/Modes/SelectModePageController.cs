using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Lobby;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Events.Modes;

/// <summary>The kinds of modes on offer. The names are the keys of their titles.</summary>
public enum ModeGroup { StableMode, EventMode, SwitchableMode }

/// <summary>The page "SelectMode": the stable mode, the mode of the calendar event, and the rotation.</summary>
public sealed class SelectModePageController : Page
{
    public const string PageName = "SelectMode";

    private const int NumberOfMainModes = 1;

    private readonly PacedCall askForModes = new(() => SocketIOController.Instance.GetPlayerData());
    private readonly Node content = Column(gap: 22).Padded(8, 0, 8, 8).FillWidth();
    private ScrollView list = null!;
    private Node closeInfoBoxBtn = null!;
    private ModesContentController? eventGroup;
    private ModesContentController? rotation;
    private bool openNewModeState;

    public SelectModePageController() => pageName = PageName;

    public override void SetPageEvents()
    {
        this.Listen("ActiveInfoBox", box => GuardInfoBox((DialogBox)box!));
        this.Listen("EndOfModeTimer", () => askForModes.Request(this));
        this.Listen("OpenNewMode", () => openNewModeState = true);
        this.Listen("AcceptTeamupInvite", OnInviteAccepted);
        this.Listen("ModeTimerFinished", TurnRotation);
        this.Listen(RewardSources.Changed, ShowEvent);
    }

    /// <summary>The cards are made anew at every showing, since their countdowns stop while they are hidden.</summary>
    public override void ShowPage(object? data)
    {
        var stores = Data.Instance;
        content.DestroyChildren();
        closeInfoBoxBtn.SetActive(false);
        if (!stores.SPlayerData.receiveData)
            return;

        var offer = stores.SPlayerData.PlayerData.Modes;
        AddGroup(ModeGroup.StableMode, [.. offer.AvailableModes.Take(NumberOfMainModes)], offer.ExpireTimeSpan);
        eventGroup = null;
        rotation = AddGroup(ModeGroup.SwitchableMode, offer.SwitchableModes, offer.ExpireTimeSpan);
        ShowEvent();
        if (openNewModeState)
            rotation.PlayUnlock();

        // During an event the rotation lies below the screen, and with it the hand that points it out.
        if (SaveManager.Load<bool>(ModesItemController.HintKey))
            list.GlideTo(list.MaxOffset);

        openNewModeState = false;
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() =>
        Kit.FullPage(Strings.Entry("UI", "SelectModeTitle"), Back, list = Kit.Scroll(content))
            .Holding(closeInfoBoxBtn = Group().Fill().With(new Button(OnCloseInfoBoxBtnClick)).Named("CloseInfoBox").Hidden());

    private ModesContentController AddGroup(ModeGroup group, List<GameMode> modes, DateTime expiry) =>
        content.Add(new ModesContentController(group)).Set(view => view.Init(modes, expiry));

    /// <summary>Between the two other groups. An event may also begin while the page is open.</summary>
    private void ShowEvent()
    {
        if (!Root.ActiveSelf || eventGroup.IsAlive() || TutorialManager.Instance.IsNewcomer
            || Data.Instance.CalendarEventData is not { HasActiveEvent: true, EventData: { GameMode: not GameMode.None } running })
            return;

        eventGroup = AddGroup(ModeGroup.EventMode, [running.GameMode], running.EndDate);
        eventGroup.Node.SiblingIndex = 1;
        eventGroup.After(Wait.Until(() => Clock.Now > running.EndDate), eventGroup.Leave);
    }

    /// <summary>While the bubble is open, a click anywhere closes it and does nothing else.</summary>
    private void GuardInfoBox(DialogBox box)
    {
        closeInfoBoxBtn.SetActive(true);
        After(Wait.Until(() => !box.isOpen), () => closeInfoBoxBtn.SetActive(false));
    }

    private void OnCloseInfoBoxBtnClick()
    {
        EventManager.Instance.SendGlobalEvent("CloseInfoBox");
        closeInfoBoxBtn.SetActive(false);
    }

    /// <summary>The first step back closes the invitation. A party has no choice of modes, so this page goes too.</summary>
    private void OnInviteAccepted()
    {
        // Over any other page the invitation stays, and waits for its answer.
        if (PageManager.Instance.activePage != this)
            return;

        base.Back();
        if (PageManager.Instance.GetActivePage() == this)
            Back();
    }

    /// <summary>The lobby has stored what is on offer now.</summary>
    private void TurnRotation()
    {
        var offer = Data.Instance.SPlayerData.PlayerData.Modes;
        if (Root.ActiveSelf && rotation.IsAlive())
            rotation.ChangeFirstItemAtTheEndOfTimer(offer.SwitchableModes, offer.ExpireTimeSpan);
    }
}
