/*
 * Declares how each argument of the channel operations is read, with one reader per field.
 * Operations on a channel share the same pair of ids, and those on a pending connection share
 * another.
 */
import { parseIceBreakers, parseMenu } from '../../../shared/channels/messengerProfile.ts'
import type { ChannelOperations } from '../../../shared/channels/operations.ts'
import { PINTEREST_BOARD_NAME_MAX } from '../../../shared/channels/pinterestBoards.ts'
import { parseText, parseTexts } from '../../../shared/stored.ts'
import { type ArgumentReaders, readFlag, readId, readText } from '../argumentReaders.ts'

const CHANNEL = { wsId: readId, channelId: readId }
const PENDING = { wsId: readId, pendingId: readId }

/**
 * The mapped type ties the table to `ChannelOperations`, so the readers must follow the contract
 * when an operation changes.
 */
export const channelArguments: ArgumentReaders<ChannelOperations> = {
  refreshAnalytics: { wsId: readId },
  monthlyReport: { wsId: readId, month: readText({ required: true }) },
  setReportMail: { wsId: readId, on: readFlag },
  setPinterestDefaultBoard: { ...CHANNEL, boardId: readId },
  refreshPinterestBoards: CHANNEL,
  createPinterestBoard: { ...CHANNEL, name: readText({ required: true, max: PINTEREST_BOARD_NAME_MAX }) },
  getMessengerProfile: CHANNEL,
  setMessengerProfile: {
    ...CHANNEL,
    iceBreakers: parseIceBreakers,
    menu: parseMenu,
    getStarted: readFlag,
    // A greeting that `parseText` gives no text for becomes `null`, and `checkChatMenu` then skips
    // its checks.
    greeting: (value) => parseText(value) ?? null,
  },
  createDefaultReplyFlow: CHANNEL,
  oauthStart: { wsId: readId, provider: readText(), native: readFlag },
  oauthPendingAccounts: PENDING,
  oauthSelectAccounts: { ...PENDING, channelIds: parseTexts },
  disconnectChannel: CHANNEL,
}
