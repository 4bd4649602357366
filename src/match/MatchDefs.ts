/** The words of matches. Those that travel are the wire's. */
export * from "../wire/matches";
