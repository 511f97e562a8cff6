/*
 * Finds a scripted match through the server and loads the battle scene in two separate stages.
 * TutorialMatch subscribes to the answers and starts a repeated request; the first match found
 * stops it, is stored in the shared battle data and triggers onFound. The owner then calls
 * LoadBattle when it is ready to leave.
 */
using Roriv.Game.StartUp;

namespace Roriv.Game.Tutorials.Battles;

/// <summary>Asks for the next scripted battle until it gets one, and takes the game there.</summary>
internal sealed class ScriptedSearch(Action onFound) : Component
{
    private const float Interval = 1, AfterError = 3;

    private readonly RepeatedRequest request = new();
    private SceneLoad? LoadingLevel;
    private bool hasBegun;

    /// <summary>Only the first call counts.</summary>
    public void TutorialMatch()
    {
        if (hasBegun)
            return;
        hasBegun = true;
        // Listening starts before the first request, so that no answer can be missed.
        this.Listen(SocketIOController.Instance, socket => ref socket.FindTutorialMatchComplete, TutorialMatchComplete);
        Ask(firstDelay: 0);
    }

    /// <param name="frames">How long the loaded scene is held back, so that the cover is drawn first.</param>
    public void LoadBattle(int frames)
    {
        SplashScreen.Instance.Show();
        StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            LoadingLevel = Stage.LoadAsync("Battle");
            LoadingLevel.AllowActivation = false;
            // The scene loads behind the splash screen and may not take over until progress
            // reaches 0.9 and the given number of frames has passed.
            yield return Wait.Until(() => LoadingLevel.Progress >= 0.9f);
            for (var i = 0; i < frames; i++)
                yield return Wait.NextFrame;
            LoadingLevel.AllowActivation = true;
        }
    }

    protected override Node Build() => new();

    private void Ask(float firstDelay) =>
        request.Start(this, () => SocketIOController.Instance.FindTutorialMatch(), Interval, firstDelay);

    private void TutorialMatchComplete(Models.MatchMake matchMake, string error)
    {
        // Drops answers that arrive when no request is running, such as a second one after the
        // match.
        if (!request.IsPending)
            return;
        // An error starts the request afresh after 3 seconds instead of 1. An answer with neither
        // error nor match changes nothing, and the asking goes on.
        if (!string.IsNullOrEmpty(error))
        {
            Utility.Instance.SetWarningDescription("ErrorTable", "something wrong, try again");
            Ask(AfterError);
        }
        else if (matchMake.IsFound)
        {
            request.Stop();
            // Stored before onFound, which may go on to load the battle that needs it.
            Data.Instance.SBattleData.matchMake = matchMake;
            onFound();
        }
    }
}
