/*
 * Receives the server's answers during start-up and stores them. The handlers for version, config,
 * login, sign-up and rename unsubscribe themselves, store what came and set isFuncFinished, which
 * lets the waiting routine go on. Catalogues come in any order, so each is crossed off
 * missingCatalogues instead, and the routine goes on when that is empty. The version answer may
 * also send the player to another server, and then the whole connection starts anew.
 */
using Roriv.Game.Account;
using Roriv.Game.Settings;

namespace Roriv.Game.StartUp;

// Each handler takes one answer for each connection: a slow server answers every repetition of a request.
public sealed partial class Loading
{
    /// <summary>
    /// The order counts: Expect reports entries up to GetEmojisAndSprays to analytics and is silent
    /// about the later ones. An entry added in the first group is therefore reported too.
    /// </summary>
    private enum Catalogue
    {
        GetHeroes, GetHeroLevels, GetBullets, GetArenaList, GetEmojisAndSprays,
        Achievements, Banners, Avatars, Themes, Clans,
    }

    private static SCaches Caches => Data.Instance.SCaches;

    private void SetCallBacks()
    {
        socket.GetVersionComplete = GetVersionComplete;
        socket.GetConfigComplete = GetConfigComplete;
        socket.loginComplete = LoginComplete;
        // These two are added, not assigned, so calling SetCallBacks again without ResetCallBacks
        // would leave them subscribed twice.
        socket.signupComplete += SignUpComplete;
        socket.RenameComplete += RenameComplete;

        // After a change of server all catalogues count as missing again, even those the previous
        // server had sent.
        missingCatalogues.Clear();
        Expect(Catalogue.GetHeroes, socket.GetHeroes, s => ref s.GetHeroesComplete,
            arrived => heroes => arrived(() => Caches.herodata = heroes));
        Expect(Catalogue.GetHeroLevels, socket.GetHeroLevels, s => ref s.GetHeroLevelsComplete,
            arrived => levels => arrived(() => Caches.heroLevelups = levels));
        Expect(Catalogue.GetBullets, socket.GetBullets, s => ref s.GetBulletsComplete,
            arrived => bullets => arrived(() => SaveManager.Save("bullets", Caches.bullets = bullets)));
        Expect(Catalogue.GetArenaList, socket.GetArenaList, s => ref s.GetArenaListComplete,
            arrived => arenas => arrived(() => SaveManager.Save("arenaList", Caches.ArenaData = arenas)));
        Expect(Catalogue.GetEmojisAndSprays, socket.GetEmojisAndSprays, s => ref s.GetEmojisAndSpraysComplete,
            arrived => (emojis, sprays) => arrived(() => (Caches.emojiData, Caches.sprayData) = (emojis, sprays)));
        Expect(Catalogue.Achievements, socket.GetAchievementsList, s => ref s.GetAchievementsListComplete,
            arrived => achievements => arrived(() => Data.Instance.SAchievement.SetAchievements(achievements)));
        // This callback and the next carry no data, so only the arrival is noted.
        Expect(Catalogue.Banners, socket.GetBannerList, s => ref s.GetBannerListComplete, arrived => () => arrived(null));
        Expect(Catalogue.Avatars, socket.GetAvatarList, s => ref s.GetAvatarListComplete, arrived => () => arrived(null));
        Expect(Catalogue.Themes, socket.GetLobbyThemesList, s => ref s.GetLobbyThemesListComplete,
            arrived => themes => arrived(() => Data.Instance.SLobbyThemes.Initialize(themes)));
        Expect(Catalogue.Clans, socket.GetClanConfig, s => ref s.GetClanConfigComplete,
            arrived => (roles, price, rewards) => arrived(() => StoreClanConfig(roles, price, rewards)));
    }

    private void ResetCallBacks()
    {
        socket.signupComplete -= SignUpComplete;
        socket.RenameComplete -= RenameComplete;
    }

