export type ChannelOperations = {}
