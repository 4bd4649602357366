/** Names a place in the game. It travels as JSON text, and comes from the server or from the hall's own icons. */
export interface JumpRecord {
  type?: string;
  playType?: number;
  iconType?: number;
  matchId?: number;
  matchZoneID?: number;
  matchType?: string;
  activityType?: number;
  shopType?: string;
  storeID?: number;
  deptID?: number;
}
