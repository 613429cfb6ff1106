/**
 * Offers sample captions in English and Swedish, and sorts post texts by what they say. The two
 * lists run in parallel: the same position holds the same message in both languages, so a caption
 * that is added or moved in one needs the same change in the other. detectTheme and
 * hasCallToAction look for words of both languages at once, so they need not know the language of
 * a text. Their regexes are built once, when the module loads, by matchWordStart.
 */
export const SAMPLE_CAPTIONS = {
  en: [
    'Thank you for a lovely week! You make this place what it is.',
    'Behind the scenes: a quarter of an hour before we open.',
    'Three quick tips to get the most out of your visit:\n\n1. Come five minutes early and land with a cup of coffee.\n2. Bring a picture of what you have in mind.\n3. Ask us anything. That is what we are here for, and we love to talk about it.',
    'Open house on Saturday! Drop in between 11 and 15.',
    'Bring a friend this week, and both of you get 20% off.',
    'Before and after. What a difference!',
    'Grey outside, warm in here. Welcome in.',
    'The whole team in one picture, for once. Who do you meet most often?',
    'Did you know that you can move your appointment yourself, right up to the day before?',
    'A little inspiration for the weekend.',
    'Late opening on Thursday: we stay until 20 and have something good to nibble on.',
    'What would you like to see more of here? Tell us in a comment.',
    'Last minute: two times left tomorrow, at half price.',
    'The shelf has been filled up with new favourites.',
    'Common question: how far ahead do I need to book? A couple of days is usually enough. Before holidays it goes faster, so pick your time a week or two ahead then.',
    'Small steps make a big difference. What do you treat yourself to this week?',
    'We have a birthday today! Thank you to everybody who found their way here over the years. Some of you were there on the very first day, and still come by every month. That means more to us than any number ever could.',
    'A gift card is always the right size. This week you get 10% more to give away.',
    'We are at the market this weekend. Come and say hello!',
    'Same faces, same coffee, same door. See you soon!',
    'Behind the scenes: this is what Monday morning looks like.',
  ],
  sv: [
    'Tack för en fin vecka! Det är ni som gör det här stället.',
    'Bakom kulisserna: en kvart innan vi öppnar.',
    'Tre snabba tips, så får du ut mest av ditt besök:\n\n1. Kom fem minuter tidigare och landa med en kopp kaffe.\n2. Ta med en bild på det du har tänkt dig.\n3. Fråga oss om vad som helst. Det är därför vi är här, och vi älskar att prata om det.',
    'Öppet hus på lördag! Kom förbi mellan 11 och 15.',
    'Ta med en vän i veckan, så får ni 20 % rabatt båda två.',
    'Före och efter. Vilken skillnad!',
    'Grått ute, varmt här inne. Välkommen in.',
    'Hela teamet på en och samma bild, för en gångs skull. Vem träffar du oftast?',
    'Visste du att du kan flytta din tid själv, ända till dagen före?',
    'Lite inspiration inför helgen.',
    'Kvällsöppet på torsdag: vi stannar till 20 och bjuder på något gott.',
    'Vad vill ni se mer av här? Berätta i en kommentar.',
    'Sista minuten: två tider kvar i morgon, till halva priset.',
    'Hyllan är påfylld med nya favoriter.',
    'Vanlig fråga: hur långt i förväg behöver jag boka? Ett par dagar räcker oftast. Före storhelger går det fortare, så välj din tid en eller två veckor innan då.',
    'Små steg gör stor skillnad. Vad unnar du dig den här veckan?',
    'Vi fyller år i dag! Tack till alla som har hittat hit genom åren. Några av er var med redan första dagen och kommer fortfarande förbi varje månad. Det betyder mer för oss än någon siffra i världen.',
    'Ett presentkort har alltid rätt storlek. Just nu får du 10 % mer att ge bort.',
    'Vi är med på marknaden i helgen. Kom och säg hej!',
    'Samma ansikten, samma kaffe, samma dörr. Vi ses!',
    'Bakom kulisserna: så här ser en måndagsmorgon ut.',
  ],
}

/** Themes for the statistics about posts. A post gets the first one that matches its text. */
const THEMES: [theme: string, words: RegExp][] = [
  [
    'offer',
    matchWordStart(
      '\\d+ ?%|rabatt|erbjudande|kampanj|presentkort|halva priset|offer|discount|sale|gift card|half price',
    ),
  ],
  [
    'event',
    matchWordStart(
      'öppet hus|kvällsöppet|marknad|kurs|premiär|open house|late opening|market|class|workshop|event',
    ),
  ],
  ['education', matchWordStart('tips|visste du|vanlig fråga|så gör du|did you know|common question|how to')],
  ['behind_scenes', matchWordStart('bakom kulisserna|team|behind the scenes')],
  ['community', matchWordStart('tack|ni(?!\\p{L})|thank|tell us|neighbo')],
  ['inspiration', matchWordStart('inspiration|före och efter|små steg|before and after|small steps')],
]

/**
 * These match as beginnings of words, so "boka" also finds "bokade", while "ring" does not find
 * "spring". "Drop in between 11 and 15" counts as a call to action, and "Before and after. What a
 * difference!" does not.
 */
const CALL_TO_ACTION = matchWordStart(
  'https?:|boka|ring|kom förbi|kom och|beställ|berätta|ta med|book|call us|come and|drop in|order|tell us|bring',
)

/**
 * The order of THEMES decides when several match. "Ta med en vän i veckan, så får ni 20 % rabatt
 * båda två." has "ni" from community, but also a percentage and "rabatt", and offer stands first.
 * A text that matches no theme, such as the one about the shelf with new favourites, gives
 * "other".
 */
export const detectTheme = (text: string): string =>
  THEMES.find(([, words]) => words.test(text))?.[0] ?? 'other'

export const hasCallToAction = (text: string): boolean => CALL_TO_ACTION.test(text)

/** Like `\b` before the words, but å, ä and ö count as letters, too. */
function matchWordStart(words: string): RegExp {
  // The group makes the lookbehind hold for every alternative; without it, only the first word
  // would be checked. The u flag is needed for \p{L}, and i lets "Öppet" match "öppet". There is
  // no g flag, because test() would then remember its position, and a regex that is used for text
  // after text would skip matches. The words are regex source, so special characters in them keep
  // their meaning.
  return new RegExp(`(?<![\\p{L}\\d])(?:${words})`, 'iu')
}
