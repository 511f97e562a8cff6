global using Roriv.Game.Services;
global using Roriv.Game.Services.Analytics;
global using Roriv.Game.Services.Assets;
global using Roriv.Game.Services.Sound;
