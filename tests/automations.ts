import { personCalled } from '../local/platforms/person.ts'
import { phoneOf } from '../local/platforms/phone.ts'
import { act } from '../local/platforms/phoneActions.ts'
import type { Time } from '../local/platforms/timePasses.ts'
import type { LocalServer } from '../local/server.ts'
import { normalizeChannel } from '../shared/channels/channelHealth.ts'
import { type InboxMessage, normalizeMessage } from '../shared/inbox/conversation.ts'
import { timestampMs } from '../shared/timestampMs.ts'

/** Somebody who has a sample account of workspace `w1` on their phone, and does there what the page lets people do. */
export function customer(server: LocalServer, name: string, channelId = 'instagram1') {
  const channel = normalizeChannel(server.records.get(`workspaces/w1/channels/${channelId}`), channelId)
  const phone = phoneOf(server, 'w1', channel, personCalled(name))
  const press = (form: Record<string, string>) => act(phone, new URLSearchParams(form))

  /** What the business has sent, the newest first. */
  const answers = (): InboxMessage[] =>
    server.records
      .list(`${phone.conversationPath}/messages`)
      .map((stored) => normalizeMessage(stored, stored.id))
      .filter(({ direction, kind }) => direction === 'out' && kind !== 'system')
      .sort((a, b) => timestampMs(b.at) - timestampMs(a.at))

  return {
    answers,
    conversationPath: phone.conversationPath,
    writes: (text: string) => press({ write: 'message', text }),
    comments: (text: string, postId = `sample1-${channelId}`) => press({ comment: postId, text }),
    comesThrough: (refCode: string) => press({ ref: refCode }),
    follows: () => press({ follows: 'yes' }),
    waits: (time: Time) => press({ passes: time }),

    taps(title: string): void {
      const message = answers().find(({ buttons }) => buttons.includes(title))
      if (!message) throw new Error(`Nobody has offered "${title}".`)
      press({ tap: `${message.id}:${message.buttons.indexOf(title)}` })
    },

    /** Opens the newest link, and says where it leads. */
    async opensLink(): Promise<string | null> {
      const [link] = answers().flatMap(
        ({ linkButton, text = '' }) => linkButton.url ?? /https?:\/\/\S+/.exec(text)?.[0] ?? [],
      )
      if (!link) throw new Error('Nobody has sent a link.')
      return (await fetch(link, { redirect: 'manual' })).headers.get('location')
    },
  }
}
