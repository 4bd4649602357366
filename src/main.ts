import "./services";
import { LifeCycleMgr } from "./core/LifeCycleMgr";
import { ProtectedStorageMgr } from "./core/ProtectedStorageMgr";
import { game, loadPictures, scenes } from "./engine";

start();

/** Nothing waits that could be on its way: the pictures and the server's answers come while the canvas is made. */
function start() {
  game.hold(loadPictures("hall/background", "hall", "table"));
  ProtectedStorageMgr.load();
  game.start();
  new LifeCycleMgr().start();
  scenes.load("FirstScene");
}
