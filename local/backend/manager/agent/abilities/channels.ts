import { type Channel, channelHealth } from '../../../../../shared/channels/channelHealth.ts'
import { channelLabel } from '../../../../../shared/channels/channelSpecs.ts'
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { newId } from '../../../../documents/records.ts'
import { changeCard } from '../changes/changeCard.ts'
import { parseRequest } from '../changes/parseRequest.ts'
import type { PostCard } from '../postCards.ts'
import { accountName, readChannels } from '../readRecords.ts'
import type { Ability, Answer, Task } from '../task.ts'

interface Texts {
  first: string
  another: string
  connect: string
  needs(count: number): string
  works(names: string): string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    first:
      'No channel is connected yet. Begin with the account where your customers are, often Instagram or Facebook. Press Open, choose the platform and sign in there. After that I can plan posts for it.',
    another: 'Ask me "What should I post this week?", or press Open to connect another one.',
    connect: 'Connect a channel',
    needs: (count) =>
      count === 1
        ? 'This one needs you. Press Open, then Reconnect, and sign in.'
        : 'These need you. Press Open, then Reconnect at each, and sign in.',
    works: (names) => `Everything works: ${names}.`,
  },
  sv: {
    first:
      'Ingen kanal är ansluten än. Börja med kontot där dina kunder finns, ofta Instagram eller Facebook. Tryck på Öppna, välj plattform och logga in där. Sedan kan jag planera inlägg för det.',
    another: 'Fråga mig ”Vad ska jag lägga upp i veckan?”, eller tryck på Öppna för att ansluta en till.',
    connect: 'Anslut en kanal',
    needs: (count) =>
      count === 1
        ? 'Den här behöver dig. Tryck på Öppna, sedan på Anslut igen, och logga in.'
        : 'De här behöver dig. Tryck på Öppna, sedan på Anslut igen vid var och en, och logga in.',
    works: (names) => `Allt fungerar: ${names}.`,
  },
}

/** Shows which accounts need to be connected or reconnected. */
export const channels: Ability = {
  phrases: {
    en: [
      'connect*',
      'reconnect*',
      'channel*',
      'account*',
      'not working',
      'not work',
      'where start',
      'how start',
      'get started',
    ],
    sv: [
      'anslut*',
      'koppla*',
      'kanal*',
      'konto*',
      'funkar inte',
      'fungerar inte',
      'var börja*',
      'var ska börja',
      'hur börja*',
      'kommer igång',
    ],
  },
  // The agent told the member to connect an account, and the member comes back: "Done!".
  commands: { en: ['(?:all )?(?:done|ready)(?=\\W*$)'], sv: ['(?:klart?|färdigt?)(?=\\W*$)'] },
  answer(task) {
    const texts = TEXTS[task.lang]
    const all = readChannels(task)
    task.noteTool('show_connect_channel')
    if (all.length === 0) return { text: texts.first, cards: [cardOf(texts.connect, 'connect')] }
    const meant = channelsNamed(all, task.turn.text)
    const needing = meant.flatMap((channel) => {
      const needs = channelHealth(channel, task.now.getTime())
      return needs ? cardOf(accountName(channel), needs) : []
    })
    if (needing.length > 0) return { text: texts.needs(needing.length), cards: needing }
    const names = meant.map(accountName).join(', ')
    const waiting = task.turn.mayEdit && draftWithoutChannel(task)
    if (waiting) return { ...waiting, text: `${texts.works(names)} ${waiting.text}` }
    return { text: `${texts.works(names)} ${texts.another}`, cards: [cardOf(texts.connect, 'connect')] }
  },
}

/** Proposes again a draft that was written before any account was connected, now with the connected accounts. */
function draftWithoutChannel(task: Task): Answer | undefined {
  const card: PostCard | undefined = task.turn.lastCard
  const isWaiting = card?.kind === 'draft' && card.suggested?.length === 0
  return isWaiting ? changeCard(task, card, parseRequest('once more')) : undefined
}

/**
 * Finds the accounts that a text names. Accounts of one business often share a name, so the platform counts too.
 * Returns all accounts if the text names none.
 */
function channelsNamed(channels: Channel[], text: string): Channel[] {
  const said = text.toLowerCase()
  const isSaid = (name = '') => name !== '' && said.includes(name.toLowerCase())
  const byName = channels.filter(({ name }) => isSaid(name))
  const byPlatform = channels.filter(({ platform }) => isSaid(channelLabel(platform)))
  const byBoth = byName.filter((channel) => byPlatform.includes(channel))
  return [byBoth, byName, byPlatform].find(({ length }) => length > 0) ?? channels
}

const cardOf = (title: string, status: string): ActionCard => ({
  id: newId(),
  kind: 'channel',
  title,
  lines: [],
  status: 'done',
  link: { screen: 'channels' },
  channel: { status },
})
