global using Roriv.Game.Battle.World.Arena;
global using Roriv.Game.Battle.World.Bullets;
global using Roriv.Game.Battle.World.Capsules;
global using Roriv.Game.Battle.World.Modes;
global using Roriv.Game.Battle.World.Sprays;
global using Roriv.Game.Battle.World.Viewing;
