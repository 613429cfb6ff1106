/*
 * Holds the texts of the sample inbox in each main language: dialogues, tag names, field labels
 * and saved replies. The code that writes the sample records picks dialogues by position and takes
 * the ids of tags and fields from the keys, so order and keys matter as much as the words. Keep
 * the languages parallel, or the same number will give a different situation in another language.
 */
import type { MainLanguage } from '../shared/locales.ts'
import type { RecordData } from './documents/records.ts'

/**
 * A message from a salon's customer or, if `direction` is `out`, from the salon. `about` adds a picture, or makes the
 * message a reply to a story.
 */
type DialogueLine =
  string | ({ text: string; direction?: 'out'; kind?: string; about?: 'picture' | 'story' } & RecordData)

/**
 * `as const` keeps the type at the literal `out`. As a plain string it would not fit
 * `DialogueLine`.
 */
const fromSalon = (text: string) => ({ text, direction: 'out' as const })
/**
 * `rest` is spread last, so it can add fields such as `linkButton`, and would also replace `kind`
 * or `text`.
 */
const automated = (text: string, rest: RecordData = {}) => ({
  ...fromSalon(text),
  kind: 'automated',
  ...rest,
})

/**
 * A plain string is an incoming message, and the order of lines is the order of sending. How a
 * dialogue ends decides how it looks in the inbox: the first ends with two customer lines and so
 * has two unanswered messages, while one that ends with the salon's line has none and may be shown
 * as closed. The system line in the drop-in dialogue has direction `out`, so it counts as an
 * answer, though the preview skips it. A line with only a picture still needs `text`, which is why
 * it is empty.
 */
export const DIALOGUES: Record<MainLanguage, DialogueLine[][]> = {
  sv: [
    ['Hej! Har ni någon tid för klippning på fredag?', 'Helst efter klockan 15 om det går 😊'],
    [
      'Hej, vad kostar slingor på axellångt hår?',
      fromSalon('Hej! Från 1 450 kr, klippning ingår. Vill du att vi bokar in dig?'),
      'Ja tack! Vad har ni för tider nästa vecka?',
    ],
    [
      'Måste tyvärr ställa in min tid imorgon, barnen är sjuka.',
      fromSalon('Ingen fara, krya på er! Hör av dig när du vill ha en ny tid.'),
      'Tack snälla!',
      fromSalon('❤️'),
    ],
    [
      { text: 'Wow, vilken fin färg!', about: 'story' },
      automated('Tack! Vill du boka en egen färgning? Här ser du alla lediga tider.', {
        linkButton: { title: 'Boka tid', url: 'https://example.com/boka' },
      }),
      'Bokat! Ser fram emot det.',
    ],
    [
      'Kan man lämna in ett presentkort från förra året?',
      fromSalon('Hej! Ja, våra presentkort gäller i två år.'),
    ],
    ['Hej! Så här skulle jag vilja ha det, går det med mitt hår?', { text: '', about: 'picture' }],
    [
      'Säljer ni schampot som Moa använde på mig?',
      fromSalon('Ja, det finns i butiken för 289 kr. Ska vi lägga undan ett åt dig?'),
      'Gärna, jag hämtar det på lördag.',
      fromSalon('Toppen, det ligger i kassan i ditt namn.'),
    ],
    [
      'Har ni drop-in idag?',
      { ...fromSalon('Ja, fram till 17. Välkommen in!'), failed: { code: 551 } },
      { text: '', kind: 'system', code: 'skipped_paused', direction: 'out' },
    ],
    [
      'Tusen tack för uppsättningen till bröllopet, den satt hela natten!!',
      fromSalon('Åh vad roligt att höra! Grattis till er båda 🥂'),
    ],
    [{ text: 'Färgbehandling', kind: 'postback' }, automated('Bra val! Vilken mejladress når vi dig på?')],
  ],
  en: [
    ['Hi! Do you have any time for a haircut on Friday?', 'After 3 if possible 😊'],
    [
      'Hi, how much are highlights for shoulder-length hair?',
      fromSalon('Hi! From 1,450 kr, haircut included. Shall we book you in?'),
      'Yes please! What times do you have next week?',
    ],
    [
      'I am so sorry, I have to cancel tomorrow. The kids are ill.',
      fromSalon('No problem, get well soon! Write to us when you would like a new time.'),
      'Thank you so much!',
      fromSalon('❤️'),
    ],
    [
      { text: 'Wow, what a lovely colour!', about: 'story' },
      automated('Thank you! Would you like one of your own? Here are all our free times.', {
        linkButton: { title: 'Book a time', url: 'https://example.com/book' },
      }),
      'Booked! Looking forward to it.',
    ],
    [
      'Can I still use a gift card from last year?',
      fromSalon('Hi! Yes, our gift cards are good for two years.'),
    ],
    ['Hi! This is what I have in mind. Would it work with my hair?', { text: '', about: 'picture' }],
    [
      'Do you sell the shampoo that Moa used on me?',
      fromSalon('Yes, we have it here for 289 kr. Shall we put one aside for you?'),
      'Please do, I will pick it up on Saturday.',
      fromSalon('Great, it is at the till under your name.'),
    ],
    [
      'Any drop-in times today?',
      { ...fromSalon('Yes, until 5. Come on in!'), failed: { code: 551 } },
      { text: '', kind: 'system', code: 'skipped_paused', direction: 'out' },
    ],
    [
      'Thank you for the wedding hairdo, it stayed all night!!',
      fromSalon('So happy to hear that! Congratulations to you both 🥂'),
    ],
    [
      { text: 'Colouring', kind: 'postback' },
      automated('Good choice! Which email address can we reach you at?'),
    ],
  ],
}

