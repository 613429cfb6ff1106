/*
 * Holds the fixed wording that customers get from automations, in English and Swedish.
 * `flowTextsOf` asks `postLanguageOf` for the workspace's language and returns that whole set, so
 * a caller never mixes languages within one set. Most entries are plain strings; `automatic` is a
 * function because it wraps an answer that is only known at run time.
 */
import type { Records } from '../../documents/records.ts'
import { type Language, postLanguageOf } from '../../language.ts'

interface FlowTexts {
  optedOut: string
  optedIn: string
  /** To an answer that does not fit, where the automation has no words of its own. */
  unfit: Record<'text' | 'email' | 'number' | 'date' | 'birthday' | 'yesno', string>
  /**
   * Appends a note after a blank line: "We open at 9." becomes that sentence, an empty line and
   * the note in brackets. The answer itself is left unchanged.
   */
  automatic(answer: string): string
  ask: string
  handedOver: string
}

/**
 * The `Record` type requires a full set for each `Language`, so a new language does not compile
 * until all its texts are here. The opt-out and opt-in texts name the word to write, which
 * differs: STOP in English, STOPP in Swedish. `date` asks for a year while `birthday` asks only
 * for day and month, so the two can't share a text.
 */
const FLOW_TEXTS: Record<Language, FlowTexts> = {
  en: {
    optedOut: 'You will get no more automatic messages from us. Write START if you change your mind.',
    optedIn: 'Welcome back! You get our automatic messages again. Write STOP to end them.',
    unfit: {
      text: 'Could you write that in words?',
      email: 'That does not look like an email address. Could you write it once more?',
      number: 'Could you write that as a number?',
      date: 'Could you write the date with its year, like 2026-03-14?',
      birthday: 'Could you write the day and the month, like 14 March?',
      yesno: 'Could you answer yes or no?',
    },
    automatic: (answer) => `${answer}\n\n(This is an automatic answer.)`,
    ask: 'Hello! What would you like to know?',
    handedOver:
      'I am an automatic reply and cannot answer that one. I have asked a colleague, who will write to you here.',
  },
  sv: {
    optedOut: 'Du får inga fler automatiska meddelanden från oss. Skriv START om du ändrar dig.',
    optedIn:
      'Välkommen tillbaka! Nu får du våra automatiska meddelanden igen. Skriv STOPP om du vill slippa dem.',
    unfit: {
      text: 'Kan du skriva det med ord?',
      email: 'Det där ser inte ut som en mejladress. Kan du skriva den en gång till?',
      number: 'Kan du skriva det med siffror?',
      date: 'Kan du skriva datumet med år, till exempel 2026-03-14?',
      birthday: 'Kan du skriva dag och månad, till exempel 14 mars?',
      yesno: 'Kan du svara ja eller nej?',
    },
    automatic: (answer) => `${answer}\n\n(Det här är ett automatiskt svar.)`,
    ask: 'Hej! Vad undrar du?',
    handedOver:
      'Det kan jag tyvärr inte svara på, för jag är ett autosvar. Jag har bett en kollega svara dig här i chatten.',
  },
}

/** What a business's customers read, where nobody there has written it. */
export const flowTextsOf = (records: Records, workspace: string): FlowTexts =>
  FLOW_TEXTS[postLanguageOf(records, workspace)]
