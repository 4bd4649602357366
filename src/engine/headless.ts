/** Lets PixiJS's scene graph load where there is no browser. Import it before anything else. */
if (typeof navigator === "undefined") {
  Object.defineProperty(globalThis, "navigator", {
    value: { userAgent: "", platform: "" },
    configurable: true,
  });
}
