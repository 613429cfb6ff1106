import type { MainLanguage } from '../../../../../shared/locales.ts'
import type { Answer, Task } from '../task.ts'
import { MAX_CLAUSES } from './parseRequest.ts'

/** If `isDone` is false, nothing was changed, and the answer's `text` says why. */
export interface ChangeResult extends Answer {
  isDone: boolean
}

/**
 * What the member asked about. `week` is a new plan for a week's posts, and `plan` an existing one. `text` is any other
 * text, such as the description of the brand voice.
 */
type RequestSubject = 'post' | 'plan' | 'week' | 'text' | 'email'

interface Texts {
  nothingToChange: string
  tooMany: string
  notUnderstood(words: string): string
  examples: Record<RequestSubject, string>
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    nothingToChange: 'It is like that already, so I left it as it was.',
    tooMany: 'That is more than I can do at once, so I have changed nothing. Ask for a few things at a time.',
    notUnderstood: (words) => `I did not understand ${words}, so I have changed nothing. I can, for example:`,
    examples: {
      post: '- make it shorter or warmer\n- move it: "on Friday at 10"\n- put in your own words: "Add: Welcome!"',
      plan: '- choose the days: "only Tuesday and Friday"\n- choose the hour: "at 9"\n- leave posts out: "only two posts"',
      week: '- choose the days: "Plan next week, only Tuesday and Friday"\n- take up what you want said: "Plan next week: jazz night on Friday"',
      email:
        '- make the email shorter or warmer\n- make the heading bigger\n- add a button to your website\n\nYou send it yourself: open it, and press Continue.',
      text: '- make it shorter\n- take out the emoji\n- put in your own words: "Add: We never shout."',
    },
  },
  sv: {
    nothingToChange: 'Så är det redan, så jag lät det vara.',
    tooMany: 'Det var mer än jag klarar på en gång, så jag har inte ändrat något. Be om några saker i taget.',
    notUnderstood: (words) =>
      `Jag förstod inte ${words}, så jag har inte ändrat något. Jag kan till exempel:`,
    examples: {
      post: '- göra det kortare eller varmare\n- flytta det: ”på fredag kl 10”\n- skriva dit dina egna ord: ”Lägg till: Välkomna!”',
      plan: '- välja dagar: ”bara tisdag och fredag”\n- välja klockslag: ”klockan 9”\n- hoppa över inlägg: ”bara två inlägg”',
      week: '- välja dagar: ”Planera nästa vecka, bara tisdag och fredag”\n- ta med det du vill ha sagt: ”Planera nästa vecka: jazzkväll på fredag”',
      email:
        '- göra mejlet kortare eller varmare\n- göra rubriken större\n- lägga till en knapp till er webbplats\n\nSkicka gör du själv: öppna mejlet och tryck på Fortsätt.',
      text: '- göra det kortare\n- ta bort emojierna\n- skriva dit dina egna ord: ”Lägg till: Vi ropar aldrig.”',
    },
  },
}

export function notUnderstood(task: Task, subject: RequestSubject, unknown: string[]): ChangeResult {
  const texts = TEXTS[task.lang]
  if (unknown.length > MAX_CLAUSES) return { isDone: false, text: texts.tooMany }
  const words = unknown.map((part) => task.quote(part)).join(', ')
  return { isDone: false, text: `${texts.notUnderstood(words)}\n${texts.examples[subject]}` }
}

export const describeChanges = ({ lang }: Task, changes: string[]): string =>
  changes.join(' ') || TEXTS[lang].nothingToChange
