global using Roriv.Engine.Rigs;
global using Roriv.Game.Figures;
global using Roriv.Game.Figures.Materials;
global using Roriv.Game.Figures.Menu;
global using Roriv.Game.Figures.Visuals;
