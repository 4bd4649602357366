/** A wait in whole minutes, or seconds when it is shorter: [2, "分钟"]. */
export const roughTime = (seconds: number): [count: number, unit: string] =>
  seconds >= 60 ? [Math.floor((seconds + 1) / 60), "分钟"] : [seconds, "秒"];
