import "./services";
import { bundleMgr } from "./core/BundleMgr";
import { LifeCycleMgr } from "./core/LifeCycleMgr";
import { PrefabConf } from "./core/PrefabConf";
import { ProtectedStorageMgr } from "./core/ProtectedStorageMgr";
import { game, loadPictures, scenes } from "./engine";

// The first scenes and the server's answers come while the canvas is still being made ready.
game.hold(loadPictures("hall/background", "hall", "table"));
scenes.preload("LogoScene");
game.start();
await ProtectedStorageMgr.load();
new LifeCycleMgr().start();
bundleMgr.preloadPrefab(PrefabConf.Public.global_layer_mgr.path);
await scenes.load("FirstScene");
