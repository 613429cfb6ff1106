export type PostOperations = {}
