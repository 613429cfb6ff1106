export type AssistantOperations = {}
