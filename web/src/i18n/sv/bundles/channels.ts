export * from '../channels/channels.ts'
export * from '../channels/chatMenu.ts'
export * from '../channels/connect.ts'
export * from '../channels/oauth.ts'
