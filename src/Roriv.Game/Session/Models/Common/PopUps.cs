namespace Roriv.Game.Session.Models;

/// <summary>The texts and actions of the general message pop-up.</summary>
public sealed class DefaultPopUpModel
{
    public string descriptionValue = "";
    public string headerValue = "";
    public string buttonValue = "";
    public Action? confirmCallback;
    public Action? exitCallback;

    /// <summary>A second button, which leaves the pop-up open.</summary>
    public (string Text, Action Callback)? help;

    /// <summary>Whether the pop-up has a close button.</summary>
    public bool exitState;

    /// <summary>What either connection shows when its server has stopped answering.</summary>
    public static DefaultPopUpModel ConnectionLost(Action retry) => new()
    {
        headerValue = Strings.Get("Kicked", "Connection Lost"),
        descriptionValue = Strings.Get("Kicked", "Try to login again"),
        buttonValue = Strings.Get("Kicked", "Retry Again"),
        confirmCallback = retry,
    };
}

/// <summary>What a confirmation does for each way of leaving it, and the number that it shows.</summary>
public class CallBacks
{
    public Action? confirmCallback;
    public Action? cancelCallback;
    public Action? closeCallback;
    public int value;

    /// <summary>What is about to be paid, if that is the question.</summary>
    public PurchasePrice? price;

    /// <summary>When the offer ends that the question is about, if it does.</summary>
    public DateTime? offerEnd;
}
