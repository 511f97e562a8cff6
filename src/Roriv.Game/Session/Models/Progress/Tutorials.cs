namespace Roriv.Game.Session.Models;

/// <summary>Whether the player has finished a tutorial, as the server knows it.</summary>
public sealed class TutorialData
{
    public string Name = "";
    public bool Done;
    public int Order = -1;
}

/// <summary>How far the request to rate the game has come on this device.</summary>
public sealed class RateTutorialVisit
{
    public bool DoneRateInFirstStep;
    public bool DoneRateInSecondStep;
    public bool DoneRateInThirdStep;
    public bool DoneRateTutorial;
}

/// <summary>Whether the social page was offered on this device.</summary>
public sealed class InstagramTutorialVisit
{
    public bool DoneInstagramTutorial;
}

/// <summary>A reward shown at the end of the tutorial battles.</summary>
public sealed record EndTutorialRewardClass(RewardsType rewardType, int value);
