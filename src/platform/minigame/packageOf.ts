/** The subpackage that a picture or a clip comes with: each size of an atlas is one, and all sounds together. */
export const packageOf = (path: string): string => /^(?:art\/)?([^/]+)\//.exec(path)![1]!;
