import '../../i18n/flowTexts.ts'
import '../../i18n/channelTexts.ts'

export { ChannelsScreen } from './ChannelsScreen.tsx'
