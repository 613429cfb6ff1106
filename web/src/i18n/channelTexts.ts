import { channels as channelsEn } from './en/channels/channels.ts'
import { chatMenu as chatMenuEn } from './en/channels/chatMenu.ts'
import { connect as connectEn } from './en/channels/connect.ts'
import { oauth as oauthEn } from './en/channels/oauth.ts'
import { flows as flowsEn } from './en/flows/flows.ts'
import { addMessages } from './messages.ts'
import { channels as channelsSv } from './sv/channels/channels.ts'
import { chatMenu as chatMenuSv } from './sv/channels/chatMenu.ts'
import { connect as connectSv } from './sv/channels/connect.ts'
import { oauth as oauthSv } from './sv/channels/oauth.ts'
import { flows as flowsSv } from './sv/flows/flows.ts'

const en = { ...channelsEn, ...chatMenuEn, ...connectEn, ...oauthEn, ...flowsEn }

declare module './messages.ts' {
  interface FeatureMessages extends Record<keyof typeof en, string> {}
}

addMessages('en', en)
addMessages('sv', { ...channelsSv, ...chatMenuSv, ...connectSv, ...oauthSv, ...flowsSv })
