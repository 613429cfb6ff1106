import type { Language } from '../../../../language.ts'
import { websiteOf } from '../../../mail/ai/business.ts'
import { composeMail } from '../../../mail/ai/composeMail.ts'
import { draftAbout } from '../../../mail/ai/draftMail.ts'
import { wordsOf } from '../../../mail/ai/draftWords.ts'
import { pictureOf } from '../../../mail/ai/pictures.ts'
import { topPostMark } from '../../topPost.ts'
import { notUnderstood } from '../changes/changed.ts'
import { withoutHashtags } from '../changes/rewriting.ts'
import { newEmail } from '../emailDrafts.ts'
import { type Matter, matterOf } from '../matter.ts'
import { isOrder } from '../orders.ts'
import { likedPosts, postsOf } from '../reading.ts'
import type { Ability, Answer, Task } from '../task.ts'
import { languageSpoken } from '../understanding.ts'
import { NO_NUMBERS } from './liked.ts'

interface Texts {
  fromPost: string
  written: string
  noTopic: string
  website: string
}

const TEXTS: Record<Language, Texts> = {
  en: {
    fromPost:
      'Your best post of the last month is an email draft now. Open it to look at it and to write on. Emails cannot be sent here yet.',
    written:
      'I have written your email as a draft. Open it to look at it and to write on. Emails cannot be sent here yet.',
    noTopic: 'Gladly. What should it be about? Say "Write an email about" and a few words.',
    website: 'Visit our website',
  },
  sv: {
    fromPost:
      'Ditt bästa inlägg den senaste månaden är nu ett mejlutkast. Öppna det för att titta och skriva vidare. Mejl kan inte skickas härifrån än.',
    written:
      'Jag har skrivit ditt mejl som ett utkast. Öppna det för att titta och skriva vidare. Mejl kan inte skickas härifrån än.',
    noTopic: 'Gärna. Vad ska det handla om? Säg ”Skriv ett mejl om” och några ord.',
    website: 'Besök vår webbplats',
  },
}

const OF_POST = /(?<!\p{L})(?:posts?|\p{L}*inlägg\p{L}*)(?!\p{L})/iu

/** An e-mail about something, or the post that people liked most as one. */
export const email: Ability = {
  writes: true,
  hears: isOrder,
  says: { en: ['post email', 'newsletter', 'email'], sv: ['inlägg mejl*', 'nyhetsbrev*', 'mejl*'] },
  answer(task) {
    const matter = matterOf(task.turn.text)
    if (matter) return emailAbout(task, matter)
    return OF_POST.test(task.turn.text) ? emailFromBest(task) : { text: TEXTS[task.lang].noTopic }
  },
}

function emailAbout(task: Task, matter: Matter): Answer {
  const { services, path, lang, turn } = task
  const { mail, leftOut } = draftAbout(services, path, matter, {
    brief: turn.text,
    links: [websiteOf(services, path)],
    asked: lang,
  })
  if (leftOut.length > 0) return notUnderstood(task, 'email', leftOut)
  return { text: TEXTS[lang].written, cards: [newEmail(task, mail)] }
}

function emailFromBest(task: Task): Answer {
  const { services, path } = task
  const [best] = likedPosts(task)
  if (!best) return { text: NO_NUMBERS[task.lang] }
  const lang = languageSpoken(best.text, []) ?? task.postLang
  const own = postsOf(task).find(
    ({ baseText, targets }) =>
      baseText === best.text ||
      Object.values(targets ?? {}).some(({ permalink }) => permalink && permalink === best.permalink),
  )
  const website = websiteOf(services, path)
  const mail = composeMail(services, path, {
    words: wordsOf(withoutHashtags(best.text)),
    lang,
    mailLang: lang,
    picture: own && pictureOf(services, path, own),
    links: website ? [website] : [],
    buttonLabel: TEXTS[lang].website,
  })
  return { text: TEXTS[task.lang].fromPost, cards: [newEmail(task, mail, topPostMark(best))] }
}
