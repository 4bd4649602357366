import { Component } from "../engine";

/** Every control and every kind of picture and text on one page, to be looked at after a change. */
export class Gallery extends Component {}
