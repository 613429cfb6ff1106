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

const ALL_GAPS = [...Object.values(GAPS.en), ...Object.values(GAPS.sv)]
const ANY_GAP = new RegExp(ALL_GAPS.map((gap) => gap.replace(/[[\]]/g, '\\$&')).join('|'), 'g')

/** Those that a text still has, in their order. What people put into brackets themselves is none. */
export const openGaps = (text: string): string[] => [...new Set(text.match(ANY_GAP))]

export const gapProblems = (text: string): string[] =>
  openGaps(text).map((gap) => `Fill in ${gap} in the text.`)
