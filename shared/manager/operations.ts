export type ManagerOperations = {}
