using System.Text.RegularExpressions;
using Roriv.Game.Events.Modes;
using Sights = System.Collections.Generic.Dictionary<string, string>;

namespace Roriv.Tools.Soak;

/// <summary>
/// Looks over the lobby and some of its pages, starts the client anew at the same moment, and looks again. What differs was
/// out of date.
/// </summary>
internal sealed partial class SecondLook(Playtest game, Random random)
{
    private const int PagesAtOnce = 12;
    private const string Moving = "something that moves";

    /// <summary>By then the lobby has asked again for what nothing tells it of, such as the next event.</summary>
    private const float SecondsUntilAsked = 62;

    /// <summary>
    /// By the controls that lead there. Left out are the pages whose opening the server notes, and the leaderboards, which are
    /// kept for three minutes.
    /// </summary>
    private static readonly string[] Pages =
    [
        "BattlePassButton", "CalendarEventButton", "ChatButton", "ClanButton", "ClanButton/Details",
        "ClanButton/Search", "Drawer", "Drawer/LogButton", "Drawer/LogButton/RewardsLog",
        "Drawer/ReferralFriendsButton", "Drawer/SettingButton", "EmojiButton", "FriendsButton/Friends",
        "FriendsButton/FriendsRequest", "FriendsButton/InviteFriends", "HeroesButton", "HeroesButton/Hero 1",
        "HeroesButton/Hero 2", "HeroesButton/Hero 1/Item MainWeapon", "HeroesButton/Hero 1/Upgrade", "HolidayButton",
        "ModeButton", "PiggyBankButton", "ProfileButton", "ProfileButton/ChangeAvatar", "ProfileButton/ChangeBanner",
        "ProfileButton/ChangeTheme", "ProfileButton/MedalSlot 0", "QuestButton", "ShopButton/BattlePass",
        "ShopButton/CardOffer", "ShopButton/Chest", "ShopButton/Coin", "ShopButton/DailyOffer", "ShopButton/Gem",
        "ShopButton/Gift", "ShopButton/Offer", "TeamUpButton", "ThemeButton", "TournamentButton", "TrophyButton",
    ];

    /// <summary>
    /// Picked by chance, played with, typed or sorted; the friend whose chat is open; when friends were last seen; their clans and
    /// the own ranks, which are as old as the lobby; and a price that falls by the second.
    /// </summary>
    private static readonly string[] Passing =
    [
        "CreateClanTab", "OfferButton", "LobbyThemeController", "ProfileThemeSetter", "Bubble", "Input", "Sort", "Chat/Flow/Flow",
        "LeaderboardRank", "WeeklyLeagueRank", "GemsToOpen", "Presence", "FriendsClan", "GiftCode",
    ];

    /// <summary>The clock must stand still, or the second look would find what is new.</summary>
    public void Check()
    {
        var (language, frame) = (Strings.Locale, game.FrameSeconds);
        game.FrameSeconds = 0.05f;

        // A new start also brings back the window's first size.
        game.Resize(new(1280, 720)).Wait(SecondsUntilAsked);

        // Or the new login would bring the day's credits.
        int? creditDay = null;
        game.Server.Edit(game.PlayerId, player => (creditDay, player.Wallet.CreditDay) = (player.Wallet.CreditDay, int.MaxValue));

        // Where modes have just been unlocked, only the first look at them sees their padlocks break.
        if (SaveManager.Load<bool>(ModesItemController.HintKey))
            LookAt("ModeButton");

        var saved = game.CopyPreferences();
        List<string> ways = ["", .. random.Shuffled(Pages).Take(PagesAtOnce)];
        var before = ways.ConvertAll(LookAt);
        game.RestartWith(saved).WaitForLobby().Wait(3);
        var after = ways.ConvertAll(LookAt);
        GoHome();

        game.Server.Edit(game.PlayerId, player => player.Wallet.CreditDay = creditDay);
        game.FrameSeconds = frame;

        // The option --language has the last word at a start.
        if (Strings.Locale != language)
            return;
        if (ways.SelectMany((way, i) => Differences(way, before[i], after[i])).ToList() is [_, ..] found)
            throw game.Failure($"A new start shows something else:\n{string.Join('\n', found.Take(20))}");
    }

