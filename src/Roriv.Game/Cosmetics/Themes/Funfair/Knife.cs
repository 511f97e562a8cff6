namespace Roriv.Game.Cosmetics.Themes.Funfair;

/// <summary>A knife on its way to a point of the wheel.</summary>
public sealed class Knife(WheelController wheelController, Vector2 targetPoint) : Component
{
    /// <summary>Its size once it is as far away as the wheel.</summary>
    public const float FarScale = 0.7f;

    private const float Speed = 2600;

    protected override Node Build() => Group(Toys.Rig("knife"));

    protected override void OnCreated()
    {
        var way = targetPoint - Node.Position;
        Node.Rotation = way.Angle() - 90;
        Node.ScaleTo(FarScale, way.Length() / Speed);
    }

    protected override void OnFrame()
    {
        var step = Speed * Clock.DeltaTime;
        if (Vector2.Distance(Node.Position, targetPoint) > step)
        {
            Node.Position = Maths.MoveTowards(Node.Position, targetPoint, step);
            return;
        }

        Node.Destroy();
        wheelController.KnifeHit(targetPoint);
    }
}

/// <summary>A fan of the knives that are still to be thrown, over their count.</summary>
public sealed class KnifeRack : Component
{
    private const int All = WheelController.AllKnifeCount;

    private readonly Label remainingKnifes = Kit.Title("", 26).Named("Knives");
    private readonly Node[] knives = [.. Enumerable.Range(-All / 2, All).Select(Waiting)];

    public void Show(int remaining, int inHand)
    {
        remainingKnifes.Text = $"{remaining}/{All}";
        for (var i = 0; i < All; i++)
            knives[i].SetActive(i < inHand);
    }

    protected override Node Build() => Group(Group(knives), Kit.Pill(38, remainingKnifes).At(0, -92));

    private static Node Waiting(int place) => Group(Toys.Rig("knife").Scaled(0.75f).At(0, 150)).At(0, -140).Turned(place * -10);
}
