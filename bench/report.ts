/** Prints one measured number beside its limit, if it has one. */
export type Report = (name: string, value: number, unit: string, limit?: number) => void;
