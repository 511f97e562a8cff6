using Roriv.Engine.Sound;

namespace Roriv.Game.Cosmetics.Themes.Ruins;

/// <summary>Clouds that drift to the right, each at its own speed, and come in again from the left.</summary>
/// <param name="isRepeat">They are three in an even row, listed from the right, and one that leaves joins its end.</param>
public sealed class CloudMoveSimulation(bool isRepeat, params Cloud[] clouds) : Component
{
    private const float OutPositionX = 1450, InPositionX = -1450;

    private readonly Vector2 cloudInterval = isRepeat ? new(clouds[1].Node.X - clouds[0].Node.X, 0) : Vector2.Zero;

    protected override Node Build() => Group(clouds);

    protected override void OnFrame()
    {
        for (var i = 0; i < clouds.Length; i++)
        {
            var cloud = clouds[i].Node;
            cloud.X += clouds[i].Speed * Clock.DeltaTime;
            if (cloud.X >= OutPositionX)
                cloud.Position = EntryOf(i);
        }
    }

    private Vector2 EntryOf(int i) =>
        isRepeat ? clouds[(i + 2) % clouds.Length].Node.Position + cloudInterval : new(InPositionX, clouds[i].Node.Y);
}

/// <summary>A cloud that wobbles and sheds a few drops when it is tapped.</summary>
public sealed class Cloud(string look, float speed) : Component
{
    private readonly Rig rig = Toys.Rig("cloud", new RigAnimation("drift", 7).Look("cloud", look));
    private readonly ParticleEffect drops = Toys.Burst("water-drop", 9, Color.White);
    private readonly AudioSource voice = new();
    private Node touch = null!;

    public float Speed => speed;

    protected override Node Build() =>
        Group(drops, rig, touch = Toys.Touch(200, 90, Rain).At(0, 36).Named("Cloud")).With(voice);

    protected override void OnCreated() => (drops.Direction, drops.Rotation) = ((240, 300), 0);

    protected override void OnFrame() => touch.KeepInReach(Node.X);

    private void Rain()
    {
        rig.Node.Jiggle();
        drops.Play();
        voice.Play("SFX_Toy_Rain");
    }
}
