/** What a table of named values may hold: `type EStoreType = Values<typeof EStoreType>`. */
export type Values<Table> = Table[keyof Table];
