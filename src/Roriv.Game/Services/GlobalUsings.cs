global using Roriv.Game.Services;
global using Roriv.Game.Services.Analytics;
global using Roriv.Game.Services.Assets;
global using Roriv.Game.Services.Device;
global using Roriv.Game.Services.Pictures;
global using Roriv.Game.Services.Sound;
