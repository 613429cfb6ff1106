export type InboxOperations = {}
