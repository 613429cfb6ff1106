/*
 * Runs one routine: checks that it may run, sends its prompt to the agent, stores the outcome on
 * the routine and mails the answer to its recipients. Scheduled runs and runs by hand both come
 * through here, and differ only in whose rights they use and in whether a next time is stored.
 * Whichever way a run ends, that next time is written, so a routine that fails doesn't stay due.
 */
import { type ManagerRoutine, routineRecipients } from '../../../shared/manager/routines.ts'
import { mayEdit } from '../../../shared/workspaces/roles.ts'
import { roleIn } from '../../documents/membership.ts'
import { mergeRecord } from '../../documents/records.ts'
import { mainLanguageOf } from '../../language.ts'
import type { Mail } from '../../outbox/outbox.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import type { Services } from '../../services.ts'
import { getWorkspaceFlags } from '../../workspaceFlags.ts'
import { findRequestedAbilities } from './agent/abilities.ts'
import type { Answer } from './agent/task.ts'
import { sendToAgent } from './sendToAgent.ts'

const TEXTS = {
  en: {
    suspended: 'The workspace was suspended, so I did not do it.',
    makerLeft: 'Its maker no longer edits here. Save it once to make it yours.',
    unknown:
      'I do not understand what to do, so I did nothing. Say it more simply, for example "What is in the calendar this week?"',
    failed: 'Something went wrong, and I have no answer. "Run it now" tries again.',
    subject: 'The answer of your routine',
    waiting: 'Something waits for your yes in the chat. Nothing has been sent.',
    open: 'Open the chat',
  },
  sv: {
    suspended: 'Arbetsytan var avstängd, så jag gjorde det inte.',
    makerLeft: 'Den som gjorde rutinen kan inte längre redigera här. Spara den en gång, så blir den din.',
    unknown:
      'Jag förstår inte vad jag ska göra, så jag gjorde inget. Säg det enklare, till exempel ”Vad står i kalendern i veckan?”',
    failed: 'Något gick fel och jag har inget svar. Med ”Kör nu” försöker jag igen.',
    subject: 'Svaret från din rutin',
    waiting: 'Något väntar på ditt ja i chatten. Inget har skickats.',
    open: 'Öppna chatten',
  },
}

interface Run {
  /** The member with whose rights the agent acts. */
  uid?: string
  /** The time of the next run. Missing if a member runs the routine by hand. */
  fields?: Pick<ManagerRoutine, 'nextRunAt'>
}

/**
 * Returns a problem instead of throwing when the agent fails, and also leaves it in `lastError`,
 * where it remains until a run succeeds or a save clears it.
 */
export function runRoutine(
  services: Services,
  path: string,
  { uid = '', fields }: Run,
): { threadId: string } | { problem: string } {
  const { records, documents, clock, outbox } = services
  // The workspace id is the second part of the path: `workspaces/w1/managerRoutines/old` gives
  // `w1`.
  const [, wsId = ''] = path.split('/')
  const workspace = `workspaces/${wsId}`
  const routine = records.readOrEmpty('managerRoutines', path)
  const texts = TEXTS[mainLanguageOf(records, workspace)]
  // The first obstacle that applies is reported: suspension, then a member who may not edit, then
  // a prompt in which no ability is found. The result is `false` when nothing stands in the way.
  const obstacle = getWorkspaceFlags(records, workspace).isSuspended
    ? texts.suspended
    : mayEdit(roleIn(documents, wsId, uid) ?? null)
      ? findRequestedAbilities(routine.prompt, true).length === 0 && texts.unknown
      : texts.makerLeft
  if (obstacle) {
    // `lastRunAt` is left out, because the agent was never asked.
    records.merge(path, { ...fields, lastError: obstacle })
    return { problem: obstacle }
  }
  const lastRunAt = new Date(clock.now())
  try {
    const { name, prompt } = routine
    const { threadId, answer } = sendToAgent(services, {
      workspace,
      uid,
      mayEdit: true,
      text: prompt,
      source: 'routine',
      title: name,
    })
    // The routine's new state is handed over together with the mails, so that finishing the run
    // and sending its answer belong to one step.
    outbox.sendAll(
      buildMails(services, wsId, routine, threadId, answer),
      mergeRecord(path, { ...fields, lastRunAt, lastError: null }),
    )
    return { threadId }
  } catch (error) {
    console.error(`[local] ${path}`, error)
    // Here the agent was asked, so the attempt does count as a run.
    records.merge(path, { ...fields, lastRunAt, lastError: texts.failed })
    return { problem: texts.failed }
  }
}

function buildMails(
  services: Services,
  wsId: string,
  routine: ManagerRoutine,
  threadId: string,
  { text, cards = [] }: Answer,
): Mail[] {
  const { accounts, documents, records } = services
  const texts = TEXTS[mainLanguageOf(records, `workspaces/${wsId}`)]
  const cardTexts = cards.map(({ title, lines }) => [title, ...lines].join('\n'))
  const isWaiting = cards.some(({ status }) => status === 'pending')
  const chat = `manager?t=${encodeURIComponent(threadId)}`
  // One content serves all recipients. The `**` marks are removed because the mail is plain text,
  // and the parts are separated by blank lines.
  const mail = {
    subject: routine.name || texts.subject,
    text: [text.replaceAll('**', ''), ...cardTexts, ...(isWaiting ? [texts.waiting] : [])].join('\n\n'),
    link: { label: texts.open, url: screenUrl(services, `workspaces/${wsId}`, chat) },
  }
  // Membership is looked up at sending time, so somebody who has left the workspace is skipped
  // even while still on the list, as is an account without an address.
  return routineRecipients(routine).flatMap((uid) => {
    const to = roleIn(documents, wsId, uid) && accounts.get(uid)?.email
    return to ? { to, ...mail } : []
  })
}
