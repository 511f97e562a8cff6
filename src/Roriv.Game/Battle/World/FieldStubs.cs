namespace Roriv.Game.Battle.World
{
    // Not built yet: the map on screen.
    public sealed class ThemeManager : Component
    {
        public Block?[] mapBlocks = [];

        public Task Init(Rules.Join.Map map) => Task.CompletedTask;
    }

    // Not built yet: a cell of the map.
    public sealed class Block : Component
    {
        public MapBlock mapBlock;
    }

    // Not built yet: the opening, the zooms and the lists of who is in view.
    public sealed class Camera_Battle : Component
    {
        public readonly Camera camera = new() { HalfHeight = 7 };
        public Action? onCamTransitionDoneAct;
        public Node? mainPlayer, playerTeam;
        public float showStartDuration = 6;
        public bool cameraTransitionDoneState = true;

        public void Follow(Node target) => camera.Follow = target;

        public void SetZoomIn() { }

        public void SetZoomOut() { }

        protected override Node Build() => camera;

        protected override void OnFrame() => camera.Follow ??= mainPlayer;
    }

    // Not built yet: bullets.
    public sealed class BulletManager : Component
    {
        public void BulletPooling() { }
    }

    // Not built yet: sprays on the floor.
    public sealed class SprayManager : Component
    {
        public void Initial() { }
    }

    // Not built yet: fuses.
    public sealed class FuseManager : Component
    {
        public void Init() { }
    }

    // Not built yet: balls.
    public sealed class BallManager : Component
    {
        public void Init() { }
    }

    // Not built yet: the revive capsule.
    public sealed class CapsuleController : Component
    {
        public void Init(PlayerManager playerManager) { }
    }

    public sealed class CapsuleData
    {
        public readonly Func<CapsuleController>[] capsules = [() => new(), () => new(), () => new()];
    }

    // Not built yet: the themes.
    public sealed class ThemeData
    {
        public AssetLabelReference? selectedTheme;
    }
}

namespace Roriv.Game.Session.Catalogues
{
    public sealed partial class VisualDataBattle
    {
        public readonly CapsuleData CapsuleData = new();
        public readonly ThemeData ThemeData = new();
    }
}
