export type AccountOperations = {}
