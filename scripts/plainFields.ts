import { type ESTree, type Plugin, parseSync, Visitor } from "vite";

/**
 * Gives private fields plain names that say their class. For browsers of 2021 they would otherwise be kept in maps, which
 * makes the engine seven times slower.
 */
export function plainFields(): Plugin {
  return {
    name: "plain-fields",
    apply: "build",
    transform: {
      filter: { id: /\.ts$/, code: /\.#/ },
      handler: (code) => ({ code: nameFields(code), map: null }),
    },
  };
}

function nameFields(code: string): string {
  let named = "";
  let end = 0;
  /** Around the place that is being read. */
  const classes: ESTree.Class[] = [];
  const enter = (type: ESTree.Class) => void classes.push(type);
  const leave = () => void classes.pop();
  new Visitor({
    ClassDeclaration: enter,
    ClassExpression: enter,
    "ClassDeclaration:exit": leave,
    "ClassExpression:exit": leave,
    PrivateIdentifier(field) {
      const owner = classes.findLast((type) => type.body.body.some((member) => declares(member, field.name)));
      named += `${code.slice(end, field.start)}${owner!.id!.name}_${field.name}`;
      end = field.end;
    },
  }).visit(parseSync("code.js", code).program);
  return named + code.slice(end);
}

const declares = (member: ESTree.ClassElement, name: string) =>
  "key" in member && member.key.type === "PrivateIdentifier" && member.key.name === name;
