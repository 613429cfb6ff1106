/*
 * Tells the user how the connected channels are doing and which ones need a new sign-in. The
 * answer reads the channels, narrows them to those the message names, and asks channelHealth about
 * each of these. Three outcomes follow: no channel at all, some that need the user, or all of the
 * chosen ones working. Each outcome returns a text in the language of the task and at least one
 * card that links to the channels screen, because connecting itself does not happen here.
 */
import { type Channel, channelHealth } from '../../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../../shared/channels/channelSpecs.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { newId } from '../../../../documents/records.ts'
import { formatAccountName, readChannels } from '../readRecords.ts'
import type { Ability } from '../task.ts'

interface Texts {
  noChannel: string
  whatNext: string
  connectTitle: string
  needReconnect(count: number): string
  allWork(names: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    noChannel:
      'No channel is connected yet. Begin with the account where your customers are, often Instagram or Facebook. Press Open, choose the platform and sign in there. After that I can plan posts for it.',
    whatNext: 'Ask me "What should I post this week?", or press Open to connect another one.',
    connectTitle: 'Connect a channel',
    // The count is the number of reconnect cards. The caller uses this text only when there is at
    // least one, so zero needs no wording.
    needReconnect: (count) =>
      count === 1
        ? 'This one needs you. Press Open, then Reconnect, and sign in.'
        : 'These need you. Press Open, then Reconnect at each, and sign in.',
    allWork: (names) => `Everything works: ${names}.`,
  },
  sv: {
    noChannel:
      'Ingen kanal är ansluten än. Börja med kontot där dina kunder finns, ofta Instagram eller Facebook. Tryck på Öppna, välj plattform och logga in där. Sedan kan jag planera inlägg för det.',
    whatNext: 'Fråga mig ”Vad ska jag lägga upp i veckan?”, eller tryck på Öppna för att ansluta en till.',
    connectTitle: 'Anslut en kanal',
    needReconnect: (count) =>
      count === 1
        ? 'Den här behöver dig. Tryck på Öppna, sedan på Anslut igen, och logga in.'
        : 'De här behöver dig. Tryck på Öppna, sedan på Anslut igen vid var och en, och logga in.',
    allWork: (names) => `Allt fungerar: ${names}.`,
  },
}

export const channels: Ability = {
  phrases: {
    en: [
      'connect*',
      'how add tiktok',
      'how add instagram',
      'how add facebook',
      'reconnect*',
      'channel*',
      'account*',
      'where start',
      'how start',
      'get started',
      'tiktok',
      'linkedin',
      'youtube',
      'pinterest',
    ],
    sv: [
      'anslut*',
      'koppla*',
      'kanal*',
      'konto*',
      'var börja*',
      'var ska börja',
      'hur börja*',
      'kommer igång',
      'tiktok',
      'linkedin',
      'youtube',
      'pinterest',
    ],
  },
  // Members may say "Done!" after they have connected an account.
  commands: { en: ['(?:all )?(?:done|ready)(?=\\W*$)'], sv: ['(?:klart?|färdigt?)(?=\\W*$)'] },
  answer(task) {
    const texts = TEXTS[task.lang]
    const all = readChannels(task)
    // This stands before the first return, so the tool is logged in all three outcomes.
    task.logTool('show_connect_channel')
    if (all.length === 0)
      return { text: texts.noChannel, cards: [buildChannelCard(texts.connectTitle, 'connect')] }
    const namedChannels = findNamedChannels(all, task.turn.text)
    const reconnectCards = namedChannels.flatMap((channel) => {
      // A falsy result means that the channel needs nothing, and the empty array drops it from the
      // cards. Any other result becomes the status of its card.
      const needs = channelHealth(channel, task.now.getTime())
      return needs ? buildChannelCard(formatAccountName(channel), needs) : []
    })
    if (reconnectCards.length > 0)
      return { text: texts.needReconnect(reconnectCards.length), cards: reconnectCards }
    // These are the narrowed channels, so a question about one account gets an answer about that
    // account alone.
    const names = namedChannels.map(formatAccountName).join(', ')
    return {
      text: `${texts.allWork(names)} ${texts.whatNext}`,
      cards: [buildChannelCard(texts.connectTitle, 'connect')],
    }
  },
}

/** Returns all channels if the text names none. */
function findNamedChannels(channels: Channel[], text: string): Channel[] {
  const lowerCaseText = text.toLowerCase()
  // Every string includes the empty string, so without this check a channel with no name would
  // count as named in any message.
  const isNamed = (name = '') => name !== '' && lowerCaseText.includes(name.toLowerCase())
  const byName = channels.filter(({ name }) => isNamed(name))
  const byPlatform = channels.filter(({ platform }) => isNamed(channelLabel(platform)))
  const byBoth = byName.filter((channel) => byPlatform.includes(channel))
  // The narrowest match that is not empty wins. With "Bakery" on Facebook and "Café" on Instagram,
  // the text "Bakery Instagram" gives no match for both, so the name decides and the Facebook
  // channel is returned.
  return [byBoth, byName, byPlatform].find(({ length }) => length > 0) ?? channels
}

/**
 * The status of the card itself is fixed; the parameter goes into the channel part, as 'connect'
 * or what channelHealth returned.
 */
const buildChannelCard = (title: string, status: string): ActionCard => ({
  id: newId(),
  kind: 'channel',
  title,
  lines: [],
  status: 'done',
  link: { screen: 'channels' },
  channel: { status },
})
