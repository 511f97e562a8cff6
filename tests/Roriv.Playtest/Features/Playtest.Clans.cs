using Roriv.Server;
using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    /// <summary>The player's clan as the server has it.</summary>
    public ClanSummary? Clan => Server.ReadClanOf(PlayerId);

    /// <summary>Clans are unlocked, and the gold founds exactly one.</summary>
    public static void ReadyForClans(Player player)
    {
        player.UnlockEverything();
        player.Gold = 1000;
    }

    public TestClient AddClanmate(string name = "Sara") => AddOtherPlayer(name, ReadyForClans);

    public Playtest OpenClan() => Click("ClanButton").WaitForPage("Clan").Wait(0.5f);

    public Playtest FillClanForm(string name = "Lanterns") => Fill("NameInput", name).Click("Location").Click("Option 4");

    /// <summary>From the filled form to the new clan's chat.</summary>
    public Playtest FoundClan() => Click("Found").Click("Confirm").WaitUntil(() => CanClick("Details")).Wait(0.5f);

    /// <summary>From the page "Clan" to another clan's details.</summary>
    public Playtest LookUpClan(string id) =>
        Click("Search").Fill("IdInput", id).Click("Find").Wait(0.3f).Click($"Clan {id.ToUpperInvariant()}")
            .WaitForPage("OtherClanDetail").Wait(0.3f);

    public Playtest OpenClanDetails() => Click("Details").Wait(0.5f);
}
