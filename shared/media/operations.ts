export type MediaOperations = {}
