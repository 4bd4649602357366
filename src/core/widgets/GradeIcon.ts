import { Component, Label } from "../../engine";

/** Shows a player's grade. */
export class GradeIcon extends Component {
  updateGrade(grade = 0) {
    this.part("lb_grade", Label).text = `${Math.max(1, grade)}`;
  }
}
