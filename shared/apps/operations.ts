export type AppOperations = {}
