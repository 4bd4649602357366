/*
 * Starts the mini game: the globals come first, since PixiJS reads them while it loads; then one
 * canvas is shared by platform, device and PixiJS.
 */
import "./globals";
import { configureTextEncoding } from "@bufbuild/protobuf/wire";
import { useDevice } from "../../engine/device";
import { usePlatform } from "..";
import type { MiniGameApi } from "./MiniGameApi";
import { miniGameDevice } from "./miniGameDevice";
import { miniGamePlatform } from "./miniGamePlatform";
import { providePixi } from "./pixi";
import { utf8 } from "./utf8";

declare const wx: MiniGameApi;

const canvas = wx.createCanvas();
usePlatform(miniGamePlatform(wx, canvas));
useDevice(miniGameDevice(wx, canvas));
configureTextEncoding(utf8);
providePixi(wx, canvas);
