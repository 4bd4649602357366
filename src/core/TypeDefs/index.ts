export * from "./charge";
export * from "./iosModels";
export * from "./items";
export * from "./network";
export * from "./popups";
export * from "./rooms";
