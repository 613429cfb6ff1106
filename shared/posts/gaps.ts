/** The facts that nobody but the business knows. They are left open in the texts that are written for it. */
export const GAPS = {
  en: {
    price: '[Price or discount]',
    date: '[date]',
    answer: '[the answer]',
  },
  sv: {
    price: '[Pris eller rabatt]',
    date: '[datum]',
    answer: '[svaret]',
  },
}

/** What the starter voices leave open. They stand here too, since whoever looks for gaps has no use for the rest. */
const STARTER_GAPS = [
  '[town]',
  '[your speciality]',
  '[what you offer, such as classes and free weights]',
  '[restaurant, café or bar]',
  '[your kind of food]',
  '[the people you work with]',
  '[what they want to achieve]',
  '[your topic]',
  '[the situation they are in]',
  '[their goal]',
  '[ort]',
  '[er specialitet]',
  '[det ni erbjuder, till exempel gruppass och fria vikter]',
  '[en restaurang, ett kafé eller en bar]',
  '[er sorts mat]',
  '[dem du jobbar med]',
  '[det de vill uppnå]',
  '[ditt ämne]',
  '[läget de är i]',
  '[deras mål]',
]

const ALL_GAPS = [...Object.values(GAPS.en), ...Object.values(GAPS.sv), ...STARTER_GAPS]
const ANY_GAP = new RegExp(ALL_GAPS.map((gap) => gap.replace(/[[\]]/g, '\\$&')).join('|'), 'g')

/** Those that a text still has, in their order. What people put into brackets themselves is none. */
export const openGaps = (text: string): string[] => [...new Set(text.match(ANY_GAP))]

export const gapProblems = (text: string): string[] =>
  openGaps(text).map((gap) => `Fill in ${gap} in the text.`)
