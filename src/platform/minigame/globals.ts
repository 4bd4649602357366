/** All that is global is a part of it. */
declare const GameGlobal: object;

/** PixiJS looks at the browser's name while it loads, and later at a clock, to forget what was not drawn for long. */
const wanted = { navigator: { userAgent: "" }, performance: { now: Date.now } };

// The developer tools have their own, and do not let them be replaced.
const missing = Object.entries(wanted).filter(([name]) => !(name in GameGlobal));
Object.assign(GameGlobal, Object.fromEntries(missing));
