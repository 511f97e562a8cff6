using Roriv.Game.Clans;
using Roriv.Game.Progression.Profile;
using Roriv.Game.Social.Friends;

namespace Roriv.Game.Social.Actions;

/// <summary>Opens the bubble of actions beside a listed player or clan, one at a time.</summary>
public sealed class BoxPopUpManager : Component
{
    // These are here rather than on the bubble, which may close before its request is answered.
    internal readonly LoadProfile LoadProfileComponent = new();
    internal readonly LoadClan LoadClanComponent = new();
    internal readonly AddFriend AddFriendComponent = new();
    internal readonly AcceptFriend AcceptFriendComponent = new();

    private readonly Node dialogueRoot = Group().Fill().Hidden().Named("BoxPopUpHolder");
    private BoxPopUpComponent? dialogue;

    public static BoxPopUpManager Instance =>
        Runtime.Local<Current>().Manager is { Exists: true } manager
            ? manager
            : throw new InvalidOperationException("The scene has no place for action bubbles.");

    /// <summary>Nothing opens for the player himself.</summary>
    public void ShowBoxPopUp(UserData userData, Node item, List<BoxPopUpItemTypeState> types, ReportUser reportUser)
    {
        if (userData.playerId != Data.Instance.SPlayerProfile.player.id)
            Open(new BoxPopUpComponent(types, reportUser, HideHolder) { userData = userData }, item);
    }

    public void ShowBoxPopUp(ClanReportData clanData, Node item, List<BoxPopUpItemTypeState> types, ReportUser reportUser) =>
        Open(new BoxPopUpComponent(types, reportUser, HideHolder) { clanData = clanData }, item);

    public void DestroyBoxPopUp()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        dialogue?.Reset();
    }

    protected override Node Build() => new Canvas(SortingLayer.Overlay)
        .Holding(dialogueRoot.With(new Button(DestroyBoxPopUp)))
        .With(LoadProfileComponent).With(LoadClanComponent).With(AddFriendComponent).With(AcceptFriendComponent);

    protected override void OnCreated() => Runtime.Local<Current>().Manager = this;

    private void Open(BoxPopUpComponent bubble, Node item)
    {
        dialogueRoot.DestroyChildren();
        dialogueRoot.SetActive(true);
        (dialogue = dialogueRoot.Add(bubble)).Init(dialogueRoot.ToLocal(item.WorldRect.Center));
    }

    private void HideHolder()
    {
        dialogueRoot.DestroyChildren();
        dialogueRoot.SetActive(false);
    }

    private sealed class Current
    {
        public BoxPopUpManager? Manager;
    }
}