    /// <summary>The handler hands what stores its answer to "arrived", which runs it if the catalogue is still missing.</summary>
    private void Expect<TCallback>(
        Catalogue catalogue,
        Func<bool> request,
        CallbackOf<SocketIOController, TCallback> callback,
        Func<Action<Action?>, TCallback> handler)
        where TCallback : Delegate
    {
        missingCatalogues[catalogue] = request;
        // For the heroes, the socket calls the handler with the list, the handler wraps "store the
        // list" in an action, and the function below decides whether that action runs.
        this.Listen(socket, callback, handler(store =>
        {
            // Remove gives false for a repeated answer, which then neither adds progress nor
            // prolongs the wait nor stores anything.
            if (!missingCatalogues.Remove(catalogue))
                return;
            if (catalogue <= Catalogue.GetEmojisAndSprays)
                AnalyticsManager.Design("Splash", catalogue);
            AddToProgress(5);
            // Every arrival starts the time limit afresh, so Patience bounds the gap between two
            // catalogues and not the whole download.
            ExpectAnswer();
            store?.Invoke();
        }));
    }

    private static void StoreClanConfig(List<Role> roles, PurchasePrice price, List<ClanLeaderBoardRewards> rewards)
    {
        var clans = Data.Instance.ClanConfigs;
        (clans.Roles, clans.CreateClanPrice, clans.RewardsData) = ([.. roles], price, rewards);
    }

    private void GetVersionComplete(ServerVersionConfig version)
    {
        socket.GetVersionComplete -= GetVersionComplete;
        AnalyticsManager.Design("Splash", "GetVersion");
        AddToProgress(5);

        var (server, testServer) = (Data.Instance.serverConfigs, version.TestServerConfigs);
        var serverIsNewer = Utility.Instance.CompareMajorVersion(version.VersionConfigs.Major);
        majorOutDated = serverIsNewer > 0;
        // A negative result means that the build is ahead of this server, so it moves to the test
        // server. If it is there already it carries on, or it would reconnect without end.
        if (serverIsNewer < 0 && server != testServer)
        {
            // The build's own test server is only a guess. Saved, it would keep every later start from the main server.
            ServerChoice.SavedTestServer = version.NamesTestServer ? testServer : null;
            SwitchServer(testServer);
            return;
        }

        var returnsToMain = version.ResetAndConnectToMainServer && server != ServerChoice.Main;
        // The saved test server survives only while the player is connected to that very server
        // and isn't sent back. Connected to the main server with a test server still saved, the
        // saved one is dropped.
        if (returnsToMain || ServerChoice.SavedTestServer != server)
            ServerChoice.SavedTestServer = null;
        if (returnsToMain)
        {
            SwitchServer(ServerChoice.Main);
            return;
        }

        // The number only rises: with 3 known, an answer of 5 is saved, while 3 or 2 changes
        // nothing.
        if (lastMinor < version.VersionConfigs.Minor)
            SaveManager.Save("Minor", lastMinor = version.VersionConfigs.Minor);
        isFuncFinished = true;
    }

    /// <summary>
    /// The order matters: the address changes before ConnectToSocket opens it, the old routine
    /// stops so that it asks no further, and the handlers go before SetCallBacks adds them again.
    /// Callers return without setting isFuncFinished, because the flag would end the new routine's
    /// first wait.
    /// </summary>
    private void SwitchServer(ServerConfigs server)
    {
        MoveTo(server);
        startConnectionC?.Stop();
        ResetCallBacks();
        ConnectToSocket();
    }

    private void GetConfigComplete(Configs configs)
    {
        socket.GetConfigComplete -= GetConfigComplete;
        AnalyticsManager.Design("Splash", "GetConfig");
        AddToProgress(5);

        Data.Instance.SBattlePass.BattlePass.BattlePassConfig = configs.BattlePassConfigs;
        Data.Instance.IsCalendarEventMatch = false;
        (Store.instagramURL, Store.whatsAppURL) = (configs.UrlConfigs.instagram, configs.UrlConfigs.whatsapp);
        // An empty list leaves the exchange data as it was.
        if (configs.ExChangeConfigs.Count > 0)
            Data.Instance.ExChangeData.exChangeData = configs.ExChangeConfigs;
        MarketplaceManager.Instance.GetCurrentMarketplace().SkuToCash = configs.SKUToCash;
        isFuncFinished = true;
        SplashScreen.ChangeSplashScreen(configs.SplashScreenConfig.ImageURL, configs.SplashScreenConfig.LogoPosition);
    }

