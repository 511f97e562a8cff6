using Roriv.Engine.Physics;

namespace Roriv.Game.Cosmetics.Themes.Funfair;

/// <summary>
/// A wheel that turns at a changing speed, and takes knives where it is tapped. Cream sections count; red ones, the hub and
/// the doll do not. It stands still while it is disabled.
/// </summary>
public sealed partial class WheelController(ScoreCalculator scoreCalculator, KnifeRack rack) : Component
{
    public const int AllKnifeCount = 5;

    private const float WheelRadius = 108, FailRadius = 22, DeadRadius = 10;
    private const float Acceleration = 100;
    private const int SectionCount = 12;

    private static readonly Between RotationSpeeds = (60, 180), ChangeTimes = (0.8f, 2.5f);

    public Action? OnHitCream, OnHitRed, OnHitDoll, OnFail;

    private readonly Queue<Node> EmbeddedKnifes = [];
    private float currentRotationSpeed, targetRotationSpeed, speedChangeTimer;
    private int remainingKnifeCount, knivesInHand, successfulHits;

    /// <summary>It turns, and carries the doll and the stuck knives.</summary>
    public Node Disc { get; } = new("Disc");

    public void ResetData()
    {
        (successfulHits, remainingKnifeCount, knivesInHand) = (0, AllKnifeCount, AllKnifeCount);
        rack.Show(remainingKnifeCount, knivesInHand);
    }

    /// <summary>Ends the attempt too: the knives that were not needed stay in the rack.</summary>
    public void PlayWinFeedback()
    {
        knivesInHand = 0;
        AudioManager.Sfx("SFX_Toy_Win");
        confetti.Play();
        RemoveKnives();
    }

    /// <summary>A knife has landed, at that point from the wheel's centre.</summary>
    public void KnifeHit(Vector2 point)
    {
        remainingKnifeCount = Math.Max(remainingKnifeCount - 1, 0);
        rack.Show(remainingKnifeCount, knivesInHand);
        Stick(point);
        Judge(point);
        if (remainingKnifeCount > 0 || successfulHits >= scoreCalculator.RequiredScore)
            return;

        RemoveKnives();
        OnFail?.Invoke();
    }

    protected override void OnCreated()
    {
        ResetData();
        (currentRotationSpeed, targetRotationSpeed) = (RotationSpeeds.Draw(), RotationSpeeds.Draw());
        speedChangeTimer = ChangeTimes.Draw();
    }

    protected override void OnFrame()
    {
        speedChangeTimer -= Clock.DeltaTime;
        if (speedChangeTimer <= 0)
            (targetRotationSpeed, speedChangeTimer) = (RotationSpeeds.Draw(), ChangeTimes.Draw());
        currentRotationSpeed = Maths.MoveTowards(currentRotationSpeed, targetRotationSpeed, Acceleration * Clock.DeltaTime);
        face.FindBone("disc")!.Rotation = Disc.Rotation = (Disc.Rotation + currentRotationSpeed * Clock.DeltaTime) % 360;
    }

    private void Throw(Pointer pointer)
    {
        var point = pointer.In(Node);
        if (!Enabled || knivesInHand == 0 || point.Length() is < DeadRadius or > WheelRadius)
            return;

        rack.Show(remainingKnifeCount, --knivesInHand);
        AudioManager.Sfx("SFX_Toy_Throw");
        Node.Add(new Knife(this, point).Set(knife => knife.Node.Position = rack.Node.Position - Node.Position));
    }

    private void Judge(Vector2 point)
    {
        if (point.Length() <= FailRadius)
        {
            Miss("SFX_Toy_HitRed");
        }
        else if (Array.Exists<Collider>(failCollider, part => part.Contains(Node.ToWorld(point))))
        {
            Miss("SFX_Toy_HitDoll");
            doll.React("ouch");
            OnHitDoll?.Invoke();
        }
        else if (IsRed(point))
        {
            Miss("SFX_Toy_HitRed");
        }
        else
        {
            AudioManager.Sfx("SFX_Toy_Stick");
            successfulHits++;
            OnHitCream?.Invoke();
        }
    }

    private void Miss(string sound)
    {
        AudioManager.Sfx(sound);
        OnHitRed?.Invoke();
    }

    private bool IsRed(Vector2 point)
    {
        var angle = (point.Angle() - Disc.Rotation + 720) % 360;
        var section = (int)((angle + 180) % 360 / (360f / SectionCount));
        var isRed = section % 2 == 1;
        Logger.Log($"Hit Angle: {angle:F2} | Section: {section} | Color: {(isRed ? "Red" : "Cream")}");
        return isRed;
    }

    /// <summary>By calls rather than a routine, since the reward's page may hide the theme meanwhile.</summary>
    private void RemoveKnives() => CallLater(RemoveNextKnife, 1);

    private void RemoveNextKnife()
    {
        if (!EmbeddedKnifes.TryDequeue(out var knife))
            return;
        knife.FadeTo(0, 0.1f).OnComplete(knife.Destroy);
        CallLater(RemoveNextKnife, 0.1f);
    }
}
