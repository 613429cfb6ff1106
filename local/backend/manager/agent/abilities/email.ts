/*
 * Turns a request for an email into a draft that the user opens and sends. A message that mentions
 * the best or the latest post takes that post as its source; any other message is parsed as a
 * writing request with its own topic. Both post paths meet in composeMailFromPost, while a free
 * topic goes through draftMail. Each successful path ends in createEmailDraft, whose card is
 * returned with the text. If there is no post, no analytics or no topic, the answer is a text
 * alone and no draft is made.
 */
import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import type { Post } from '../../../../../shared/posts/post.ts'
import { detectTextLanguage } from '../../../../detectTextLanguage.ts'
import { parseWritingRequest } from '../../../ai/parseWritingRequest.ts'
import { WISH_COMMANDS } from '../../../ai/textCommands.ts'
import { chooseButtonLabel } from '../../../mail/ai/blockEdits.ts'
import { composeMail } from '../../../mail/ai/composeMail.ts'
import { draftMail } from '../../../mail/ai/draftMail.ts'
import { findPostPicture, listRecentPosts } from '../../../mail/ai/pictures.ts'
import { websiteOf } from '../../../mail/ai/websiteOf.ts'
import { topPostKey } from '../../topPost.ts'
import { createEmailDraft } from '../emailDrafts.ts'
import type { PostCard } from '../postCards.ts'
import { readLikedPosts, readPosts } from '../readRecords.ts'
import type { Ability, Answer, Task } from '../task.ts'
import { NO_ANALYTICS } from './liked.ts'

interface Texts {
  fromBest: string
  fromLatest: string
  noPost: string
  written: string
  noTopic: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    fromLatest: 'Your latest post is an email draft now. Open it to look at it, write on and send it.',
    noPost:
      'No post has gone out yet, so there is none to make an email of. Say "Write an email about" and a few words.',
    fromBest:
      'Your best post of the last month is an email draft now. Open it to look at it, write on and send it.',
    written: 'I have written your email as a draft. Open it to look at it, write on and send it.',
    noTopic: 'Gladly. What should it be about? Say "Write an email about" and a few words.',
  },
  sv: {
    fromLatest:
      'Ditt senaste inlägg är nu ett mejlutkast. Öppna det för att titta, skriva vidare och skicka det.',
    noPost:
      'Inget inlägg har gått ut än, så det finns inget att göra ett mejl av. Säg ”Skriv ett mejl om” och några ord.',
    fromBest:
      'Ditt bästa inlägg den senaste månaden är nu ett mejlutkast. Öppna det för att titta, skriva vidare och skicka det.',
    written:
      'Jag har skrivit ditt mejl som ett utkast. Öppna det för att titta, skriva vidare och skicka det.',
    noTopic: 'Gärna. Vad ska det handla om? Säg ”Skriv ett mejl om” och några ord.',
  },
}

const BEST = 'best|top|most (?:liked|popular)|bästa|populäraste|mest gillade'
const LATEST = 'latest|last|newest|most recent|senaste|sista|nyaste'
/** Matches "Make an email of my latest post". */
const FROM_POST = new RegExp(`(?<!\\p{L})(?:(?<best>${BEST})|${LATEST}) (?:\\p{L}+ )?(?:post|inlägg)`, 'iu')

export const email: Ability = {
  needsEditor: true,
  phrases: { en: ['post email', 'post newsletter'], sv: ['inlägg mejl*', 'inlägg nyhetsbrev*'] },
  answer(task) {
    const { services, path, lang, turn } = task
    const fromPost = FROM_POST.exec(turn.text)
    // This check comes before the parsing, so that "an email about my latest post" uses the post
    // itself and not those words as a topic.
    if (fromPost) return fromPost.groups?.best ? writeEmailFromBest(task) : writeEmailFromLatest(task)
    const request = parseWritingRequest(turn.text, WISH_COMMANDS)
    // "E-mail the same to our members"
    const words = request?.words || (turn.lastCard as PostCard | undefined)?.text
    if (!request || !words) return { text: TEXTS[lang].noTopic }
    const mail = draftMail(services, path, { ...request, words }, { links: [websiteOf(services, path)] })
    return { text: TEXTS[lang].written, cards: [createEmailDraft(task, mail)] }
  },
}

function writeEmailFromBest(task: Task): Answer {
  // The first entry counts as the best, so this relies on the order of readLikedPosts. The list of
  // liked posts starts with the same entry.
  const [best] = readLikedPosts(task)
  if (!best) return { text: NO_ANALYTICS[task.lang] }
  // Analytics have no post id, so the post is found by its text or its link.
  const storedPost = readPosts(task).find(
    ({ baseText, targets }) =>
      baseText === best.text ||
      Object.values(targets ?? {}).some(({ permalink }) => permalink && permalink === best.permalink),
  )
  const mail = composeMailFromPost(task, best.text, storedPost)
  return { text: TEXTS[task.lang].fromBest, cards: [createEmailDraft(task, mail, topPostKey(best))] }
}

function writeEmailFromLatest(task: Task): Answer {
  const texts = TEXTS[task.lang]
  // Posts whose text is missing or only spaces are skipped, so the draft may come from an older
  // post. Taking the first match relies on listRecentPosts giving the newest first.
  const latest = listRecentPosts(task.services, task.path).find(({ baseText }) => baseText?.trim())
  if (!latest) return { text: texts.noPost }
  return {
    text: texts.fromLatest,
    cards: [createEmailDraft(task, composeMailFromPost(task, latest.baseText ?? '', latest))],
  }
}

function composeMailFromPost({ services, path, postLang }: Task, text: string, post?: Post): MailDocument {
  // The language of the post decides the button label too, not the language of the chat. An
  // English post gets an English label even if the user writes in Swedish.
  const textLang = detectTextLanguage(text) ?? postLang
  const href = websiteOf(services, path)
  // Picture and button are both optional: no stored post means no picture, and no website means no
  // button.
  return composeMail(services, path, {
    text,
    textLang,
    picture: post && findPostPicture(services, path, post),
    button: href ? { href, label: chooseButtonLabel(href, textLang) } : undefined,
  })
}
