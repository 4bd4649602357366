export * from "./buttons";
export * from "./counter";
export * from "./dialog";
export { type Edition, edition } from "./Edition";
export * from "./listRow";
export type { Palette } from "./palette";
export * from "./redDot";
export * from "./tab";
export * from "./topBar";
