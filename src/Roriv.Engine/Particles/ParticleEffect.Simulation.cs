using System.Runtime.InteropServices;
using Roriv.Engine.Drawing;

namespace Roriv.Engine.Particles;

// The birth, flight and death of the particles.
public sealed partial class ParticleEffect
{
    private const float PrewarmStep = 0.1f;

    private readonly List<Particle> particles = [];

    /// <summary>Seconds into the lap; negative during the delay.</summary>
    private float time;
    private bool burstIsDue;

    /// <summary>The part of a particle that the rate has earned but not yet emitted.</summary>
    private float owed;

    /// <summary>It has stopped emitting and its last particle has died.</summary>
    public event Action? Finished;

    public bool IsEmitting { get; private set; }

    /// <summary>It emits, or some of its particles still live.</summary>
    public bool IsPlaying => IsEmitting || particles.Count > 0;

    public int Count => particles.Count;

    private Span<Particle> Alive => CollectionsMarshal.AsSpan(particles);

    /// <summary>Begins from the start; particles of an earlier play live on. A looping effect that emits just goes on.</summary>
    public void Play()
    {
        foreach (var effect in Node.GetAllInChildren<ParticleEffect>())
            effect.Begin();
    }

    /// <summary>Emits no more. The particles that live fly on, unless they are cleared.</summary>
    public void Stop(bool clear = false)
    {
        foreach (var effect in Node.GetAllInChildren<ParticleEffect>())
            effect.End(clear);
    }

    /// <summary>Throws out that many particles now, playing or not.</summary>
    public void Emit(int count)
    {
        for (count = Math.Min(count, MaxParticles - particles.Count); count > 0 && Pictures.Count > 0; count--)
            particles.Add(NewParticle());
    }

    /// <summary>Where one of the <see cref="Count"/> living particles is.</summary>
    public Vector2 WorldPositionOf(int index) =>
        Vector2.Transform(particles[index].Position, StaysBehind ? particles[index].Birthplace : Node.LocalToWorld);

    protected override void OnEnabled()
    {
        if (PlaysWhenEnabled)
            Begin();
    }

    protected override void OnDisabled() => End(clear: true);

    /// <summary>
    /// Late, so that an effect which is switched on and then placed throws its first particles from the right spot.
    /// </summary>
    protected override void OnLateFrame()
    {
        if (!IsPlaying)
            return;
        if (Prewarms && burstIsDue && particles.Count == 0)
            Prewarm();
        Step(Clock.DeltaTime * TimeScale);
        if (!IsPlaying)
            Finished?.Invoke();
    }

    private void Begin()
    {
        if (!(Loops && IsEmitting))
            (IsEmitting, burstIsDue, time, owed) = (true, true, -Delay, 0);
    }

    private void End(bool clear)
    {
        IsEmitting = false;
        if (clear)
            particles.Clear();
    }

    private void Prewarm()
    {
        for (var left = Lifetime.Max; left > 0; left -= PrewarmStep)
            Step(PrewarmStep);
    }

    private void Step(float seconds)
    {
        Fly(seconds);
        if (IsEmitting)
            EmitDue(seconds);
    }

    private void EmitDue(float seconds)
    {
        var before = Math.Max(time, 0);
        time += seconds;
        if (time < 0)
            return;

        owed += Rate * ((Loops ? time : Math.Min(time, Duration)) - before);
        Emit((int)owed + (burstIsDue ? Burst : 0));
        owed %= 1;
        var lapIsOver = time >= Duration;
        burstIsDue = Loops && lapIsOver;
        time -= burstIsDue ? Duration : 0;
        IsEmitting = Loops || (Rate > 0 && !lapIsOver);
    }

    private void Fly(float seconds)
    {
        var down = Gravity == Vector2.Zero ? default : Vector2.TransformNormal(Gravity, Node.LocalToWorld.Inverted());
        var pull = down.Length() > 0 ? Vector2.Normalize(down) * Gravity.Length() * seconds : default;
        var kept = 1 - Maths.Damping(Drag, seconds);
        foreach (ref var particle in Alive)
        {
            particle.Age += seconds;
            particle.Velocity = (particle.Velocity + pull) * kept;
            particle.Position += particle.Velocity * seconds;
            particle.Rotation += particle.Spin * seconds;
        }

        particles.RemoveAll(static particle => particle.Age >= particle.Lifetime);
    }

    private Particle NewParticle()
    {
        var direction = Maths.Direction(Direction.Draw());
        return new Particle
        {
            Picture = Chance.Pick(Pictures),
            Tint = Chance.Pick(Colors),
            Birthplace = StaysBehind ? Node.LocalToWorld : Matrix3x2.Identity,
            Position = Area * new Vector2(Chance.Value - 0.5f, Chance.Value - 0.5f) + direction * Radius.Draw(),
            Velocity = direction * Speed.Draw(),
            Lifetime = Lifetime.Draw(),
            Size = Size.Draw(),
            Rotation = Rotation.Draw(),
            Spin = Spin.Draw(),
            SwayPhase = Chance.Range(0, MathF.Tau),
        };
    }

    private struct Particle
    {
        public Picture Picture;
        public Color Tint;

        /// <summary>For a particle that stays behind, the node's place in the world at its birth.</summary>
        public Matrix3x2 Birthplace;
        public Vector2 Position, Velocity;
        public float Age, Lifetime, Size, Rotation, Spin, SwayPhase;
    }
}
