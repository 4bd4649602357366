/** "1小时1分钟". Less than a minute isn't counted. */
export function remainingText(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  if (hours > 0) return `${hours}小时${minutes > 0 ? `${minutes}分钟` : ""}`;
  return minutes > 0 ? `${minutes}分钟` : "不足1分钟";
}
