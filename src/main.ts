import "./services";
import { LifeCycleMgr } from "./core/LifeCycleMgr";
import { ProtectedStorageMgr } from "./core/ProtectedStorageMgr";
import { game, scenes } from "./engine";

scenes.preload("LogoScene");
await Promise.all([ProtectedStorageMgr.load(), game.start()]);
new LifeCycleMgr().start();
await scenes.load("FirstScene");
