namespace Roriv.Game.Messages;

/// <summary>The changes of one kind, of which the first is under way and the others wait.</summary>
internal sealed class ChangeLane
{
    private const float LeftoverMargin = 1;

    /// <summary>How long the answer to a replaced change may take, which has had none to tell how slow the line is.</summary>
    private const float SlowestAnswer = 7;

    private readonly List<AccountChange> changes = [];
    private float lastEnd = float.NegativeInfinity;

    // Of the first change: when its turn came, when it last went out on this connection, and how many answers that will bring.
    private float? begun;
    private float? lastSent;
    private int owed;

    // Answers come in order, so the next few belong to the repeats of changes that have ended. They may also never come.
    private int leftovers;
    private float leftoversLapse;

    // While an answer is handed round: the one change that may take it, which can't be one that its listeners send.
    private bool isHearing;
    private AccountChange? addressee;

    public bool IsBusy => changes.Count > 0;

    /// <summary>The change that has gone out and waits for its answer.</summary>
    private AccountChange? Asking => lastSent is null ? null : changes[0];

    public void Add(AccountChange change)
    {
        while (IsBusy && change.WhenBusy == WhenBusy.Replace)
            End(answersWithin: SlowestAnswer);
        changes.Add(change);
        Advance();
    }

    public void Advance()
    {
        if (changes is not [var first, ..] || Clock.Time < lastEnd + first.HoldBack)
            return;
        begun ??= Clock.Time;
        if (Clock.Time - begun >= first.GiveUpAfter)
        {
            owed = 0;
            End().ReportFailure();
        }
        else if ((lastSent is null || Clock.Time - lastSent >= first.RepeatEvery) && first.Send())
        {
            lastSent = Clock.Time;
            owed++;
        }
    }

    public bool TryTake(AccountChange change)
    {
        if (Asking != change || (isHearing && addressee != change))
            return false;
        End();
        return true;
    }

    /// <param name="deliver">Hands the answer to the listeners, and tells whether it was readable and no refusal.</param>
    public void Hear(Func<bool> deliver)
    {
        var isLeftover = leftovers > 0 && Clock.Time < leftoversLapse;
        leftovers = isLeftover ? leftovers - 1 : 0;
        var asking = isLeftover ? null : Asking;
        if (asking is not null)
            owed = Math.Max(0, owed - 1);

        (isHearing, addressee) = (true, asking);
        var isGood = deliver();
        (isHearing, addressee) = (false, null);
        if (asking is null || asking != Asking)
            return;
        if (!isGood)
            End().ReportFailure();
        else if (!asking.HasListeners)
            End();
    }

    /// <summary>What was under way has been lost, though the server may have acted on it.</summary>
    public void Reconnect()
    {
        var lost = Asking;
        (lastSent, owed, leftovers) = (null, 0, 0);
        if (lost?.SurvivesReconnection() == false)
            End().ReportFailure();
    }

    public void Clear()
    {
        while (IsBusy)
            End();
    }

    private AccountChange End(float answersWithin = 0)
    {
        var ended = changes[0];
        changes.RemoveAt(0);
        ended.StopListening();
        if (owed > 0)
        {
            // The last repeat's answer should take no longer than the first one's did.
            leftovers = owed + (Clock.Time < leftoversLapse ? leftovers : 0);
            var wait = Math.Max(answersWithin, Clock.Time - begun!.Value + LeftoverMargin);
            leftoversLapse = Math.Max(leftoversLapse, Clock.Time + wait);
        }

        (begun, lastSent, owed, lastEnd) = (null, null, 0, Clock.Time);
        return ended;
    }
}
