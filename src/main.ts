import "./services";
import { LifeCycleMgr } from "./core/LifeCycleMgr";
import { ProtectedStorageMgr } from "./core/ProtectedStorageMgr";
import { game, loadPictures, scenes } from "./engine";

// Whatever the first scenes need is on its way while the canvas is made ready.
loadPictures("hall/background", "hall", "table");
scenes.preload("LogoScene");
await Promise.all([ProtectedStorageMgr.load(), game.start()]);
new LifeCycleMgr().start();
await scenes.load("FirstScene");
