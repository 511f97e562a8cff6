using Roriv.Game.Lobby;
using Roriv.Game.Progression.Profile.Naming;

namespace Roriv.Game.Progression.Profile;

// The way to the rename tab, and back with the new name.
public sealed partial class ProfileController
{
    public static bool HaveEnoughGem => Player.gem >= Player.profile.renameCost;

    /// <summary>The largest unit that is not 0; nothing below a second.</summary>
    public static string RemainingTime(TimeSpan span) => span switch
    {
        { Days: > 0 } => $"{span.Days} {Text("Day")}",
        { Hours: > 0 } => $"{span.Hours} {Text("Hour")}",
        { Minutes: > 0 } => $"{span.Minutes} {Text("Minute")}",
        { Seconds: > 0 } => $"{span.Seconds} {Text("Second")}",
        _ => "",
    };

    public void CheckTimer()
    {
        if (Player.profile.renameTimer < Clock.Now)
        {
            PageManager.Instance.ShowPageByName(ChangeNamePopUp.PageName, data: new CallBacks { confirmCallback = OnNextButton });
            return;
        }

        var warning = Strings.Entry("ErrorTable", "you will not be able to change your name for another")
            .With("{time}", RemainingTime(Player.profile.renameTimer - Clock.Now));
        Utility.Instance.SetWarningDescription($"{warning}", TextType.Warning);
    }

    public void OnNextButton()
    {
        if (HaveEnoughGem)
            GoToChangeName();
        else
            Utility.Instance.SetWarningDescription("ErrorTable", "Not enough Gem for change name!");
    }

    public void GoToChangeName() => ShowTab(renames: true);

    public void ShowMainProfile() => ShowTab(renames: false);

    /// <summary>This may run after the lobby has been left.</summary>
    public void FinishRename(string newName, int gem, DateTime renameTimer, int newRenameCost)
    {
        var paid = Player.gem - gem;
        Player.name = Player.profile.profileData.PlayerMetaData.Name = newName;
        (Player.gem, Player.profile.renameTimer, Player.profile.renameCost) = (gem, renameTimer, newRenameCost);
        AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Sink, "Gem", paid, "ProfileChangeName", "Consume");
        Utility.Instance.GetUIManager()?.profileButtonUI.SetPlayerName();
        if (!Exists || !HasView)
            return;
        ShowName();
        ShowMainProfile();
    }

    /// <summary>The form has given up by now, but the name has been changed and paid for.</summary>
    private void FinishLateRename(string newName, int gem, DateTime renameTimer, int newRenameCost)
    {
        if (newName != Player.name && !AccountChange.IsUnderWay("Rename"))
            FinishRename(newName, gem, renameTimer, newRenameCost);
    }

    private void ShowTab(bool renames)
    {
        if (!HasView)
            return;
        mainTab.SetActive(!renames);
        renameTab.SetActive(renames);
    }
}
