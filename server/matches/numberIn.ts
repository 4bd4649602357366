/** `Param1` is a text also where it stands for a number. */
export const numberIn = (text: string) => (/^\d{1,9}$/.test(text) ? Number(text) : 0);