    private static IEnumerable<string> Differences(string way, Sights before, Sights after)
    {
        // What is about to end has ended already for a client that has just asked.
        if (before.Values.Concat(after.Values).Any(text => SecondsIn(text) < 3))
            yield break;

        // The order that he chose ends with the client, and another one brings other rows into sight.
        if (before.Any(sight => sight.Key.Contains("Sort") && after.GetValueOrDefault(sight.Key, sight.Value) != sight.Value))
            yield break;

        foreach (var path in before.Keys.Union(after.Keys).Where(path => !Passing.Any(path.Contains)))
        {
            var (old, current) = (before.GetValueOrDefault(path, "nothing"), after.GetValueOrDefault(path, "nothing"));
            if (old != current && old != Moving && current != Moving && !AreNear(SecondsIn(old), SecondsIn(current)))
                yield return $"  {(way == "" ? "the lobby" : way)}: {old} became {current} at {path}";
        }
    }

    /// <summary>All that is shown, by the paths of its nodes. A page that can't be reached shows nothing.</summary>
    private Sights LookAt(string way)
    {
        GoHome();
        foreach (var name in way.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!game.Wait(0.5f).CanReach(name))
                return [];
            game.Click(name);
        }

        // Lists stay where they were scrolled to, and some make only the rows in sight. The roads travel for two seconds.
        game.Wait(2.2f);
        foreach (var list in Stage.FindAll<ScrollView>())
            list.Offset = 0;

        var seen = Look(game.Wait(0.5f));
        foreach (var wait in (float[])[0.35f, 0.7f])
        {
            var again = Look(game.Wait(wait));
            foreach (var path in seen.Keys.Union(again.Keys).ToList())
                seen[path] = seen.GetValueOrDefault(path) == again.GetValueOrDefault(path) ? seen[path] : Moving;
        }

        return seen;
    }

    private void GoHome()
    {
        for (var tries = 0; tries < 40; tries++, game.Wait(0.5f))
        {
            if (game.TopPage != "UIManager")
                game.Press(Key.Escape);
            else if (game.CanClick("SettingButton"))
                game.Click("Drawer");
            else if (game.CanClick("BattleButton"))
                return;
        }

        throw game.Failure("The back key does not lead to the lobby.");
    }

    private static Sights Look(Playtest game)
    {
        var seen = new Sights();
        foreach (var node in game.FindAll("MainMenu").Single().Branch().Where(node => node.IsShown))
        {
            var facts = string.Join(' ', node.Components.Select(Describe).OfType<string>());
            for (var number = 1; facts != "" && !seen.TryAdd($"{node.Path} {number}", facts);)
                number++;
        }

        return seen;
    }

    private static string? Describe(Component part) => part switch
    {
        Label { Enabled: true, Alpha: > 0, Text: not "" } label => $"\"{label.Text}\"{Tint(label)}",
        Image { Enabled: true, Alpha: > 0, Picture.Name: not "" } image => image.Picture!.Name + Tint(image),
        Control control => control.IsUsable ? "usable" : "not usable",
        _ => null,
    };

    private static string Tint(Graphic graphic) =>
        graphic.Color.WithAlpha(1) is var color && color == Color.White ? "" : $" in {color.R:0.0}/{color.G:0.0}/{color.B:0.0}";

    /// <summary>Two answers differ by their rounding, which can turn the last unit shown: minutes, or hours beside days.</summary>
    private static bool AreNear(int? one, int? other) =>
        one is { } a && other is { } b && Math.Abs(a - b) <= (Math.Max(a, b) >= 24 * 3600 ? 3600 : 60);

    /// <summary>What is left on a countdown, or none for another text.</summary>
    private static int? SecondsIn(string text)
    {
        var match = Countdown().Match(text);
        return match.Success ? ((Number("d") * 24 + Number("h")) * 60 + Number("m")) * 60 + Number("s") : null;

        int Number(string unit) => match.Groups[unit].Success ? int.Parse(match.Groups[unit].Value) : 0;
    }

    [GeneratedRegex(@"^""(?=\d+[dhms])((?<d>\d+)d ?)?((?<h>\d+)h ?)?((?<m>\d+)m ?)?((?<s>\d+)s)?""")]
    private static partial Regex Countdown();
}
