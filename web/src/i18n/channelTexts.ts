import { channels as channelsEn } from './en/channels/channels.ts'
import { chatMenu as chatMenuEn } from './en/channels/chatMenu.ts'
import { connect as connectEn } from './en/channels/connect.ts'
import { oauth as oauthEn } from './en/channels/oauth.ts'
import { addMessages } from './messages.ts'
import { channels as channelsSv } from './sv/channels/channels.ts'
import { chatMenu as chatMenuSv } from './sv/channels/chatMenu.ts'
import { connect as connectSv } from './sv/channels/connect.ts'
import { oauth as oauthSv } from './sv/channels/oauth.ts'

export const CHANNEL_MESSAGES_EN = { ...channelsEn, ...chatMenuEn, ...connectEn, ...oauthEn }
export const CHANNEL_MESSAGES_SV = { ...channelsSv, ...chatMenuSv, ...connectSv, ...oauthSv }

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof CHANNEL_MESSAGES_EN, string> {}
}

addMessages('en', CHANNEL_MESSAGES_EN)
addMessages('sv', CHANNEL_MESSAGES_SV)
