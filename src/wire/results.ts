/** How a request has ended that has no answer of its own. */
export const EResult = { eDone: 0, eRefused: 1, eTooLittleGold: 2 } as const;
