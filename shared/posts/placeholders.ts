/** Generated texts contain these for facts that only the business knows. */
export const PLACEHOLDERS = {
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

/** Copied from the brand voices in `shared/brand/templates/`, so that this file needn't import their long texts. */
const STARTER_PLACEHOLDERS = [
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

const ALL_PLACEHOLDERS = [
  ...Object.values(PLACEHOLDERS.en),
  ...Object.values(PLACEHOLDERS.sv),
  ...STARTER_PLACEHOLDERS,
]
const ANY_PLACEHOLDER = new RegExp(
  ALL_PLACEHOLDERS.map((gap) => gap.replace(/[[\]]/g, '\\$&')).join('|'),
  'g',
)

/** Ignores other text in square brackets. */
export const findPlaceholders = (text: string): string[] => [...new Set(text.match(ANY_PLACEHOLDER))]

export const findPlaceholderProblems = (text: string): string[] =>
  findPlaceholders(text).map((placeholder) => `Fill in ${placeholder} in the text.`)
