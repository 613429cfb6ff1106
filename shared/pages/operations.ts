export type PageOperations = {}
