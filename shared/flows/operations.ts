export type FlowOperations = {}
