/** All that is global is a part of it. */
declare const GameGlobal: object;

// PixiJS looks at the browser's name while it loads, and later at a clock, to forget what was not drawn for long.
Object.assign(GameGlobal, { navigator: { userAgent: "" }, performance: { now: Date.now } });
