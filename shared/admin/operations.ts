export type AdminOperations = {}
