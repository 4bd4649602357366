import { usePlatform } from "..";
import type { MiniGameApi } from "./MiniGameApi";
import { miniGamePlatform } from "./miniGamePlatform";

declare const wx: MiniGameApi;

usePlatform(miniGamePlatform(wx, wx.createCanvas()));
