using Roriv.Engine.Sound;

namespace Roriv.Game.Cosmetics.Themes.Funfair;

/// <summary>A row of lamps that count the hits. A tap only rings them.</summary>
public sealed class WheelLightController(params Vector2[] places) : Component
{
    private const float TurnOffInterval = 0.5f;

    private readonly List<(Rig Lamp, ParticleEffect Sparks)> lights = [];
    private int lastLightIndex = -1;

    public void TurnOnLight()
    {
        if (++lastLightIndex >= lights.Count)
            return;
        lights[lastLightIndex].Lamp.Play("on", loop: true);
        lights[lastLightIndex].Sparks.Play();
    }

    public void TurnOffLights()
    {
        Tween.KillAll(this);
        lights.ForEach(light => light.Lamp.Play("off"));
        lastLightIndex = -1;
    }

    public void AnimateTurnOffLight()
    {
        if (lastLightIndex < 0)
            return;
        foreach (var (index, (lamp, _)) in lights.Index())
            Tween.After(TurnOffInterval * (lights.Count - index), () => lamp.Play("off")).For(this);
        lastLightIndex = -1;
    }

    protected override Node Build() => Group(places.Select(Light));

    private Node Light(Vector2 place)
    {
        var lamp = Toys.Rig("light",
            new RigAnimation("off", 1),
            new RigAnimation("on", 0.9).Look("light", "on").Sway("light", Dial.Grow, 0.07));
        var sparks = Toys.Burst("twinkle", 8, Palette.Saffron.Light);
        var bell = new AudioSource();
        lights.Add((lamp, sparks));
        return Group(lamp, sparks, Toys.Touch(70, 70, Ring).Named("Lamp")).At(place.X, place.Y).With(bell);

        void Ring()
        {
            lamp.Node.Jiggle();
            bell.Play("SFX_Toy_Bell", 0.6f);
        }
    }
}
