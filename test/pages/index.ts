const pages = import.meta.glob("./*.ts");

/** The address names one: `test/pages/index.html?table` is `table.ts`. */
pages[`./${location.search.slice(1)}.ts`]!();
