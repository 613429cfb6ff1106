import '../../i18n/channelTexts.ts'

export { ChannelsScreen } from './ChannelsScreen.tsx'
