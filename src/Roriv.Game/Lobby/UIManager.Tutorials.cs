using Roriv.Game.Lobby.Buttons;
using Roriv.Game.Tutorials;
using Roriv.Game.Tutorials.Battles;

namespace Roriv.Game.Lobby;

// The lobby as a newcomer gets it: one door at a time.
public sealed partial class UIManager
{
    /// <summary>The search has begun for the player, though its first screen is no page and lies over all of them.</summary>
    private static bool IsIntroducingMode =>
        TutorialManager.Existing?.GetCurrentTutorial()?.tutorial is ModeTutorial { HoldsScreen: true };

    /// <summary>The battle button, the profile and the drawer are always there.</summary>
    private Node WithButtonsGated(Node view)
    {
        // These also come in one after another at every later entry.
        List<IElement?> social =
            [friendsButtonUI, clanButtonUI, chatButtonUI, view.GetInChildren<LeaderBoardButtonUI>(includeInactive: true)];
        IElement?[][] groups =
        [
            [fighterButtonUI, chestControllerInMenu],
            [trophyButtonUI, battlePassButtonUI, shopButtonUI, questButtonUI, modeButtonUI],
            [
                emojiSprayButtonUI, piggyBankButtonUI, view.GetInChildren<ChangeLobbyThemeButtonUI>(includeInactive: true),
                teamUpButtonUI, tournamentButtonUI, calendarEventButtonUI, .. social,
            ],
        ];
        foreach (var (occasion, buttons) in TutorialButtonState.Occasions.Zip(groups))
        {
            foreach (var (order, button) in buttons.Index())
            {
                button?.Node.Attach(new TutorialButtonState(occasion, order)
                {
                    showByAnimationInMenu = social.Contains(button),
                    showByAnimationInMenuOrder = social.IndexOf(button),
                });
            }
        }

        return view;
    }

    private void ListenForLessons()
    {
        this.Listen(Connection, socket => ref socket.GetTrophyRoadComplete, (TrophyRoadAnswer)((_, _, _) => OfferLessonAgain()));
        this.Listen(Connection, socket => ref socket.GetBattleRewardsComplete, _ => OfferLessonAgain());

        // A claim that ends a lesson can be answered after he has come back here.
        this.Listen("UpdateCurrencyData", OfferLessonAgain);
    }

    /// <summary>A lesson that looked at what the stores held before the battle has hidden itself, and may be due now.</summary>
    private void OfferLessonAgain() => After(StoringDelay, () =>
    {
        if (!firstLoad && IsInFront && TutorialManager.Instance.GetCurrentTutorial() is null)
            TutorialManager.Instance.ShowTutorial();
    });
}