    private void LoginComplete(
        Player player, Models.MatchMake matchMake, List<TutorialData> tutorials, JoystickConfig? joystickConfig)
    {
        socket.loginComplete -= LoginComplete;
        StorePlayer(player, matchMake, tutorials, joystickConfig);
        // An empty public id never replaces a saved one: with "A1" saved, an answer of "" keeps
        // "A1". With nothing saved, it is stored as it is.
        if (player.PublicId != "" || string.IsNullOrEmpty(SaveManager.Load<string>("publicId")))
            SaveManager.Save("publicId", player.PublicId);
    }

    /// <summary>
    /// StorePlayer releases the waiting SignUp routine, but the new id and code must also be in
    /// place before the last step, since OpenConnection passes them to the socket.
    /// </summary>
    private void SignUpComplete(Player player, string auth, List<TutorialData> tutorials, JoystickConfig? joystickConfig)
    {
        socket.signupComplete -= SignUpComplete;

        // The saved values have just been wiped, the language and the sound switches among them.
        Log.Guard(InitialSetting.Instance.Init);
        (playerId, authCode) = (player.id, auth);
        // A count of -1 can't equal a required number of zero or more, so LoadNextScene won't take
        // this for a match to rejoin.
        StorePlayer(player, new() { playersCount = -1 }, SkipsTutorials() ? [] : tutorials, joystickConfig);
        SaveManager.Save("publicId", player.PublicId);
        SaveManager.Save("SavedTrophyRoudMilestoneData", new SavedTrophyRoudMilestoneData { lastDate = DateTime.MaxValue });
        SavedAccount.Set(playerId, authCode);

        // The connection's address is what proves the player.
        OpenConnection();
    }

    /// <summary>
    /// Shared by login and sign-up. The flag is set last, when all that the next routine reads is
    /// stored.
    /// </summary>
    private void StorePlayer(
        Player player, Models.MatchMake matchMake, List<TutorialData> tutorials, JoystickConfig? joystickConfig)
    {
        var data = Data.Instance;
        data.SPlayerProfile.player = player;
        data.SBattleData.matchMake = matchMake;
        data.SCostumeInput.JoystickCurrentConfig = joystickConfig ?? new();
        (data.TutorialsData.Tutorials, data.TutorialsData.receiveData) = (tutorials, true);
        // TrueForAll is true for an empty list, so a player without tutorials counts as having
        // done them all.
        data.TutorialsData.DoneAllTutorials = SkipsTutorials() || tutorials.TrueForAll(tutorial => tutorial.Done);
        isFuncFinished = true;
    }

    private static bool SkipsTutorials()
    {
        // Outside a developer's build the saved value isn't even read. Inside one, a single skip
        // is saved and holds for later starts, though skipTutorial itself is no longer set.
        var skips = Store.developMode && (Data.Instance.skipTutorial || SaveManager.Load<bool>("SkipTutorial"));
        if (skips)
            SaveManager.Save("SkipTutorial", true);
        return skips;
    }

    private void RenameComplete(string newName, int gem, DateTime renameTimer, int newRenameCost)
    {
        socket.RenameComplete -= RenameComplete;
        var player = Data.Instance.SPlayerProfile.player;
        // The answer brings the new balance, so it is assigned and no cost is subtracted here.
        player.gem = gem;
        (player.name, player.profile.renameTimer, player.profile.renameCost) = (newName, renameTimer, newRenameCost);
        // Ends the wait in Rename, which then leaves for the next scene.
        isFuncFinished = true;
    }
}
