import { EMatchType } from "../../src/wire/matches";

interface Match {
  id: number;
  type: number;
  name: string;
  players: number;
  rounds: number;
  tickets: number;
  award: string;
  rule: string;
  /** The hour at which it begins every day. Without one it begins when it is full. */
  hour?: number;
}

export const matches: Match[] = [
  {
    id: 101,
    type: EMatchType.eInstMatch,
    name: "新手快赛",
    players: 16,
    rounds: 2,
    tickets: 0,
    award: "2万金币",
    rule: "满16人开赛，每轮一局，积分前4名晋级决赛。",
  },
  {
    id: 102,
    type: EMatchType.eInstMatch,
    name: "金币大奖赛",
    players: 32,
    rounds: 3,
    tickets: 1,
    award: "10万金币",
    rule: "满32人开赛，每轮一局，逐轮淘汰一半选手。",
  },
  {
    id: 201,
    type: EMatchType.eESport,
    name: "每晚冠军赛",
    players: 64,
    rounds: 4,
    tickets: 2,
    award: "500钻石",
    rule: "每晚八点开赛，四轮积分决出冠军。",
    hour: 20,
  },
];
