/*
 * Builds a job that mails the members of a workspace when social accounts have to be connected
 * again. `dueAt` judges one stored channel and gives the time at which the job has to look at it;
 * `run` then takes up every channel of that workspace whose `reconnectTold` flag disagrees with
 * its present state. The mail and the updated flags go to the outbox in one call, and the new
 * flags are what stops `dueAt` from asking for another run at once.
 */
import {
  channelHealth,
  isDisconnected,
  normalizeChannel,
  tokenExpiryMs,
} from '../../../shared/channels/channelHealth.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { collectionPath, recordPath } from '../../../shared/recordPath.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { mergeRecord, pathPatternOf, type RecordData, workspaceOf } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import type { Job } from '../../Scheduler.ts'
import type { Services } from '../../services.ts'
import { listMemberAddresses } from '../account/listMemberAddresses.ts'
import { formatChannelName } from './formatChannelName.ts'

interface Texts {
  subject(accounts: string): string
  text: string
  open: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    subject: (accounts) => `Reconnect ${accounts}`,
    text: 'Until then nothing can go out there. Press "Reconnect" under Channels, and sign in.',
    open: 'Open Channels',
  },
  sv: {
    subject: (accounts) => `Anslut ${accounts} igen`,
    text: 'Tills dess kan inget gå ut där. Tryck på ”Anslut igen” under Kanaler och logga in.',
    open: 'Öppna Kanaler',
  },
}

/**
 * Tells members by e-mail to reconnect a social account that has stopped working. If several have stopped, one e-mail
 * names them all.
 */
export function reconnectMailJob(services: Services): Job {
  const { records, clock, outbox } = services
  // A disconnected account never counts as broken, so nobody is asked to reconnect it.
  const isBroken = (stored: RecordData) => {
    const channel = normalizeChannel(stored, '')
    return !isDisconnected(channel) && channelHealth(channel, clock.now()) === 'reconnect'
  }
  // `reconnectTold` is true once members were told that the account is broken. It is reset when the account is no
  // longer broken, so that the next failure leads to a new e-mail.
  const isMailStateOutdated = (stored: RecordData) => isBroken(stored) !== (stored.reconnectTold === true)
  return {
    path: pathPatternOf('channels'),
    // An outdated flag gives 0, a time long past, so the channel is due at once. Otherwise the
    // next moment to look is when the token expires, since the health can change then without any
    // write to the record. An expiry that has passed gives no time.
    dueAt(stored) {
      if (isMailStateOutdated(stored)) return 0
      const expiry = tokenExpiryMs(normalizeChannel(stored, ''))
      return expiry > clock.now() ? expiry : undefined
    },
    async run(path) {
      const workspace = workspaceOf(path)
      // Holds both newly broken and recovered accounts. If A broke and B recovered, the mail names
      // only A, but both flags are written.
      const changed = records.list(collectionPath(workspace, 'channels')).filter(isMailStateOutdated)
      const broken = changed.filter(isBroken)
      const lang = mainLanguageOf(records, workspace)
      const texts = TEXTS[lang]
      const accounts = broken.map((stored) => formatChannelName(normalizeChannel(stored, stored.id)))
      const mail = {
        subject: texts.subject(new Intl.ListFormat(lang).format(accounts)),
        text: texts.text,
        link: { label: texts.open, url: screenUrl(services, workspace, 'channels') },
      }
      // If accounts have only recovered, nobody gets a mail and just the flags are reset.
      const recipients =
        broken.length > 0 ? listMemberAddresses(services, workspace, 'publishFailures', mayEdit) : []
      outbox.sendAll(
        recipients.map((to) => ({ to, ...mail })),
        ...changed.map((stored) =>
          mergeRecord(recordPath(workspace, 'channels', stored.id), { reconnectTold: isBroken(stored) }),
        ),
      )
    },
  }
}
