import type { ActionCard } from '../../../../../shared/manager/agent.ts'
import { newId } from '../../../../documents/records.ts'
import type { Language } from '../../../../language.ts'
import { houseStyle } from '../../../brand/houseStyle.ts'
import { besidesOf } from '../besides.ts'
import { notUnderstood } from '../changes/changed.ts'
import { fulfilled, rewritten } from '../changes/request.ts'
import { draftAbout } from '../draftAbout.ts'
import { type Matter, matterOf } from '../matter.ts'
import { isOrder } from '../orders.ts'
import { likedPosts } from '../reading.ts'
import type { Ability, Answer, Task } from '../task.ts'
import { languageSpoken } from '../understanding.ts'
import { NO_NUMBERS } from './liked.ts'

interface Texts {
  done: string
  written: string
  title: string
  subject: string
  opening: string
  closing(business: string): string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    done: 'This is your best post of the last month as an email. I cannot save email drafts here, so copy it to where you write yours.',
    written: 'Here is your email. I cannot save or send emails here, so copy it to where you write yours.',
    title: 'Text for an email',
    subject: 'Subject',
    opening: 'Hello!',
    closing: (business) => `Warm regards,\n${business}`,
  },
  sv: {
    done: 'Det här är ditt bästa inlägg den senaste månaden, som mejl. Jag kan inte spara mejlutkast här, så kopiera texten till där du skriver dina.',
    written:
      'Här är ditt mejl. Jag kan varken spara eller skicka mejl här, så kopiera texten till där du skriver dina.',
    title: 'Text till ett mejl',
    subject: 'Ämne',
    opening: 'Hej!',
    closing: (business) => `Varma hälsningar,\n${business}`,
  },
}

/** An e-mail about something, or else the post that people liked most as one. */
export const email: Ability = {
  hears: isOrder,
  says: { en: ['post email', 'newsletter', 'email'], sv: ['inlägg mejl*', 'nyhetsbrev*', 'mejl*'] },
  answer(task) {
    const texts = TEXTS[task.lang]
    const matter = matterOf(task.turn.text)
    if (matter) return emailAbout(task, matter)
    const [best] = likedPosts(task)
    if (!best) return { text: NO_NUMBERS[task.lang] }
    return { text: texts.done, cards: [emailCard(task, best.text)] }
  },
}

function emailAbout(task: Task, matter: Matter): Answer {
  const texts = TEXTS[task.lang]
  const { request } = besidesOf(matter.asides)
  const { work, unknown } = fulfilled(
    request,
    { text: draftAbout(task, matter).text, changes: [] },
    (text, wish) => rewritten(task, text, wish),
  )
  if (unknown.length > 0) return notUnderstood(task, 'text', unknown)
  return { text: texts.written, cards: [emailCard(task, work.text)] }
}

function emailCard({ lang, workspace, services, path }: Task, text: string): ActionCard {
  const texts = TEXTS[lang]
  const around = TEXTS[languageSpoken(text, []) ?? lang]
  const words = houseStyle(services, path).text(text.replace(/#[\p{L}\p{N}_]+/gu, '').trim())
  const subject = words.split(/\.?(?:\n|$)|\.\s|(?<=[!?])\s/)[0]
  const body = [around.opening, words, around.closing(workspace.name ?? '')].join('\n\n')
  const lines = [`${texts.subject}: ${subject}`, body]
  return { id: newId(), kind: 'text', title: texts.title, lines, status: 'done' }
}