/**
 * Takes the keys as a union, so a key that is missing or misspelt in one language is a type error.
 */
type Named<Key extends string> = Record<MainLanguage, Record<Key, string>>

/**
 * The keys become the ids of the tag records. The position picks the colour and the contacts that
 * have the tag: contact `number` gets the tag at `index` if their sum is divisible by 4. So the
 * first and the fifth, `regular` and `giftCard`, always come together, and a new tag in the middle
 * shifts the ones after it to other contacts.
 */
export const TAG_NAMES: Named<'regular' | 'new' | 'wedding' | 'colour' | 'giftCard'> = {
  sv: { regular: 'Stamkund', new: 'Ny kund', wedding: 'Bröllop', colour: 'Färg', giftCard: 'Presentkort' },
  en: {
    regular: 'Regular',
    new: 'New customer',
    wedding: 'Wedding',
    colour: 'Colour',
    giftCard: 'Gift card',
  },
}

/**
 * The keys become the ids of the field definitions and must be the same as the keys of the
 * contacts' `fields`, or a value would have no label. A key whose type matters also needs an entry
 * in `FIELD_TYPES`.
 */
export const FIELD_LABELS: Named<
  'first_name' | 'last_name' | 'birthday' | 'phone' | 'visits' | 'next_visit' | 'since' | 'products' | 'sms'
> = {
  sv: {
    first_name: 'Förnamn',
    last_name: 'Efternamn',
    birthday: 'Födelsedag',
    phone: 'Telefon',
    visits: 'Antal besök',
    next_visit: 'Nästa besök',
    since: 'Kund sedan',
    products: 'Produkter',
    sms: 'Vill ha sms',
  },
  en: {
    first_name: 'First name',
    last_name: 'Last name',
    birthday: 'Birthday',
    phone: 'Phone',
    visits: 'Visits',
    next_visit: 'Next visit',
    since: 'Customer since',
    products: 'Products',
    sms: 'Wants text messages',
  },
}

/**
 * The position gives the record's id, from `reply0` on. `{name}` is stored as it stands; nothing
 * here fills it in.
 */
export const SAVED_REPLIES: Record<MainLanguage, { title: string; text: string }[]> = {
  sv: [
    { title: 'Boka', text: 'Hej {name}! Du bokar enklast här: https://example.com/boka' },
    { title: 'Öppettider', text: 'Vi har öppet 9–18 på vardagar och 10–15 på lördagar.' },
    { title: 'Avboka', text: 'Ingen fara, {name}! Hör av dig när du vill ha en ny tid.' },
  ],
  en: [
    { title: 'Book', text: 'Hi {name}! The easiest way to book is here: https://example.com/book' },
    { title: 'Opening hours', text: 'We are open 9 to 6 on weekdays and 10 to 3 on Saturdays.' },
    { title: 'Cancel', text: 'No problem, {name}! Write to us when you would like a new time.' },
  ],
}
