import { newId } from '../../../../documents/records.ts'
import type { Language } from '../../../../language.ts'
import type { Ability } from '../abilities.ts'
import { likedPosts } from '../reading.ts'
import { NO_NUMBERS } from './liked.ts'

interface Texts {
  done: string
  title: string
  subject: string
  opening: string
  closing(business: string): string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    done: 'This is your best post of the last month as an email. I cannot save email drafts here, so copy it to where you write yours.',
    title: 'Text for an email',
    subject: 'Subject',
    opening: 'Hello!',
    closing: (business) => `Warm regards,\n${business}`,
  },
  sv: {
    done: 'Det här är ditt bästa inlägg den senaste månaden, som mejl. Jag kan inte spara mejlutkast här, så kopiera texten till där du skriver dina.',
    title: 'Text till ett mejl',
    subject: 'Ämne',
    opening: 'Hej!',
    closing: (business) => `Varma hälsningar,\n${business}`,
  },
}

/** The post that people liked most, as the text of an e-mail. */
export const email: Ability = {
  says: { en: ['post email', 'newsletter', 'email'], sv: ['inlägg mejl*', 'nyhetsbrev*', 'mejl*'] },
  answer(task) {
    const texts = TEXTS[task.lang]
    const [best] = likedPosts(task)
    if (!best) return { text: NO_NUMBERS[task.lang] }
    const words = best.text.replace(/#[\p{L}\p{N}_]+/gu, '').trim()
    const subject = words.split(/\n|(?<=[.!?])\s/)[0]
    const body = [texts.opening, words, texts.closing(task.workspace.name ?? '')].join('\n\n')
    const lines = [`${texts.subject}: ${subject}`, body]
    return {
      text: texts.done,
      cards: [{ id: newId(), kind: 'text', title: texts.title, lines, status: 'done' }],
    }
  },
}
