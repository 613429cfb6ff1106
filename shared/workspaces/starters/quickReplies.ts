/*
 * Offers ready answers to common questions, five for each starter industry and language. The table
 * stores each answer as a pair, and `starterQuickReplies` turns the pairs into objects with named
 * fields, in the order of the table. `findStarter` chooses the list: Swedish for `sv`, English for
 * any other language, and null for an industry without starters, which becomes an empty list here.
 * The square brackets stay in the texts that callers receive, since no code here replaces them.
 */
import { findStarter, type Starters } from '../industries.ts'

/**
 * The title comes first. Both parts are strings and the labels in the tuple are only names, so the
 * compiler accepts a pair in the wrong order. The tests would notice it, because they allow 13
 * characters for a title and 138 for a text. `Opening hours` uses exactly 13, so there is no room
 * for a longer title of that kind. Each text also needs at least one blank in square brackets, and
 * braces don't belong here: `{link}` is the mark that auto-replies replace, whereas these blanks
 * are filled in by hand.
 */
type TitleAndText = readonly [title: string, text: string]

/** The business replaces the texts in square brackets. */
export const QUICK_REPLY_STARTERS: Starters<readonly TitleAndText[]> = {
  salon: {
    en: [
      [
        'Prices',
        "Here's our price list: [link]. Not sure what you need? Tell me about your hair and you'll get a price before you book.",
      ],
      [
        'Book a time',
        "The easiest way is to book here: [link]. If nothing fits, tell me which days suit you and I'll look for a gap.",
      ],
      [
        'Opening hours',
        "We're open [days and hours]. If you need an early or a late time, just ask and we'll see what we can do.",
      ],
      [
        'Cancelling',
        'Plans change! You can move or cancel your time here: [link]. Please do it at least [number] hours before, or we charge a fee.',
      ],
      [
        'Find us',
        "You'll find us at [address]. If the door is closed we're with a customer, so just ring the bell.",
      ],
    ],
    sv: [
      [
        'Priser',
        'Här är vår prislista: [länk]. Osäker på vad du behöver? Berätta om ditt hår, så får du ett pris innan du bokar.',
      ],
      [
        'Boka tid',
        'Du bokar enklast här: [länk]. Passar ingen tid? Skriv vilka dagar du kan, så letar jag efter en lucka.',
      ],
      [
        'Öppettider',
        'Vi har öppet [dagar och tider]. Behöver du en tidig eller sen tid? Fråga, så ser vi vad vi kan ordna.',
      ],
      [
        'Avbokning',
        'Det händer! Du bokar om eller av här: [länk]. Gör det senast [antal] timmar före din tid, annars tar vi ut en avgift.',
      ],
      ['Hitta hit', 'Du hittar oss på [adress]. Är dörren stängd har vi en kund i stolen, så ring bara på.'],
    ],
  },
  gym: {
    en: [
      [
        'Free class',
        'Your first class is free. Pick one that suits you here: [link]. Bring water and indoor shoes, we have the rest.',
      ],
      [
        'Schedule',
        "Here's this week's schedule: [link]. [Days] fill up first, so book your place the day before.",
      ],
      [
        'Prices',
        "Memberships start at [number] a month, and you can also pay per class. Here's everything: [link].",
      ],
      [
        'Beginners',
        "You're very welcome! Start here: [link]. The pace is calm and the coach shows every move. You don't have to be fit to begin.",
      ],
      ['Find us', "We're at [address]. Come ten minutes early the first time and we'll show you around."],
    ],
    sv: [
      [
        'Prova gratis',
        'Ditt första pass är gratis. Välj ett som passar dig här: [länk]. Ta med vatten och inneskor, resten har vi.',
      ],
      ['Schema', 'Här är veckans schema: [länk]. [Dagar] blir det fullt först, så boka gärna dagen innan.'],
      [
        'Priser',
        'Medlemskap finns från [antal] kronor i månaden, och du kan också betala per pass. Allt finns här: [länk].',
      ],
      [
        'Nybörjare',
        'Varmt välkommen! Börja här: [länk]. Tempot är lugnt och tränaren visar allt. Du behöver inte vara i form för att börja.',
      ],
      ['Hitta hit', 'Vi finns på [adress]. Kom tio minuter tidigare första gången, så visar vi dig runt.'],
    ],
  },
  restaurant: {
    en: [
      [
        'Book a table',
        "You can book a table here: [link]. If you're more than [number] people, tell me the day and time and I'll arrange it.",
      ],
      ['Menu', "Here's our menu: [link]. Lunch is served [days and hours], and it changes every week."],
      [
        'Opening hours',
        "We're open [days and hours]. The kitchen takes its last orders [number] minutes before we close.",
      ],
      [
        'Allergies',
        "Thanks for telling us! Most dishes can be adapted. Here's what they contain: [link]. Remind us when you order, to be safe.",
      ],
      ['Find us', "We're at [address]. If you come by car, the nearest parking is here: [link]."],
    ],
    sv: [
      [
        'Boka bord',
        'Du bokar bord här: [länk]. Är ni fler än [antal]? Skriv dag och tid, så ordnar jag det.',
      ],
      ['Meny', 'Här är vår meny: [länk]. Lunchen serveras [dagar och tider] och byts varje vecka.'],
      [
        'Öppettider',
        'Vi har öppet [dagar och tider]. Köket tar sista beställningen [antal] minuter innan vi stänger.',
      ],
      [
        'Allergier',
        'Tack för att du säger till! De flesta rätter går att anpassa. Här ser du innehållet: [länk]. Påminn oss gärna när du beställer.',
      ],
      ['Hitta hit', 'Vi finns på [adress]. Kommer du med bil finns närmaste parkering här: [länk].'],
    ],
  },
  coach: {
    en: [
      [
        'Free guide',
        "Here's my guide to [topic]: [link]. It's yours for free. Tell me which part helped you most!",
      ],
      [
        'Work with me',
        "You can work with me one-to-one, in a group, or take my course at your own pace: [link]. What's your goal?",
      ],
      [
        'Prices',
        "A single session is [number], and longer programmes cost less per session. Here's what's included: [link].",
      ],
      [
        'Intro call',
        "I'd love to hear about your plans. Pick a time for a free call of [number] minutes here: [link]. No strings attached.",
      ],
      [
        'Newsletter',
        'Once a week I send one short email about [topic]. Sign up here: [link]. You can leave whenever you like.',
      ],
    ],
    sv: [
      [
        'Gratis guide',
        'Här är min guide om [ämne]: [länk]. Den är gratis. Berätta gärna vad du hade mest nytta av!',
      ],
      [
        'Jobba med mig',
        'Du kan få coachning enskilt, vara med i en grupp eller gå min kurs i egen takt: [länk]. Vad vill du uppnå?',
      ],
      [
        'Priser',
        'Ett samtal kostar [antal] kronor, och i ett längre program blir varje samtal billigare. Det här ingår: [länk].',
      ],
      [
        'Första samtal',
        'Jag vill gärna höra om dina planer. Välj en tid för ett gratis samtal på [antal] minuter här: [länk]. Helt utan krav.',
      ],
      [
        'Nyhetsbrev',
        'En gång i veckan skickar jag ett kort mejl om [ämne]. Anmäl dig här: [länk]. Du slutar när du vill.',
      ],
    ],
  },
}

/**
 * Never null, so callers can loop over the result at once. `('salon', 'sv')` gives five objects,
 * the first with the title `Priser`, and `('salon', 'de')` gives the five English ones. For
 * `other`, undefined or an unknown industry the list is empty.
 */
export function starterQuickReplies(industry: unknown, lang: string): { title: string; text: string }[] {
  // The fallback has to come before `map`, which would throw on null. `map` also builds a new
  // array with new objects on each call, so a caller may edit, sort or extend its list without
  // changing the table, which the other starter functions don't offer: they return the table's own
  // objects.
  return (findStarter(QUICK_REPLY_STARTERS, industry, lang) ?? []).map(([title, text]) => ({ title, text }))
}
