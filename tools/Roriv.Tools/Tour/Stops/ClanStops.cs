namespace Roriv.Tools.Tour.Stops;

/// <summary>The clan's sub-pages, pickers and pop-ups, and other clans.</summary>
internal sealed class ClanStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("clan-create", Form),
        new("clan-create-long", setup => Form(setup).FillClanForm().Fill("DescriptionInput", LongestDescription)),
        new("clan-create-selection", setup => Form(setup).Fill("DescriptionInput", PersianDescription)
            .Hold(Key.Shift).Press(Key.Up).Release(Key.Shift)),
        new("clan-create-location", setup => Form(setup).Click("Location")),
        new("clan-create-icon", setup => Form(setup).Click("PickIcon")),
        new("clan-create-banner", setup => Form(setup).Click("PickBanner")),
        new("clan-create-confirm", setup => Form(setup).FillClanForm().Click("Found")),
        new("clan-search", setup => Form(setup).Click("Search")),
        new("clan-search-found", setup => Form(setup).Click("Search").Fill("IdInput", "legendry").Click("Find")),
        new("clan-other", setup => Form(setup).LookUpClan("SIMORGHS")),
        new("clan-other-asked", setup => Form(setup).LookUpClan("ANADOLUM").Click("Request")),
        new("clan-chat", setup => Form(setup).LookUpClan("SIMORGHS").Click("Join").WaitForPage("Clan")),
        new("clan-chat-requests", Requests),
        new("clan-detail", Details),
        new("clan-edit", setup => Details(setup).Click("Settings")),
        new("clan-leave", setup => Details(setup).Click("Leave")),
        new("clan-member", setup => Details(setup).Click("Sara")),
        new("clan-member-promote", setup => Details(setup).Click("Sara").Click("BoxPopUp/Promote")),
        new("clan-member-kick", setup => Details(setup).Click("Sara").Click("BoxPopUp/KickClanPlayer")),
        new("clan-lobby", setup => Requests(setup).Click("Back")),
    ];

    private static string LongestDescription => string.Concat(Enumerable.Repeat("We light the way. Join! ", 9));

    private static string PersianDescription => string.Concat(Enumerable.Repeat("هر شب با هم می‌جنگیم تا صدر جدول. ", 5));

    private static Playtest Form(Setup setup) => Playtest.InLobby(Playtest.ReadyForClans, setup).OpenClan();

    private static Playtest Described(Setup setup) =>
        Form(setup).FillClanForm().Fill("DescriptionInput", "Every evening we light the way to the top of the board.");

    private static Playtest Requests(Setup setup)
    {
        var game = Described(setup).Click("NextType").FoundClan();
        game.AddClanmate().JoinClan(game.Clan!.Id);
        game.AddClanmate("نیلوفر").JoinClan(game.Clan.Id);
        return game.Wait(1);
    }

    private static Playtest Details(Setup setup)
    {
        var game = Described(setup).FoundClan();
        foreach (var name in new[] { "Sara", "نیلوفر", "Çağrı" })
            game.AddClanmate(name).JoinClan(game.Clan!.Id);
        return game.Wait(0.5f).OpenClanDetails();
    }
}
